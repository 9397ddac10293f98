using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Tests.Save;

public class LoadRepairTests : SaveRun
{
    [Theory]
    [InlineData(512, 0, new[] { 15, 55, 45, 85, 25, 75, 35, 65 })]
    [InlineData(200, 0, new[] { 85, 75, 65, 55, 45, 35, 25, 15 })]
    [InlineData(899, 0, new[] { 65, 45, 55, 35, 15, 25, 75, 85 })]
    [InlineData(512, 20, new[] { 10, 20, 10, 10, 10, 10, 10, 10 })]
    [InlineData(950, 0, new[] { 10, 0, 10, 10, 10, 10, 10, 10 })]
    [InlineData(99, 0, new[] { 10, 0, 10, 10, 10, 10, 10, 10 })]
    public void A_zero_among_the_foods_brings_back_the_tribe_s_tastes(ushort model, ushort second, int[] expected)
    {
        Member(1).m_base.m_model = model;
        Member(1).m_food_array[..].Fill(10);
        Member(1).m_food_array[1] = second;
        Reload();
        Assert.Equal(expected, Member(1).m_food_array[..].ToArray().Select(food => (int)food));
    }

    [Theory]
    [InlineData(100, new byte[] { 0, 0, 7, 50, 50, 50, 50, 0 }, -1)]
    [InlineData(100, new byte[] { 0, 50, 7, 50, 50, 50, 0, 0 }, 1)]
    [InlineData(0, new byte[] { 0, 0, 7, 0, 0, 0, 0, 0 }, 1)]
    public void Up_to_four_relatives_get_their_liking_back(ushort model, byte[] expected, short firstRelative)
    {
        foreach (var index in new[] { 7, 8 })
        {
            Member(index).m_base.m_model = model;
            Member(index).m_evtWord_array[19..25].Fill(1);
            Member(index).m_evtWord_array[19] = firstRelative;
        }
        Game.m_like_top[7 * 520 + 2] = 7;
        Reload();
        Assert.Equal(expected, Game.m_like_top[..].Slice(7 * 520, 8).ToArray());
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 3)]
    public void The_hot_spot_is_cleared_in_the_first_years(int year, int expected)
    {
        Game.m_year = year;
        Game.m_evtWord_top[40] = 3;
        Reload();
        Assert.Equal(expected, Game.m_evtWord_top[40]);
    }

    [Fact]
    public void The_flags_of_two_letters_follow_the_mail()
    {
        Member(7).m_numLetter = int.MaxValue;
        Member(7).m_letter_array[998].m_flags = 501 << 5 | 1 << 14;
        Member(6).m_letter_array[0].m_flags = 502 << 5;
        SaveManager.SetEventFlagValue(103, 1);
        SaveManager.SetEventFlagValue(105, 1);
        Reload();
        Assert.Equal([1, 1, 1, 1, 0, 0], Enumerable.Range(100, 6).Select(SaveManager.GetEventFlagValue));
    }

    [Theory]
    [InlineData(10, 25, 1)]
    [InlineData(long.MaxValue, 25, 1)]
    [InlineData(5, 40, 0)]
    [InlineData(-1, 40, 0)]
    public void A_dungeon_s_oldest_diary_record_becomes_its_missing_first_visit(long count, int id, int word)
    {
        static long Record(long dungeon, long id) => dungeon << 25 | 1 << 16 | id;
        var words = Globals();
        words[1117] = count;
        (words[118], words[119]) = (Record(1, 50), Record(1, 26));
        (words[120], words[121]) = (Record(13, 50), 2 << 25 | 50);
        (words[123], words[127]) = (Record(3, 40), Record(3, 41));
        QuendPluginIF.Orvel_WriteGlobalTBL(words);
        Game.m_evtWord_top[85 + 2] = 1;

        Reload();

        words[123] = Record(3, id);
        Assert.Equal(words, Globals());
        Assert.Equal((0, word), (Game.m_evtWord_top[85 + 2], Game.m_evtWord_top[85 + 3]));
    }

    void Reload()
    {
        Complete(Store.Save(0));
        Assert.Equal(0, Store.Load(0));
    }
}
