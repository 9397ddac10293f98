using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Rooms;

namespace Velmor.Orvel.Entries;

/// <summary>What the other members of a room do and agree on.</summary>
static unsafe class Room
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_MultiInitialize = &Orvel_MultiInitialize;
        entries.Orvel_SetRandSeed = &Orvel_SetRandSeed;
        entries.Orvel_GetRandSeed = &Orvel_GetRandSeed;
        entries.Orvel_ReceiveSyncMessage = &Orvel_ReceiveSyncMessage;
        entries.Orvel_ReceiveItemDropTables = &Orvel_ReceiveItemDropTables;
        entries.Orvel_SyncDropItemParams = &Orvel_SyncDropItemParams;
        entries.Orvel_ChangeHostUser = &Orvel_ChangeHostUser;
        entries.Orvel_SetGimmickFlag = &Orvel_SetGimmickFlag;
        entries.Orvel_SetHostFlag = &Orvel_SetHostFlag;
        entries.Orvel_SetNetworkWaitStep = &Orvel_SetNetworkWaitStep;
        entries.Orvel_SyncParmanentParams = &Orvel_SyncParmanentParams;
        entries.Orvel_SyncItemStorageParams = &Orvel_SyncItemStorageParams;
    }

    [UnmanagedCallersOnly]
    static void Orvel_MultiInitialize(int flag, int scriptId) => Border.Do(flag, static (core, flag) => core.Remote.Begin(flag));

    [UnmanagedCallersOnly]
    static void Orvel_SetRandSeed(int seed) => Border.Do(seed, static (core, seed) => core.Dice.Restart(seed));

    [UnmanagedCallersOnly]
    static int Orvel_GetRandSeed() => Border.Ask(0, static (core, _) => core.Dice.Seed, 0);

    [UnmanagedCallersOnly]
    static void Orvel_ReceiveSyncMessage(int id, int type, int key, int value) =>
        Border.Do((id, type, key, value), static (core, a) => core.Remote.Hear(a.id, a.type, a.key, a.value));

    [UnmanagedCallersOnly]
    static void Orvel_ReceiveItemDropTables(int type, int* tables) =>
        Border.Do((type, (nint)tables), static (core, a) => new DropTables(core).Take(a.type, (int*)a.Item2));

    [UnmanagedCallersOnly]
    static void Orvel_SyncDropItemParams(int itemId, int uniqueId) =>
        Border.Do((itemId, uniqueId), static (core, a) => core.World.Items.Bind(a.itemId, a.uniqueId));

    [UnmanagedCallersOnly]
    static void Orvel_ChangeHostUser() => Border.Do(0, static (core, _) => core.Remote.BecomeHost());

    [UnmanagedCallersOnly]
    static void Orvel_SetGimmickFlag(int idx, int flag) =>
        Border.Do((idx, flag), static (core, a) => core.Progress.SetGimmick(a.idx, a.flag));

    [UnmanagedCallersOnly]
    static void Orvel_SetHostFlag(int idx, int flag) =>
        Border.Do((idx, flag), static (core, a) => core.Progress.SetHostFlag(a.idx, a.flag));

    [UnmanagedCallersOnly]
    static void Orvel_SetNetworkWaitStep(int step) => Border.Do(step, static (core, step) => core.Remote.Passages.Release(step));

    [UnmanagedCallersOnly]
    static void Orvel_SyncParmanentParams(OrvelParmanentParam* ptr, int mode) =>
        Border.Do(((nint)ptr, mode), static (core, a) => new SharedRecords(core).Flags((OrvelParmanentParam*)a.Item1, a.mode));

    [UnmanagedCallersOnly]
    static void Orvel_SyncItemStorageParams(int playerId, ItemStorageParam* ptr, int mode) =>
        Border.Do((playerId, (nint)ptr, mode), static (core, a) =>
            new SharedRecords(core).Items(a.playerId, (ItemStorageParam*)a.Item2, a.mode));
}
