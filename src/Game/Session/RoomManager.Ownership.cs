namespace Velmor.Game.Session;

// Where the player sat, and whose world it was: what a save during co-op play needs to know.
partial class RoomManager
{
    // WAITS: RoomManager.LastPartyId
    public static int LastPartyId => 0;

    // WAITS: RoomManager.IsOwnerSaved
    public static bool IsOwnerSaved => false;
}
