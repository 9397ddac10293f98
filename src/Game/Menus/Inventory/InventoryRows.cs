using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

/// <summary>How every list of items finds its rows and puts them in order.</summary>
public static class InventoryRows
{
    /// <summary>All that is held, with its count. An artifact that has none is counted by the places in which it lies.</summary>
    /// <param name="items">The counts by id, with or without the artifacts' places behind them.</param>
    public static IEnumerable<(int Id, int Count)> Held(short[] items)
    {
        const int Counts = OrvelConstValue.ITEM_PACK_MAX;
        var counted = items.Take(Counts).Select((count, id) => (Id: id, Count: (int)count)).Where(item => item.Count > 0);
        var artifacts = items.Skip(Counts).Where(id => id is > 0 and < Counts && items[id] < 1).CountBy(id => (int)id);
        return counted.Concat(artifacts.Select(artifact => (artifact.Key, artifact.Value)));
    }

    public static bool FitsCommandSlot(int id, MenuData.ItemType type) => type switch
    {
        MenuData.ItemType.Equipment => MenuData.IsWeapon(id),
        MenuData.ItemType.Vexshard or MenuData.ItemType.Restoration or MenuData.ItemType.Artifact_Vexshard => true,
        _ => false,
    };

    /// <summary>By category, then by id; each row is told its new place.</summary>
    public static void Sort(List<ISInventoryData> rows)
    {
        rows.Sort(static (a, b) => (a.SortCategoryNo, a.Id).CompareTo((b.SortCategoryNo, b.Id)));
        foreach (var (index, row) in rows.Index()) row.TargetPos = index;
    }
}
