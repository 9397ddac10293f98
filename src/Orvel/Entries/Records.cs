using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>The records that the client reads and writes in place.</summary>
static unsafe class Records
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_GetCaravanWorkPtr = &Orvel_GetCaravanWorkPtr;
        entries.Orvel_CaravanInitialize = &Orvel_CaravanInitialize;
        entries.Orvel_GetItemWorkPtr = &Orvel_GetItemWorkPtr;
        entries.Orvel_GetLike = &Orvel_GetLike;
        entries.Orvel_SetPlayerStatus = &Orvel_SetPlayerStatus;
        entries.Orvel_GetReachableStage = &Orvel_GetReachableStage;
        entries.Orvel_IsWaterDrought = &Orvel_IsWaterDrought;
        entries.Orvel_GetCrystalObjectPtr = &Orvel_GetCrystalObjectPtr;
        entries.Orvel_GetMultiBackupXtalAttrib = &Orvel_GetMultiBackupXtalAttrib;
    }

    [UnmanagedCallersOnly]
    static CaravanWork* Orvel_GetCaravanWorkPtr(int iIDX) =>
        (CaravanWork*)Border.Ask(iIDX, static (core, member) => (nint)core.Roster.Member(member), 0);

    [UnmanagedCallersOnly]
    static void Orvel_CaravanInitialize(LoadCaravanParam* caravanParam) =>
        Border.Do((nint)caravanParam, static (core, guest) => core.Remote.Seats.Introduce((LoadCaravanParam*)guest));

    [UnmanagedCallersOnly]
    static CRomItemWork* Orvel_GetItemWorkPtr() => (CRomItemWork*)Border.Ask(0, static (core, _) => (nint)core.Blocks.Items, 0);

    [UnmanagedCallersOnly]
    static void Orvel_GetLike(byte* ptr, int idx) =>
        Border.Do(((nint)ptr, idx), static (core, a) => core.Roster.CopyLikes(a.idx, (byte*)a.Item1));

    [UnmanagedCallersOnly]
    static void Orvel_SetPlayerStatus(byte* ptr, int idx) =>
        Border.Do(((nint)ptr, idx), static (core, a) => core.Roster.Create(a.idx, (byte*)a.Item1));

    [UnmanagedCallersOnly]
    static void Orvel_GetReachableStage(int* ptr) =>
        Border.Do((nint)ptr, static (core, stages) => core.Progress.CopyReachable((int*)stages));

    [UnmanagedCallersOnly]
    static int Orvel_IsWaterDrought() => Border.Ask(0, static (core, _) => core.Land.IsDry ? 1 : 0, 0);

    [UnmanagedCallersOnly]
    static void* Orvel_GetCrystalObjectPtr() =>
        (void*)Border.Ask(0, static (core, _) => core.World.Items.Crystal is { } crystal ? (nint)crystal.Shared : 0, 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetMultiBackupXtalAttrib() => Border.Ask(0, static (core, _) => core.Remote.Home.RoomElement, 0);
}
