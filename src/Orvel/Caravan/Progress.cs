using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Caravan;

/// <summary>What the story remembers: flags and words, and the switches of the running stage.</summary>
sealed unsafe class Progress(Core core)
{
    public const int Flags = 2048, Words = 256, Gimmicks = 256;

    const int Stages = 50, CometStage = 31, BitsOfAWord = 32;

    readonly Blocks blocks = core.Blocks;

    /// <summary>The client's lessons that the player has seen, a bit each.</summary>
    public int Lessons { get; set; }

    public bool this[int flag]
    {
        get => (uint)flag < Flags && (blocks.Game->m_evtFlag_top[flag / 8] >> flag % 8 & 1) != 0;
        set
        {
            if ((uint)flag >= Flags) return;
            ref var place = ref blocks.Game->m_evtFlag_top[flag / 8];
            place = (byte)(value ? place | 1 << flag % 8 : place & ~(1 << flag % 8));
        }
    }

    /// <summary>The client rewrites these from the letters when it loads a game.</summary>
    public static bool IsClientsFlag(int flag) => flag is >= 100 and <= 105;

    /// <summary>The client rewrites these from the diary and the year.</summary>
    public static bool IsClientsWord(int index) => index is (>= 20 and <= 27) or 40 or (>= 80 and <= 82) or (>= 85 and <= 96);

    public int Word(int index) => (uint)index < Words ? blocks.Game->m_evtWord_top[index] : 0;

    public void SetWord(int index, int value)
    {
        if ((uint)index < Words) blocks.Game->m_evtWord_top[index] = (short)value;
    }

    public bool IsSwitched(int gimmick) => (blocks.Game->m_gimmickFlag_top[gimmick / BitsOfAWord] >> gimmick % BitsOfAWord & 1) != 0;

    /// <summary>Works a switch of the stage, and tells the client its word, unless the switch is this player's own.</summary>
    public void Switch(int gimmick, bool on, bool isOwn)
    {
        var (index, bit) = (gimmick / BitsOfAWord, 1 << gimmick % BitsOfAWord);
        var word = blocks.Game->m_gimmickFlag_top[index];
        SetGimmick(index, on ? word | bit : word & ~bit);
        if (!isOwn) core.Client.Call(FuncVII.SetGimmickFlag, index, blocks.Game->m_gimmickFlag_top[index]);
    }

    public void SetGimmick(int index, int flag)
    {
        if ((uint)index < Gimmicks / BitsOfAWord) blocks.Game->m_gimmickFlag_top[index] = flag;
    }

    public void SetHostFlag(int index, int flag)
    {
        if ((uint)index < 4) blocks.Game->m_hostFlag_top[index] = flag;
    }

    /// <summary>The stages that a room can set out for, lowest first; the rest of the 50 places stays 0.</summary>
    public void CopyReachable(int* stages)
    {
        if (stages == null) return;
        var all = new Span<int>(stages, Stages);
        all.Clear();
        var count = 0;
        for (var stage = 1; stage < Stages && core.Tables is { } tables; stage++)
        {
            var isOpen = stage != CometStage || core.Land.IsCometOpen;
            if (isOpen && tables.Places.GetValueOrDefault(stage) is { IsForRooms: true }) all[count++] = stage;
        }
    }
}
