using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.Rooms;

/// <summary>A guest plays in the host's world. Its own flags, year and clears wait here, and are back before anything is saved.</summary>
sealed unsafe class HomeWorld(Core core)
{
    OrvelParmanentParam? kept;
    int lastElement;

    /// <summary>What the room's crystal holds, or held when its stage ended.</summary>
    public int RoomElement => kept == null && lastElement != 0 && !core.Remote.IsAlone ? lastElement : core.Land.Element;

    /// <summary>The player has been through a dungeon on his own journey.</summary>
    public bool HasWon(int dungeon) => (kept is { } own ? own.m_clear[dungeon] : core.Land.Clears(dungeon)) > 0;

    /// <summary>It holds a splinter for the player's own journey. The first one has a story to tell, however many there are.</summary>
    public bool HoldsSplinter(int dungeon)
    {
        if (!HasWon(dungeon)) return true;
        var game = core.Blocks.Game;
        return kept is { } own
            ? Land.Gives(own.m_water[dungeon], own.m_mana)
            : Land.Gives(game->m_water_top[dungeon], game->m_mana);
    }

    public void Keep()
    {
        if (kept != null) return;
        OrvelParmanentParam own;
        new SharedRecords(core).Read(&own);
        kept = own;
        Tell();
    }

    /// <summary>Changes something in the own world, and plays on in the host's.</summary>
    public void Change(Action change)
    {
        var records = new SharedRecords(core);
        OrvelParmanentParam hosts;
        records.Read(&hosts);
        var isAway = kept != null;
        Restore();
        change();
        if (!isAway) return;
        Keep();
        records.TakeAll(&hosts);
        core.Land.Refresh();
    }

    public void Restore()
    {
        lastElement = 0;
        if (kept is not { } own) return;
        kept = null;
        Tell();
        lastElement = core.Land.Element;
        new SharedRecords(core).TakeAll(&own);
        core.Land.Refresh();
    }

    /// <summary>Tells the client whose world is in the core.</summary>
    public void Tell() => core.Blocks.Global[GlobalWord.IsAway] = kept == null ? 0 : 1;
}
