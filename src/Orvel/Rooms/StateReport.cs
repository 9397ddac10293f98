using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// The host tells how things stand. All hear it, and those who know it already change nothing. Hit points, places and who
/// carries what are not in it: the client fetches them for each body.
/// </summary>
readonly struct StateReport(Core core)
{
    public void Welcome(int seat)
    {
        core.Remote.Wire.Tell(NewsKind.Welcome, seat, core.Remote.Passages.Whereabouts);
        Tell();
    }

    public void Tell()
    {
        var wire = core.Remote.Wire;
        core.Remote.Deeds.TellAll();
        foreach (var placement in core.Stage.Script?.Placements ?? [])
        {
            if (IsGone(placement)) wire.Tell(NewsKind.Gone, placement.Index);
        }
        core.World.Items.TellAll();
        if (core.Stage.IsCleared) wire.Tell(NewsKind.Cleared);
        wire.Tell(NewsKind.Told);
    }

    // A script may have shown it again.
    bool IsGone(Placement placement) => core.Spawns.IsGone(placement)
        && (placement.Sort == PlacementSort.Chest || core.World.Find(placement) is null or Monster { IsAlive: false });
}
