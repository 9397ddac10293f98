namespace Velmor.Orvel.Tables;

/// <summary>Which place a stage belongs to, how hard it is, and whether a room can set out for it.</summary>
sealed record PlaceRow(int Place, int Level, bool IsForRooms);
