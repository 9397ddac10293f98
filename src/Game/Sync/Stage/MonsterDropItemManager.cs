using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Sync;

/// <summary>Each core draws what the monsters of a script drop, but all take the host's draw.</summary>
public sealed class MonsterDropItemManager
{
    // Both by the name of the script.
    readonly Dictionary<string, SyncDropItemTables> localTables = [];
    readonly Dictionary<string, SyncDropItemTables> hostTables = [];

    Step step;

    public enum Step
    {
        Init,
        Request,
        Finish,
    }

    static string CurrentScript => OrvelEngine.Instance?.GetCurrentScriptName() ?? "";

    /// <summary>Takes this core's draw, which ends at the first entry without a handle.</summary>
    public void LoadTables(DropTableParam[] tables)
    {
        localTables[CurrentScript] = new() { tables = [.. tables.TakeWhile(entry => entry.handle != 0).SelectMany(TableOf)] };
        TakeHostTables();
    }

    /// <summary>False when the host has not come to that script yet; it tells everybody when it does.</summary>
    public bool OnRequestHostTables(UID member, string script, UniqueDataSynchronizer synchronizer)
    {
        if (!hostTables.TryGetValue(script, out var tables)) return false;
        synchronizer.SendMonsterDropItemTables(member, script, tables);
        return true;
    }

    public void SetHostTables(string script, SyncDropItemTables tables)
    {
        hostTables[script] = tables;
        if (script == CurrentScript) LoadIntoCore(tables);
    }

    public void OnChangeHost(RoomManager.UserInfo member)
    {
        if (step == Step.Request) TakeHostTables();
    }

    /// <summary>The script will be played anew, with another draw.</summary>
    public void Reload(string script)
    {
        hostTables.Remove(script);
        step = Step.Init;
    }

    /// <summary>None for a monster of which nothing is known.</summary>
    static SyncDropItemTable[] TableOf(DropTableParam entry)
    {
        var table = new SyncDropItemTable { items = [entry.items[0], entry.items[1], entry.items[2], entry.items[3]] };
        var objects = NativeObjDatabase.Instance;
        if (objects.Find(entry.handle) is { } mirror) table.monster.Update(mirror);
        else if (objects.FindLagData(entry.handle) is { } snapshot) table.monster.Update(snapshot.orvelIndex, snapshot.uniqueId);
        else return [];
        return [table];
    }

    void TakeHostTables()
    {
        var script = CurrentScript;
        var room = UniqueDataSynchronizer.uniqueDataSynchronizer;
        if (RoomManager.IsHost && localTables.TryGetValue(script, out var own))
        {
            hostTables[script] = own;
            room?.SendMonsterDropItemTables(null, script, own);
        }
        if (hostTables.TryGetValue(script, out var tables))
        {
            LoadIntoCore(tables);
            return;
        }
        step = Step.Request;
        room?.RequestMonsterDropItemTables(script);
    }

    void LoadIntoCore(SyncDropItemTables tables)
    {
        foreach (var table in tables.tables ?? [])
            if (table is { items: { Length: SyncDropItemTable.ItemCount } items })
                InitializeDropItemMessage.Send(table.monster.orvelNo, items);
        step = Step.Finish;
    }
}
