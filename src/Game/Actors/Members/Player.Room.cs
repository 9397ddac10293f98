using R3;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// In a room: whose motions another player's member shows, and the way back for the own one when it is lost from view.
partial class Player
{
    static readonly TimeSpan RescueInterval = TimeSpan.FromSeconds(3);

    public override bool ShouldSyncAnimation(in StartAnimationParam param) => MotionArbiter.IsShared(param.bufferId);

    /// <param name="withLocal">Asks for the motions that wait for this core, in place of those that are played at once.</param>
    public bool ShouldSyncAnimation(in StartAnimationParam param, bool withLocal) =>
        withLocal ? MotionArbiter.Defers(param.bufferId) : MotionArbiter.Wins(param.bufferId);

    public bool ShouldIgnoreAnimation(in StartAnimationParam local, in StartAnimationParam received) =>
        MotionArbiter.Ignores(local.bufferId, received.bufferId);

    void ArbitrateAnimations()
    {
        var arbiter = new MotionArbiter(Play);
        ObjAdapter.OnLocalAnimationStarted.Subscribe(arbiter.Request).EndWith(this);
        ObjAdapter.OnAnimationReceived.Subscribe(arbiter.Receive).EndWith(this);
        Observable.EveryValueChanged(this, static player => player.ObjAdapter.Network is { MovementSync.IsStranded: true }, World.Frames)
            .Skip(1)
            .Subscribe(isSilent => arbiter.IsOwnerSilent = isSilent)
            .EndWith(this);
        if (OrvelEngine.Instance is not { } driver) return;
        driver.IsScriptLoaded.CombineLatest(StageManager.NetworkSynchronize, static (isLoaded, isInStep) => isLoaded && !isInStep)
            .Subscribe(alwaysLocal => arbiter.AlwaysLocal = alwaysLocal)
            .EndWith(this);
        driver.CannSyncIdleMotion.Subscribe(canSync => arbiter.CanSyncIdle = canSync).EndWith(this);
        driver.OnStartCurrentMotionRequested.Subscribe(_ => arbiter.Restart()).EndWith(this);
    }

    void Play(StartAnimationParam request)
    {
        ObjAdapter.animePlayer?.StartAnimation(ref request);
        ObjAdapter.networkAdapter?.LastAnimation.Update(request);
    }

    /// <summary>The core can only bring back a member that stands idle, in its state 0.</summary>
    void RescueWhenOffScreen() => playerVisibleWatcher.WhereNotNull().Take(1)
        .SelectMany(static watcher => watcher.IsVisible)
        .Select(isVisible => isVisible ? Observable.Empty<short>() : StateAtEachInterval())
        .Switch()
        .Where(static state => state == 0)
        .Subscribe(static _ => OrvelEngine.SendSystemMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RESCUE))
        .EndWith(this);

    Observable<short> StateAtEachInterval() =>
        Observable.Interval(RescueInterval, World.Time()).CombineLatest(ObjAdapter.RxOrvelStat, static (_, state) => state);
}
