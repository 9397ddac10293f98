using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Caravan;

/// <summary>How far the journey has come: flags, words, stages.</summary>
sealed unsafe class Progress(Core core)
{
    const int Flags = 2048, Words = 256, Stages = 50;

    // The global word that tells of a journey that has come to its end.
    const int Completed = 1136;

    readonly Blocks blocks = core.Blocks;

    /// <summary>The water of the world has run dry, from the last year on.</summary>
    public bool IsDry => blocks.Game->m_water_top[0] != 0;

    /// <summary>The crystal's element, kept for a stage that a room goes on to.</summary>
    public int KeptElement => blocks.Game->m_xtalAttrib;

    public void TakeElement(int element) => blocks.Game->m_xtalAttrib = element;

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

    public int Word(int index) => (uint)index < Words ? blocks.Game->m_evtWord_top[index] : 0;

    public void SetWord(int index, int value)
    {
        if ((uint)index < Words) blocks.Game->m_evtWord_top[index] = (short)value;
    }

    /// <summary>Counts a dungeon that was gone through.</summary>
    public void Clear(int dungeon)
    {
        if ((uint)dungeon < 16) blocks.Game->m_clear_top[dungeon]++;
    }

    public void SetGimmick(int index, int flag)
    {
        if ((uint)index < 8) blocks.Game->m_gimmickFlag_top[index] = flag;
    }

    public void SetHostFlag(int index, int flag)
    {
        if ((uint)index < 4) blocks.Game->m_hostFlag_top[index] = flag;
    }

    /// <summary>The journey has come to its end; the client opens more stages then.</summary>
    public void Complete() => blocks.Global[Completed] = 1;

    public void BeginYear() => blocks.Game->m_year++;

    /// <summary>The stages that a room can set out for, lowest first; the rest of the 50 places stays 0.</summary>
    public void CopyReachable(int* stages)
    {
        if (stages == null) return;
        var all = new Span<int>(stages, Stages);
        all.Clear();
        var count = 0;
        for (var stage = 1; stage < Stages && core.Tables is { } tables; stage++)
        {
            if (tables.Places.GetValueOrDefault(stage) is { IsForRooms: true }) all[count++] = stage;
        }
    }
}
