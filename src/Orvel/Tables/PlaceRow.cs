namespace Velmor.Orvel.Tables;

/// <summary>Which place a map belongs to, how hard it is, and the script that plays there.</summary>
sealed record PlaceRow(int Place, int Level, int ScriptId);
