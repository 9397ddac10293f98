using System.Collections;
using R3;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Net.Client.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>Keeps the members of a room together while they change the script. Only the host that began a change can end it.</summary>
sealed class MemberWait(Component owner) : IDisposable
{
    const float TimeoutSeconds = 60;

    readonly SerialDisposable hostWatch = new();

    public enum Outcome
    {
        Waiting,
        Arrived,
        Failed,
        Cancelled,
    }

    public Outcome Result { get; private set; }

    static Observable<UID?> HostChanges => UniqueDataSynchronizer.uniqueDataSynchronizer?.HostUid.Skip(1) ?? Observable.Never<UID?>();

    /// <summary>Waits until all members have the script, the host changes or the time is up; <see cref="Result"/> tells which.</summary>
    public IEnumerator WaitFor(IGameConnectionManager room)
    {
        Result = Outcome.Waiting;
        using var watch = HostChanges.Subscribe(_ => End(Outcome.Failed));
        var timeout = Wait.RealSeconds(owner.World.Clock, TimeoutSeconds);
        var members = owner.StartRoutine(room.WaitingForMemberSynced());
        while (Result == Outcome.Waiting)
        {
            if (members.IsDone) End(members.HasFailed ? Outcome.Failed : Outcome.Arrived);
            else if (timeout.IsDone) End(Outcome.Failed);
            else yield return null;
        }
        owner.World.Routines.Stop(members);
    }

    /// <summary>Leaves the room if the host changes before the core has begun the script.</summary>
    public void WatchHost(IGameConnectionManager room, Observable<bool> until) =>
        hostWatch.Disposable = HostChanges
            .TakeUntil(until.Where(static isLoaded => isLoaded))
            .Take(1)
            .Subscribe(_ => room.ForcedLeaveRoom(isRetryMode: false, isFastReturnToWorld: false, shouldChangeScript: true));

    public void Dispose()
    {
        End(Outcome.Cancelled);
        hostWatch.Dispose();
    }

    void End(Outcome outcome)
    {
        if (Result == Outcome.Waiting) Result = outcome;
    }
}
