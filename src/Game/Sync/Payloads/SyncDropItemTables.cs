namespace Velmor.Game.Sync;

/// <summary>What the monsters of a script drop.</summary>
public sealed class SyncDropItemTables
{
    public SyncDropItemTable?[]? tables;
}
