using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Tests.Save;

public class CoopSaveTests : SaveRun
{
    [Fact]
    public unsafe void Later_auto_saves_need_the_first_and_leave_the_world_of_a_guest_alone()
    {
        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        var coop = Open(SaveLoadMode.MultiPlay);
        Complete(coop.SaveMultiAutoData(false));
        Assert.Equal((-1006, "world"), (coop.GetLastErrorCode(), Open().GetResumeSaveSlotData()!.scriptName));

        Game.m_year = 2;
        Complete(coop.SaveMultiAutoData(true));
        QuendPluginIF.Orvel_MultiInitialize(0, 0);
        var friendsWorld = new OrvelParmanentParam { m_year = 9 };
        QuendPluginIF.Orvel_SyncParmanentParams(&friendsWorld, 1);
        Assert.Equal(9, Game.m_year);
        (Game.m_playTime, Member(0).m_wuz) = (500, 77);
        Complete(coop.SaveMultiAutoData(false));

        var record = Open().GetMultiAutoSaveSlotData()!;
        Assert.Equal((2, 500, 77), (record.game!.Year, record.game.PlayTime, record.caravan![0]!.Wuz));
        Assert.Equal((null, null), (record.bitSpawn, record.beforeScript));
    }

    // Saved, every word is 5. Played, words 1 and 9 are 3 and all others 8.
    [Theory]
    [InlineData("Guest", new short[] { 5, 5, 5, 5, 5, 5, 5, 5, 5 }, false, false)]
    [InlineData("OwnerInOwnWorld", new short[] { 5, 5, 8, 3, 8, 8, 8, 5, 8 }, true, true)]
    [InlineData("OwnerInOtherWorld", new short[] { 5, 8, 8, 5, 5, 5, 8, 8, 8 }, true, false)]
    public void An_update_takes_the_player_s_share(string role, short[] words, bool takesStory, bool takesWorld)
    {
        const int Seat = 1;
        const int Own = 6;
        Game.m_evtWord_top[..].Fill(5);
        Complete(Store.SaveMultiAutoData(true));
        var record = Store.GetMultiAutoSaveSlotData()!;
        Scramble(3);
        Game.m_evtWord_top[..].Fill(8);
        Game.m_evtWord_top[1] = Game.m_evtWord_top[9] = 3;

        Assert.Equal(SaveLoadErrCode.OK, CoopUpdate.SaveGameData_Save2Game_Multi(record, Seat, Own, Enum.Parse<CoopRole>(role)));

        var (game, member) = (record.game!, record.caravan![Own]!);
        Assert.Equal(words, new[] { 1, 2, 3, 9, 30, 31, 40, 110, 255 }.Select(word => game.EvtWord![word]));
        Assert.Equal((Member(Seat).m_wuz, Member(Seat).m_item_array[1099]), (member.Wuz, member.Item![1099]));
        Assert.Equal((0, 0, 0), (member.HpMax, record.caravan[Seat]!.Wuz, game.Like![Own * 520 + 8]));
        Assert.Equal(Member(Seat).m_letter_array[998].m_flags, member.Letter![998]!.m_flags);
        Assert.Equal(Game.m_like_top[520..528], game.Like.AsSpan(Own * 520, 8));
        bool[] story = [member.NumMemory == Member(Seat).m_numMemory, game.EvtFlag.SequenceEqual(Game.m_evtFlag_top)];
        Assert.All(story, isTaken => Assert.Equal(takesStory, isTaken));
        bool[] world = [game.Year == Game.m_year, game.Clear.SequenceEqual(Game.m_clear_top), game.XtalAttrib == Game.m_xtalAttrib];
        Assert.All(world, isTaken => Assert.Equal(takesWorld, isTaken));
        var played = Globals();
        var takenWords = Enumerable.Range(0, played.Length).Where(i => i != GlobalWord.IsAway && record.script![i] == played[i]);
        Assert.Equal(takesWorld ? Enumerable.Range(118, 1000) : [], takenWords);
    }
}
