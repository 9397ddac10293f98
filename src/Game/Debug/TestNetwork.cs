using Velmor.Boundary;

namespace Velmor.Game.Debug;

/// <summary>What the developers' network screen knows of the session.</summary>
// WAITS: TestNetwork (the screen)
public sealed class TestNetwork
{
    /// <summary>This client is in a room.</summary>
    public static bool quorlRoom
    {
        get => Run.Current.Get<Slot>().IsInRoom;
        set => Run.Current.Get<Slot>().IsInRoom = value;
    }

    sealed class Slot
    {
        internal bool IsInRoom;
    }
}
