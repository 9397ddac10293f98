using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <summary>What the monsters of a co-op stage drop, the same for all members.</summary>
public sealed class MonsterDropItemManager
{
    // WAITS: MonsterDropItemManager.LoadTables
    public void LoadTables(DropTableParam[] tables) { }
}
