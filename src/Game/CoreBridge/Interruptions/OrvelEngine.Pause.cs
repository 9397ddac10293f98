using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

// The core's pause. Alone it stops the clock; in a room the world goes on.
partial class OrvelEngine
{
    readonly List<IProcessOnPause> processOnPauseObjects = new(256);
    readonly List<Action<bool, bool>> onPauseCallbacks = new(128);

    /// <summary>Has work to do late in each frame of a pause.</summary>
    public interface IProcessOnPause
    {
        void OnLatePausing(bool isSinglePlayPause);
    }

    /// <summary>The pause as the core has last told it.</summary>
    public static bool isPausing => Run.Current.Get<PauseState>().isPausing;

    public static bool IsSinglePlayPause
    {
        get => Run.Current.Get<PauseState>().IsSinglePlay;
        set => Run.Current.Get<PauseState>().IsSinglePlay = value;
    }

    /// <summary>The core tells that it pauses or goes on.</summary>
    public static unsafe void OnPause(nint record)
    {
        var state = Run.Current.Get<PauseState>();
        var isPause = ((PauseParam*)record)->isPause != 0;
        var isSinglePlay = ((PauseParam*)record)->isSinglePlay != 0;
        if (Instance is not { } engine || isPause == state.isPausing) return;

        state.isPausing = isPause;
        state.IsSinglePlay = isPause && isSinglePlay;
        if (isSinglePlay)
        {
            if (isPause) state.prevTimeScale = Current.Clock.Scale;
            Current.Clock.Scale = isPause ? 0 : state.prevTimeScale;
        }
        foreach (var listener in engine.onPauseCallbacks.ToArray()) listener.Tell(Current.Log, l => l(isPause, isSinglePlay));
    }

    public static void RegisterPauseProcessObject(IProcessOnPause process) => Instance?.processOnPauseObjects.Add(process);

    public static void UnregisterPauseProcessObject(IProcessOnPause process) => Instance?.processOnPauseObjects.RemoveSame(process);

    /// <summary>
    /// The listener hears of each change: whether the game is paused, and whether it is played alone. Registering it twice has no effect.
    /// </summary>
    public void RegisterOnPauseCallback(Action<bool, bool> listener)
    {
        if (!onPauseCallbacks.Contains(listener)) onPauseCallbacks.Add(listener);
    }

    public void UnregisterOnPauseCallback(Action<bool, bool> listener) => onPauseCallbacks.Remove(listener);

    void ProcessSinglePausingLate()
    {
        for (var i = 0; i < processOnPauseObjects.Count; i++)
            if (processOnPauseObjects[i] is not Engine.EngineObject { IsDestroyed: true })
                processOnPauseObjects[i].OnLatePausing(isSinglePlayPause: true);
    }

    sealed class PauseState
    {
        internal bool isPausing;
        internal bool IsSinglePlay;
        internal float prevTimeScale = 1;
    }
}
