using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// The party goes from zone to zone as one. Whoever comes to a way asks the host, who orders the first that is asked for; in
/// the new zone all wait for the last. Passages are counted, so that news of a zone that has been left can be told apart.
/// </summary>
sealed unsafe class Passages(Core core)
{
    public const int NumberBits = 0x7F;

    const int FadeFrames = 15, Patience = 600;

    // The host's flags, which a newcomer gets with the host's world.
    const int NumberFlag = 0, WhereaboutsFlag = 1;

    int released = -1;

    public int Number { get; private set; }

    /// <summary>The zone's index, and above it one more than that of the crystal which was brought along.</summary>
    public int Whereabouts { get; private set; }

    /// <summary>A way has been taken, and the next zone does not stand yet.</summary>
    public bool IsLeaving { get; private set; }

    Remote Room => core.Remote;

    public Zone ZoneIn(Script script) => script.Zones[Math.Min((ushort)Whereabouts, script.Zones.Count - 1)];

    public Placement? CrystalIn(Script script) =>
        script.Placement((Whereabouts >> 16) - 1) is { Sort: PlacementSort.Item } crystal ? crystal : null;

    public void JoinHost() => Join(core.Blocks.Game->m_hostFlag_top[NumberFlag], core.Blocks.Game->m_hostFlag_top[WhereaboutsFlag]);

    public void Join(int number, int whereabouts)
    {
        Number = number & NumberBits;
        Whereabouts = whereabouts;
    }

    public void Order(Way way, bool isDark)
    {
        if (!way.IsForAll(core)) return;
        Room.Wire.Tell(NewsKind.Way, way.Line, isDark ? 1 : 0);
        Take(way, isDark);
    }

    public void Take(Way way, bool isDark)
    {
        if (!way.IsForAll(core)) return;
        Number = (Number + 1) & NumberBits;
        IsLeaving = true;
        core.Stage.Follow(way, isDark);
    }

    /// <param name="isDark">The picture of the member who asked had faded; the next zone will fade it in for all.</param>
    public IEnumerable<bool> Go(Way way, bool isDark, ZoneChange change)
    {
        var script = core.Stage.Script!;
        var zone = way.ZoneIn(script);
        Lock(zone < 0 ? RoomLock.LoadBegins : RoomLock.PassageBegins);
        if (zone >= 0) Whereabouts = zone | (core.World.Items.Crystal?.Placement?.Index + 1 ?? 0) << 16;
        if (zone >= 0 && Room.IsHost) NoteZone();
        if (isDark != core.Screen.IsDark)
        {
            core.Screen.Fade(isDark, FadeFrames);
            for (var frame = 0; frame < FadeFrames; frame++) yield return true;
        }
        if (zone < 0)
        {
            if (!Room.IsLost) core.Itinerary.Ask(way.Name);
            while (true) yield return true;
        }
        Synchronize(false);
        Room.Deeds.LeaveZone();
        Room.Muster.Forget();
        foreach (var _ in change.To(ZoneIn(script), CrystalIn(script))) yield return true;
        foreach (var _ in WaitForAll()) yield return true;
        Synchronize(true);
        Lock(RoomLock.PassageEnds);
        change.Reveal();
    }

    public void NoteZone()
    {
        Share(NumberFlag, Number);
        Share(WhereaboutsFlag, Whereabouts);
    }

    /// <summary>The host lets the party go on after a passage.</summary>
    public void Release(int number) => released = number;

    public void Forget()
    {
        Number = Whereabouts = 0;
        released = -1;
        IsLeaving = false;
        core.Blocks.Game->m_hostFlag_top = default;
    }

    IEnumerable<bool> WaitForAll()
    {
        IsLeaving = false;
        Room.Seats.SayHere();
        for (var frame = 0; frame < Patience && (Room.IsHost ? !Room.Seats.AllHaveArrived : released != Number); frame++)
            yield return true;
        if (Room.IsHost) core.Client.Call(FuncVI.SetNetworkWait, Number);
    }

    void Share(int index, int flag)
    {
        core.Progress.SetHostFlag(index, flag);
        core.Client.Call(FuncVII.SetHostFlag, index, flag);
    }

    // While bodies come and go, their places mean nothing to the others, and a long load is no sign of a lost link.
    void Synchronize(bool does)
    {
        core.Client.Call(FuncVI.SetNetworkSync, does ? 1 : 0);
        core.Client.Call(FuncVI.SetUnsynchronizedScene, does ? 0 : 1);
        if (does) core.Client.Call(FuncV.StartCurrentMotion);
    }

    void Lock(RoomLock change)
    {
        if (!Room.IsAlone) core.Client.Call(FuncVI.SetRoomLock, (int)change);
    }
}
