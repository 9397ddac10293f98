namespace Velmor.Orvel.Rooms;

/// <summary>Why a room keeps newcomers out for a moment, in the client's numbers.</summary>
enum RoomLock
{
    PassageBegins,
    PassageEnds,
    LoadBegins,
    LoadEnds,
}
