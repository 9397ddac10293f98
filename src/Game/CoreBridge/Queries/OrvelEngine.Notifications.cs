using R3;
using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

// What the core announces to whoever listens.
partial class OrvelEngine
{
    readonly Subject<int> onSyncIdleMotionRequested = new();
    readonly Subject<Unit> onStartCurrentMotionRequested = new();

    public delegate void OrvelLoadedHandler(bool shouldWait);

    /// <summary>The core has set up a stage.</summary>
    public event OrvelLoadedHandler? OnOrvelLoad;

    /// <summary>True for as many frames as the core's latest request to bring the idle motions into step has named.</summary>
    public ReadOnlyReactiveProperty<bool> CannSyncIdleMotion => field ??= onSyncIdleMotionRequested
        .Select(period => Observable.TimerFrame(period, World.Frames).Select(static _ => false).Prepend(true))
        .Switch()
        .ToReadOnlyReactiveProperty(false)
        .EndWith(this);

    public Observable<Unit> OnStartCurrentMotionRequested => onStartCurrentMotionRequested;

    public void OnInitializedStage(bool shouldWait) => OnOrvelLoad?.Invoke(shouldWait);

    public void SyncIdleMotion(int period) => onSyncIdleMotionRequested.OnNext(period);

    public void StartCurrentMotion() => onStartCurrentMotionRequested.OnNext(Unit.Default);
}
