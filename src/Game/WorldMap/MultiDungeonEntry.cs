namespace Velmor.Game.WorldMap;

/// <summary>Makes a room for the dungeon that the caravan stands before.</summary>
// WAITS: MultiDungeonEntry
public sealed class MultiDungeonEntry
{
    public const int DUNGEON_SWITCHING_HOUR = 4;

    // WAITS: MultiDungeonEntry.LoadMultiDungeonFromShipMoved
    public static void LoadMultiDungeonFromShipMoved(string scriptName) { }

    // WAITS: MultiDungeonEntry.InitStart
    public void InitStart(int location, bool isSpecialDungeon, Action callback, Action onFailed) => onFailed();
}
