using R3;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// From when on the room may be told what about the object. Each answer is watched for from its first use.
partial class ObjectAdapter
{
    const int PositionSettleFrames = 5;
    const int InitialWindowFrames = 60;

    readonly ReactiveProperty<bool> hasPositionInitializedNotified = new();
    readonly ReactiveProperty<bool> hasHpSynchronizableNotified = new();
    readonly ReactiveProperty<bool> isItemStorageSynchronizable = new();

    /// <summary>In the first moments in a room the object follows the core wherever it is.</summary>
    bool isInitialSynchronizing;

    /// <summary>The link once it can send; null without one, and while the member waits for the network.</summary>
    public ReadOnlyReactiveProperty<INetworkAdapterInterface?> ReadyNetwork => field ??= network
        .Select(link => link is null ? Observable.Return(link) : Once(() => link.IsReady).Select(_ => (INetworkAdapterInterface?)link))
        .Switch()
        .CombineLatest(player?.RxNetworkWaiting ?? Observable.Return(false), static (link, isWaiting) => isWaiting ? null : link)
        .ToReadOnlyReactiveProperty()
        .EndWith(this);

    /// <summary>The core has placed the object, and the model has got there.</summary>
    public ReadOnlyReactiveProperty<bool> IsPositionInitialized => field ??=
        // A model that was made ahead of time learns its kind only when it is used.
        TrueFrom(Once(() => orvelObjType >= 0).SelectMany(_ => HasOwner ? Placed() : Observable.ReturnUnit()));

    public ReadOnlyReactiveProperty<bool> IsHpSynchronizable => field ??=
        TrueFrom(Once(hasHpSynchronizableNotified).SelectMany(_ => Once(() => actor is { NowHp: >= 0, MaxHp: >= 0 })));

    public ReadOnlyReactiveProperty<bool> IsItemStorageSynchronizable => isItemStorageSynchronizable;

    bool HasOwner => GetObjType() is OrvelObjectType.PUBLIC_PARTYOBJ or OrvelObjectType.PUBLIC_MONOBJ or OrvelObjectType.PUBLIC_ITEMOBJ;

    public void OnPositionInitializedNotified() => hasPositionInitializedNotified.Value = true;

    public void NotifyHpSynchronizable() => hasHpSynchronizableNotified.Value = true;

    public void NotifyItemStorageSynchronizable() => isItemStorageSynchronizable.Value = true;

    static Observable<Unit> Once(Observable<bool> flag) => flag.Where(static isSet => isSet).Take(1).AsUnitObservable();

    /// <summary>Tests at once, and then in every frame.</summary>
    Observable<Unit> Once(Func<bool> test) => Once(Observable.EveryValueChanged(test, static holds => holds(), World.Frames));

    Observable<Unit> After(int frames) => Observable.TimerFrame(frames, World.Frames);

    ReadOnlyReactiveProperty<bool> TrueFrom(Observable<Unit> moment) =>
        moment.Select(static _ => true).Concat(Observable.Never<bool>()).ToReadOnlyReactiveProperty(false).EndWith(this);

    Observable<Unit> Placed() => Once(hasPositionInitializedNotified)
        .Zip(Once(HasLeftOrigin), static (both, _) => both)
        .SelectMany(_ => After(PositionSettleFrames));

    bool HasLeftOrigin() => !MathUtils.Approximately(Transform.Position.X, 0) || !MathUtils.Approximately(Transform.Position.Z, 0);

    void CloseInitialWindowLater()
    {
        if (!isInitialSynchronizing || OrvelEngine.Instance is not { } driver) return;
        Once(IsPositionInitialized.CombineLatest(driver.IsScriptLoadComplete, static (isPlaced, isLoaded) => isPlaced && isLoaded))
            .SelectMany(_ => After(InitialWindowFrames))
            .Subscribe(_ => isInitialSynchronizing = false)
            .EndWith(this);
    }
}
