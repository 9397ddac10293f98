namespace Velmor.Orvel.Tables;

/// <summary>What the scripts of a stage are called, its place, how hard it is, and whether a room can set out for it.</summary>
sealed record PlaceRow(string Stem, int Place, int Level, bool IsForRooms);
