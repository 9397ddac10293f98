using R3;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Sync;

/// <summary>Carries the state that belongs to the whole room.</summary>
public sealed class UniqueDataSynchronizer : Component
{
    /// <summary>Null outside a room.</summary>
    public static UniqueDataSynchronizer? uniqueDataSynchronizer => Run.Current.Get<Slot>().Synchronizer.OrNull();

    /// <summary>The member id of the host.</summary>
    public ReadOnlyReactiveProperty<int> HostUid => hostUid;

    // WAITS: UniqueDataSynchronizer.HostUid (follows the owner of the room)
    internal ReactiveProperty<int> hostUid { get; } = new();

    // WAITS: UniqueDataSynchronizer.RequestOrvelParmanentAsObservable (sends the request, and delivers the answer here)
    internal Subject<OrvelParmanentParam>? parmanentAnswer { get; private set; }

    /// <summary>Asks the host for its permanent flags. An earlier request that still waits is cancelled.</summary>
    public Observable<OrvelParmanentParam> RequestOrvelParmanentAsObservable()
    {
        parmanentAnswer?.OnCompleted(new OperationCanceledException());
        return parmanentAnswer = new();
    }

    // WAITS: UniqueDataSynchronizer.RequestSyncItemParam
    public void RequestSyncItemParam() { }

    protected override void OnCreated()
    {
        if (uniqueDataSynchronizer is null) Run.Current.Get<Slot>().Synchronizer = this;
    }

    sealed class Slot
    {
        internal UniqueDataSynchronizer? Synchronizer;
    }
}
