using Velmor.Orvel.Memory;
using static Velmor.Boundary.Core.GlobalWord;

namespace Velmor.Orvel.Caravan;

/// <summary>
/// The land through the years. A dungeon gives up a splinter when its tree is full; the tree then fills again with every other
/// dungeon that is gone through, and wholly with a new year.
/// </summary>
sealed unsafe class Land(Blocks blocks)
{
    public const int Dungeons = 16, Streams = 5;

    const int Full = 100, Refill = 25, MostSplinters = 3;
    const int Home = 1;
    const int Fire = 1, Elements = 4;

    public int Year => blocks.Game->m_year;

    /// <summary>Those gathered in this year.</summary>
    public int Splinters => blocks.Game->m_mana;

    /// <summary>What the crystal holds: 1 fire, 2 water, 4 wind, 8 earth, 16 none of them.</summary>
    public ref int Element => ref blocks.Game->m_xtalAttrib;

    /// <summary>The place of the world map at which the caravan stood last.</summary>
    public int Location
    {
        get => (int)blocks.Global[StandsAt];
        set
        {
            if (value != Location) Place = null;
            blocks.Global[StandsAt] = value;
        }
    }

    /// <summary>What a save calls that place, for the stages away from the map know none of its places; null before it was seen.</summary>
    public int? Place
    {
        // The first dungeon is 0, as is a word that was never written.
        get => blocks.Global[PlaceThere] is > 0 and var word ? (int)word - 1 : null;
        set => blocks.Global[PlaceThere] = value + 1 ?? 0;
    }

    /// <summary>The journey has come to its end; the client opens the stages by night then.</summary>
    public bool IsComplete
    {
        get => blocks.Global[Completed] == 1;
        set => blocks.Global[Completed] = value ? 1 : 0;
    }

    public bool IsCometOpen
    {
        get => blocks.Global[CometOpen] == 1;
        set => blocks.Global[CometOpen] = value ? 1 : 0;
    }

    /// <summary>The rivers are low, and the client plays other music beside them.</summary>
    public bool IsDry
    {
        get => blocks.Global[Dry] == 1;
        set => blocks.Global[Dry] = value ? 1 : 0;
    }

    public void BeginAnew()
    {
        Element = Fire;
        Location = Home;
        Open(0);
        BeginYear();
    }

    public void BeginYear()
    {
        blocks.Game->m_year++;
        blocks.Game->m_mana = 0;
        ((Span<int>)blocks.Game->m_water_top).Fill(Full);
        Refresh();
    }

    /// <summary>The elements of the streams turn with the years; a save does not keep them.</summary>
    public void Refresh()
    {
        for (var stream = 0; stream < Streams; stream++) blocks.Game->m_stream_top[stream] = Fire << ((Year + stream) & (Elements - 1));
    }

    public int StreamElement(int stream) => blocks.Game->m_stream_top[stream];

    public void Open(int area) => blocks.Game->m_areaUnlockFlag[area] = 1;

    public int Clears(int dungeon) => blocks.Game->m_clear_top[dungeon];

    public bool IsFull(int dungeon) => (uint)dungeon < Dungeons && blocks.Game->m_water_top[dungeon] >= Full;

    /// <summary>A full tree gives up its splinter to a caravan that has yet to gather all of the year.</summary>
    public static bool Gives(int water, int splinters) => water >= Full && splinters < MostSplinters;

    /// <summary>Counts a dungeon that was gone through.</summary>
    public void Clear(int dungeon)
    {
        var gives = IsFull(dungeon);
        blocks.Game->m_clear_top[dungeon]++;
        for (var other = 0; other < Dungeons; other++)
        {
            ref var water = ref blocks.Game->m_water_top[other];
            if (other != dungeon) water = Math.Min(water + Refill, Full);
        }
        if (!gives) return;
        blocks.Game->m_water_top[dungeon] = 0;
        blocks.Game->m_mana = Math.Min(Splinters + 1, MostSplinters);
    }
}
