/*
 * Connects a client's core to the room it plays in, by handing the core unmanaged pointers to
 * static methods. Register is called once per core; from then on each callback looks up the link
 * of the current client and answers from it, changes it, or passes the call on to the cores of
 * other members. A client without a link gets the answers of a game for one: a single member,
 * nothing to wait for and nobody to tell.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

/// <summary>What a client answers and passes on when its core speaks of the room as a whole.</summary>
static unsafe class RoomCallbacks
{
    /// <summary>
    /// WorldTask is the number FetchWorld hands out and IsDone recognizes, so the two must use the
    /// same one.
    /// </summary>
    const int LongAgo = 999999, Capacity = 4, WorldTask = 77;

    /// <summary>
    /// The callbacks are static and get no client from the core, so the client is looked up anew at
    /// each call. Null means that it plays without a room.
    /// </summary>
    static RoomLink? Link => FakeClient.Current.Link;

    /// <summary>
    /// The letters of each setter give the signature: IV returns an int and takes nothing, VIII
    /// takes three ints and returns nothing, LP returns a long for a pointer, IL an int for a long.
    /// The pointer types must match.
    /// </summary>
    public static void Register(CoreEntries core)
    {
        ObjectCallbacks.Register(core);
        core.Orvel_SetFunctionIV((int)FuncIV.CheckOrvelBlocking, (delegate* unmanaged<int>)&MayUpdate);
        core.Orvel_SetFunctionIV((int)FuncIV.GetRoomMemberCount, (delegate* unmanaged<int>)&MemberCount);
        core.Orvel_SetFunctionIV((int)FuncIV.GetRoomCapacity, (delegate* unmanaged<int>)&RoomCapacity);
        core.Orvel_SetFunctionIV((int)FuncIV.GetRoomTime, (delegate* unmanaged<int>)&RoomTime);
        core.Orvel_SetFunctionIV((int)FuncIV.GetBossStartElapsedTime, (delegate* unmanaged<int>)&BossTime);
        core.Orvel_SetFunctionIV((int)FuncIV.NeedsToChangeMap, (delegate* unmanaged<int>)&IsAstray);
        core.Orvel_SetFunctionIV((int)FuncIV.CheckGameOver, (delegate* unmanaged<int>)&IsGameOver);
        core.Orvel_SetFunctionIV((int)FuncIV.IsMultiContinueOpen, (delegate* unmanaged<int>)&IsContinueOpen);
        core.Orvel_SetFunctionV((int)FuncV.NotifyInitialized, (delegate* unmanaged<void>)&Initialized);
        core.Orvel_SetFunctionV((int)FuncV.SetStartBossBattle, (delegate* unmanaged<void>)&BossHasCome);
        core.Orvel_SetFunctionV((int)FuncV.OpenStandByUI, (delegate* unmanaged<void>)&OpenStandBy);
        core.Orvel_SetFunctionV((int)FuncV.CloseStandByUI, (delegate* unmanaged<void>)&CloseStandBy);
        core.Orvel_SetFunctionV((int)FuncV.OpenMultiContinueUI, (delegate* unmanaged<void>)&OpenContinue);
        core.Orvel_SetFunctionV((int)FuncV.OnMultiGameContinue, (delegate* unmanaged<void>)&Continue);
        core.Orvel_SetFunctionV((int)FuncV.OnLeaveRoom, (delegate* unmanaged<void>)&Leave);
        core.Orvel_SetFunctionV((int)FuncV.CloseRoom, (delegate* unmanaged<void>)&Close);
        core.Orvel_SetFunctionVI((int)FuncVI.SendMultiResult, (delegate* unmanaged<int, void>)&SendResult);
        core.Orvel_SetFunctionVI((int)FuncVI.SetNetworkSync, (delegate* unmanaged<int, void>)&Synchronize);
        core.Orvel_SetFunctionVI((int)FuncVI.SetNetworkWait, (delegate* unmanaged<int, void>)&WaitStep);
        core.Orvel_SetFunctionVII((int)FuncVII.SetGimmickFlag, (delegate* unmanaged<int, int, void>)&GimmickFlag);
        core.Orvel_SetFunctionVII((int)FuncVII.SetHostFlag, (delegate* unmanaged<int, int, void>)&HostFlag);
        core.Orvel_SetFunctionVIII((int)FuncVIII.SendSyncMessage, (delegate* unmanaged<int, int, int, void>)&Send);
        core.Orvel_SetFunctionLP((int)FuncLP.SyncParmanent, (delegate* unmanaged<int*, long>)&FetchWorld);
        core.Orvel_SetFunctionIL((int)FuncIL.IsAsyncTaskCompleted, (delegate* unmanaged<long, int>)&IsDone);
    }

    /// <summary>
    /// A missing link compares as null, not false, so a client on its own may update.
    /// </summary>
    [UnmanagedCallersOnly]
    static int MayUpdate() => Link?.MayUpdate == false ? 0 : 1;

    [UnmanagedCallersOnly]
    static int MemberCount() => Link?.View.Present.Count() ?? 1;

    [UnmanagedCallersOnly]
    static int RoomCapacity() => Link == null ? 1 : Capacity;

    /// <summary>
    /// There is no running clock: the time jumps from 0 to LongAgo as soon as the room has set out.
    /// </summary>
    [UnmanagedCallersOnly]
    static int RoomTime() => Link is { View.HasSetOut: true } ? LongAgo : 0;

    [UnmanagedCallersOnly]
    static int BossTime() => Link?.BossTime ?? 0;

    [UnmanagedCallersOnly]
    static void BossHasCome() => Link?.TellBossStart();

    [UnmanagedCallersOnly]
    static int IsAstray() => Link is { IsAstray: true } ? 1 : 0;

    /// <summary>
    /// The host alone judges whether the party has fallen and then sets the flag through ToAll; a
    /// guest just reads its own flag. Nothing here takes the flag back. All is also true for an
    /// empty sequence, so a room with nobody present counts as fallen.
    /// </summary>
    [UnmanagedCallersOnly]
    static int IsGameOver()
    {
        if (Link is not { } link) return 0;
        if (link.IsHost && link.View.Present.All(member => member.IsDead)) link.ToAll(other => other.GameIsOver = true);
        return link.GameIsOver ? 1 : 0;
    }

    [UnmanagedCallersOnly]
    static int IsContinueOpen() => Link is { ContinueIsOpen: true } ? 1 : 0;

    [UnmanagedCallersOnly]
    static void Initialized() => Link?.Change(member => member with { Status = MemberStatus.Initialized });

    [UnmanagedCallersOnly]
    static void OpenStandBy() => Link?.StandsBy = true;

    [UnmanagedCallersOnly]
    static void CloseStandBy() => Link?.StandsBy = false;

    [UnmanagedCallersOnly]
    static void OpenContinue() => Link?.ContinueIsOpen = true;

    /// <summary>
    /// Resumes at number 0 of the current stem, so a stem of "yard" leads to "yard_0". Link is read
    /// again in the argument, which is evaluated only when there is a link.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Continue() => Link?.Resume(Stages.Itinerary.StemOf(Link.Client.Script) + "_0");

    [UnmanagedCallersOnly]
    static void Leave() => Link?.Leave();

    [UnmanagedCallersOnly]
    static void Close() => Link?.CloseRoom();

    [UnmanagedCallersOnly]
    static void SendResult(int mode) => Link?.Results.Add(mode);

    [UnmanagedCallersOnly]
    static void Synchronize(int does) => Link?.Mirrors.IsSynchronized = does != 0;

    /// <summary>
    /// Passed on whoever calls it, unlike the two flags below, which go out from the host alone.
    /// </summary>
    [UnmanagedCallersOnly]
    static void WaitStep(int step) => Link?.ToStarted(other => other.Core.Orvel_SetNetworkWaitStep(step));

    [UnmanagedCallersOnly]
    static void GimmickFlag(int index, int flag)
    {
        if (Link is { IsHost: true } link) link.ToStarted(other => other.Core.Orvel_SetGimmickFlag(index, flag));
    }

    [UnmanagedCallersOnly]
    static void HostFlag(int index, int flag)
    {
        if (Link is { IsHost: true } link) link.ToStarted(other => other.Core.Orvel_SetHostFlag(index, flag));
    }

    // A client without a player of its own signs as the first seat.
    [UnmanagedCallersOnly]
    static void Send(int type, int key, int value)
    {
        // Worked out before ToAll, since the link inside the lambda is the receiver's. Without a
        // link the comparison holds too, so Seat is not read.
        var sender = Link?.Mirrors.Own == null ? 0 : Link.Seat;
        Link?.ToAll(link => link.Core.Orvel_ReceiveSyncMessage(sender, type, key, value));
    }

    /// <summary>
    /// The task number is returned even without a link; IsDone then reports it as completed at
    /// once.
    /// </summary>
    [UnmanagedCallersOnly]
    static long FetchWorld(int* withGimmicks)
    {
        Link?.FetchWorld(*withGimmicks != 0 ? 3 : 2);
        return WorldTask;
    }

    /// <summary>
    /// Says no in one case: the world was asked for and the link does not have it yet. Other task
    /// numbers count as completed.
    /// </summary>
    [UnmanagedCallersOnly]
    static int IsDone(long task) => task == WorldTask && Link is { HasWorld: false } ? 0 : 1;
}
