/*
 * Puts members into the core through CharaMakeData and reads them back through CharaData, checking
 * the encoded record and the looks and trades left to choose. Calls that touch the core run inside
 * Do on a started world. The last test needs no run, as MemberVoice works alone.
 */
using Velmor.Game.Save;
using Velmor.Game.Title;

namespace Velmor.Scenarios.Members;

/// <summary>Members on their way into the real core and back.</summary>
public sealed class MemberDataTests
{
    [Theory]
    [InlineData(LanguageType.JP, "あいうえおかき", "82A082A282A482A682A882A982AB00000000")]
    [InlineData(LanguageType.FR, "Œté", "8C74E9000000000000000000000000000000")]
    public void The_record_has_the_name_in_the_encoding_of_the_language(LanguageType language, string name, string bytes)
    {
        using var run = new GameRun(language);
        run.Play("start world");
        run.Do(_ =>
        {
            // The name fills a fixed field padded with zeros, and five bytes for the numbers
            // follow. Seven kana take 14 bytes and leave four zeros; the French letters take one
            // byte each.
            Assert.Equal(bytes + "0102030405", Convert.ToHexString(CharaMakeData.Record(name, 1, 2, 3, 4, 5)));
            new CharaMakeData(5) { CharaName = name, Gender = 1, RaceNo = 2, FeatureNo = 3, JobNo = 4, VoiceNo = 2 }.SetPlayerInfo();
            var member = new CharaData(5);
            // Gender 1, race 2 and look 3 make 100 * (2 * 2 + 1 + 1) + 3 = 603.
            Assert.Equal((name, 603, 2, 4, 2), (member.CharaName, member.Model, member.Race, member.Job, member.VoiceType));
        });
    }

    [Fact]
    public void Seven_members_leave_one_trade_and_a_deleted_one_frees_his_look_and_trade()
    {
        using var run = new GameRun();
        run.Play("start world");
        run.Do(_ =>
        {
            for (var slot = 0; slot < 7; slot++) new CharaMakeData(slot).SetPlayerInfo("A", slot % 2, slot / 2, 1, slot, slot, 0);
            var free = new FreeChoices(CharaData.ReadAll());
            // Each member takes one of 40 looks, so seven leave 33. Trades 0 to 6 are taken as
            // well, which leaves only 7 to suggest.
            Assert.Equal(33, free.PickDatas.Count);
            Assert.DoesNotContain(new(1, 0, 1), free.PickDatas);
            Assert.Equal(7, free.Suggest(7, new Random(1)).JobNo);

            new CharaData(1).DeleteCaravan(1);
            free = new FreeChoices(CharaData.ReadAll());
            Assert.Contains(new(1, 0, 1), free.PickDatas);
            Assert.Equal([1, 7], free.PickJobs);
            Assert.Equal(0, CharaData.Chosen);
        });
    }

    [Fact]
    public void Each_voice_goes_through_its_samples_by_itself()
    {
        var samples = new MemberVoice();
        // Voice 0 runs through 1, 2, 8, 9 and starts again at 1. The request for voice 3 in
        // between begins at its own 1 and does not move voice 0 on.
        Assert.Equal([1, 2, 1, 8, 9, 1], ((int[])[0, 0, 3, 0, 0, 0]).Select(samples.NextSample));
    }
}
