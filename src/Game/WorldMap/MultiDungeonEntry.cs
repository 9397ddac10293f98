using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>Makes a room for the dungeon that the caravan stands before.</summary>
// WAITS: MultiDungeonEntry
public sealed class MultiDungeonEntry : Component
{
    // WAITS: MultiDungeonEntry.LoadMultiDungeonFromShipMoved
    public static void LoadMultiDungeonFromShipMoved(string scriptName) { }
}
