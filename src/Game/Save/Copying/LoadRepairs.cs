using Velmor.Boundary.Core;
using Velmor.Game.Caravan;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>Values that older saves hold wrongly or not at all, put right in the core once a slot is in it.</summary>
static class LoadRepairs
{
    const int LastYearWithoutHotSpot = 4;

    // A member's event words name the six relatives; their liking follows the first byte of the member's like block.
    const int FirstRelativeWord = 19;
    const int Relatives = 6;
    const int MostLikesRepaired = 4;
    const byte NeutralLiking = 50;

    /// <summary>Each tribe has two hundreds of model numbers, one a sex, from 100 on.</summary>
    const int FirstModel = 100;
    const int ModelsOfATribe = 200;

    /// <summary>Letters at the end of a chain of event flags; the last flag says that the letter has come.</summary>
    static readonly (int MessageId, int[] Flags)[] LetterChains =
    [
        (501, [100, 101, 102]),
        (502, [103, 104, 105]),
    ];

    public static void LoadGameData_Save2Game_Recovery_HotSpotVAL(ref CGameWork world)
    {
        if (world.m_year <= LastYearWithoutHotSpot) world.m_evtWord_top[EVsW_SP_HotSpot] = 0;
    }

    public static void LoadGameData_Save2Game_FixLetter()
    {
        var received = Enumerable.Range(0, CARAVAN_MAX).SelectMany(LetterUtils.GetLetters).Select(letter => letter.messageID).ToHashSet();
        foreach (var (messageId, flags) in LetterChains)
        {
            if (received.Contains(messageId)) Array.ForEach(flags, flag => SaveManager.SetEventFlagValue(flag, 1));
            else SaveManager.SetEventFlagValue(flags[^1], 0);
        }
    }

    public static void LoadGameData_Save2Game_Caravan_FamiryLikeReCovery(in CaravanWork member, int index, ref CGameWork world)
    {
        if (member.m_base.m_model == 0 || index >= CARAVAN_MAX) return;
        var likes = world.m_like_top[..].Slice(index * LikeBlockSize + 1, Relatives);
        var repaired = 0;
        for (var relative = 0; relative < Relatives && repaired < MostLikesRepaired; relative++)
        {
            if (member.m_evtWord_array[FirstRelativeWord + relative] <= 0 || likes[relative] != 0) continue;
            likes[relative] = NeutralLiking;
            repaired++;
        }
    }

    public static void LoadGameData_Save2Game_Caravan_FoodReCovery(ref CaravanWork member)
    {
        Span<ushort> food = member.m_food_array;
        if (!food.Contains((ushort)0) || member.m_base.m_model < FirstModel) return;
        FoodTastes.OfTribes.ElementAtOrDefault((member.m_base.m_model - FirstModel) / ModelsOfATribe)?.CopyTo(food);
    }
}
