using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Reports how a co-op stage ended.</summary>
public sealed class RoomResultSequencer
{
    public bool DeleteOnSuccess { get; set; }

    public bool DeleteOnFailure { get; set; }

    // WAITS: RoomResultSequencer.Request
    public static RoomResultSequencer Request(int mode, RoomLog? logs) => new();
}
