using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Save.SaveDataConst;

namespace Velmor.Game.Save;

/// <summary>Older saves can lack the diary record of a dungeon's first visit. The oldest record of that dungeon becomes it.</summary>
static class DiaryRepair
{
    const int MostRecords = GlobalWord.DiaryCount - GlobalWord.FirstDiaryEntry;

    // A record is one word: the page's id, nine bits that are zero in an unused record, and the dungeon.
    const long IdBits = 0x1FF;
    const long UsedBits = 0x1FF << 16;
    const int DungeonShift = 25;
    const long KeptBits = 0x7FFFFFFFFFFFFE00;

    /// <summary>From here on an event word says for each dungeon but the last that its first visit is written.</summary>
    const int FirstVisitWord = 85;

    /// <summary>The page of the first visit, by dungeon.</summary>
    static ReadOnlySpan<byte> FirstVisitIds => [21, 26, 22, 25, 28, 27, 31, 29, 32, 30, 24, 23, 33];

    public static void LoadGameData_Save2Game_DungeonFirstDiary_Recovery(ref CGameWork world)
    {
        var globals = new long[ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(globals);
        var records = globals.AsSpan(GlobalWord.FirstDiaryEntry, (int)Math.Clamp(globals[GlobalWord.DiaryCount], 0, MostRecords));

        for (var dungeon = 0; dungeon < FirstVisitIds.Length; dungeon++)
        {
            var isWritten = EnsureFirstVisit(records, dungeon);
            if (dungeon == FirstVisitIds.Length - 1) break;
            ref var word = ref world.m_evtWord_top[FirstVisitWord + dungeon];
            if (!isWritten) word = 0;
            else if (word == 0) word = 1;
        }
        QuendPluginIF.Orvel_WriteGlobalTBL(globals);
    }

    /// <summary>False when the dungeon has no records at all.</summary>
    static bool EnsureFirstVisit(Span<long> records, int dungeon)
    {
        var oldest = -1;
        for (var i = 0; i < records.Length; i++)
        {
            if ((records[i] & UsedBits) == 0 || (int)(records[i] >> DungeonShift) != dungeon) continue;
            if (IsFirstVisit(records[i])) return true;
            if (oldest < 0) oldest = i;
        }
        if (oldest < 0) return false;
        records[oldest] = (records[oldest] & KeptBits) + FirstVisitIds[dungeon];
        return true;
    }

    static bool IsFirstVisit(long record) => (record & IdBits) is >= 21 and <= 33;
}
