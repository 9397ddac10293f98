using Velmor.Game.CoreBridge;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.WorldMap;

// Each chain of events has a word that counts its steps. The diary knows best which have happened, so the words follow it, up or
// down. A chain is written as its steps in order, each with the pages that tell of it.
unsafe partial class WorldMapAssetLoader
{
    internal const int FarmWord = 24;

    const int KnightWord = 20, Brimsa2Word = 21, TolveyWord = 22, CastleWord = 23, MagicWord = 25, ThiefWord = 26, WeaponWord = 27;

    /// <summary>One for each kind of page about monsters.</summary>
    const int FirstMonsterWord = 80;

    /// <summary>-1 while there is no core.</summary>
    public static int GetEventWordValue(int index) => GameProxy.gameWork is null ? -1 : GameProxy.gameWork->m_evtWord_top[index];

    public static void SetEventWordValue(int index, int iVAL)
    {
        if (GameProxy.gameWork is not null) GameProxy.gameWork->m_evtWord_top[index] = (short)iVAL;
    }

    /// <summary>Replaces the first <paramref name="src"/>.</summary>
    public static void FixMesNo(List<int> listMsg, int src, int dst)
    {
        if (listMsg.IndexOf(src) is >= 0 and var at) listMsg[at] = dst;
    }

    /// <summary>Sets a word to the number of steps that were taken without a gap.</summary>
    /// <param name="listMsg">Steps in rising order, each once.</param>
    public static void FixEventFlag(int eventIndex, List<int> listMsg) =>
        SetEventWordValue(eventIndex, listMsg.TakeWhile((step, place) => step == place).Count());

    public static void FixKnightEventFlag(List<DiaryInfo> listDiary) =>
        FixChain(KnightWord, PagesOf(listDiary), [106], [107], [108], [109], [110], [111]);

    public static void FixBrimsa2EventFlag(List<DiaryInfo> listDiary) =>
        FixChain(Brimsa2Word, PagesOf(listDiary), [101], [102, 117], [103], [104, 105]);

    public static void FixTolveyEventFlag(List<DiaryInfo> listDiary) =>
        FixChain(TolveyWord, PagesOf(listDiary), [112, 118], [113, 119], [114], [115], [116, 120]);

    public static void FixCastleEventFlag(List<DiaryInfo> listDiary) =>
        FixChain(CastleWord, PagesOf(listDiary), [121, 122], [60], [64], [65, 66], [67, 68, 69]);

    public static void FixFarmEventFlag(List<DiaryInfo> listDiary) => FixChain(FarmWord, PagesOf(listDiary), [70], [73], [74]);

    // Its first two steps may have been taken without leaving a page.
    public static void FixMagicEventFlag(List<DiaryInfo> listDiary)
    {
        const int First = 93, Second = 94, Last = 98;
        int[] third = [95, 96, 97];
        var pages = PagesOf(listDiary);
        if (pages.Contains(Second)) pages.Add(First);
        if (pages.Contains(First) && pages.Overlaps(third)) pages.Add(Second);
        FixChain(MagicWord, pages, [First], [Second], third, [Last]);
    }

    public static void FixThiefEventFlag(List<DiaryInfo> listDiary) => FixChain(ThiefWord, PagesOf(listDiary), [79, 80], [81]);

    public static void FixWeaponEventFlag(List<DiaryInfo> listDiary) => FixChain(WeaponWord, PagesOf(listDiary), [52], [55]);

    /// <summary>Counts the entries of each kind, once the first page of that kind is written.</summary>
    public static void FixMonsterEventFlag(List<DiaryInfo> listDiary)
    {
        for (var kind = 0; kind < MonsterKinds; kind++)
        {
            var hasBegun = listDiary.Exists(entry => entry.msg == FirstMonsterPage + kind);
            SetEventWordValue(FirstMonsterWord + kind, hasBegun ? listDiary.Count(entry => GetMonsterKind(entry.msg) == kind) : 0);
        }
    }

    static HashSet<int> PagesOf(List<DiaryInfo> entries) => [.. entries.Select(entry => entry.msg)];

    static void FixChain(int word, HashSet<int> pages, params int[][] steps) =>
        FixEventFlag(word, [.. Enumerable.Range(0, steps.Length).Where(step => pages.Overlaps(steps[step]))]);
}
