namespace Velmor.Game.Sync;

/// <summary>The tables from which the chests, or the switches, take what they drop.</summary>
public sealed class SyncItemDropTables
{
    /// <summary>By their index; -1 for none.</summary>
    public int[]? tableIds;
}
