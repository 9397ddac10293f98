using Velmor.Engine;

namespace Velmor.Game.Session;

/// <summary>Searches a room by its number.</summary>
// WAITS: RoomIdMatchingSequencer
public sealed class RoomIdMatchingSequencer : Component
{
    public bool SearchRoomId(string roomCode) => false;

    public bool SearchRoomId(long roomId) => true;

    public void Cancel() { }
}
