using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

/// <summary>What screens read of a room.</summary>
public sealed class RoomInfoAdapter
{
    // WAITS: RoomInfoAdapter (the view of the joined room)
    public RoomInfoAdapter(CustomizableMatchRoom room) { }

    /// <summary>Of the room's owner.</summary>
    // WAITS: RoomInfoAdapter.UserId
    public string UserId => "";
}
