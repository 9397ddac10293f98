using Velmor.Game.CoreBridge;

namespace Velmor.Game.Sync;

// The tables from which chests (kind 0) and switches (kind 1) take what they drop.
partial class StageManager
{
    const int NoTable = -1;

    readonly SyncItemDropTables tboxs = EmptyTables(64);
    readonly SyncItemDropTables switchSphere = EmptyTables(24);

    MonsterDropItemManager? dropManager = new();

    public static MonsterDropItemManager? GetDropManager() => Instance?.dropManager;

    public static SyncItemDropTables? GetItemDropTables(int kind) => kind switch
    {
        0 => Instance?.tboxs,
        1 => Instance?.switchSphere,
        _ => null,
    };

    public static void SetItemDropTables(int kind, int index, int tableId)
    {
        if (GetItemDropTables(kind)?.tableIds is { } ids && index >= 0 && index < ids.Length) ids[index] = tableId;
    }

    public static void RequestItemDropTables(int kind) => Instance?.synchronizer?.RequestDropItemTables(kind);

    /// <summary>Takes the host's. The core reads a table of full length, however many ids have come.</summary>
    public static void UpdateItemDropTables(int kind, ReadOnlySpan<int> ids)
    {
        if (GetItemDropTables(kind)?.tableIds is not { } own) return;
        if (ids.IsEmpty)
        {
            QuendPluginIF.Orvel_ReceiveItemDropTables(kind, null);
            return;
        }
        for (var i = 0; i < own.Length; i++) own[i] = i < ids.Length ? ids[i] : NoTable;
        QuendPluginIF.Orvel_ReceiveItemDropTables(kind, own);
    }

    static SyncItemDropTables EmptyTables(int count) => new() { tableIds = [.. Enumerable.Repeat(NoTable, count)] };
}
