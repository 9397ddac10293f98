using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>One step of a screen. Its <see cref="UIStateRunnerBase{TEnum}"/> calls it while it is the current one.</summary>
public class UIState : Component
{
    double enterTime;

    /// <summary>Game seconds since <see cref="OnStateSysEnter"/>; without that call, since the run began.</summary>
    public float elapsedTime => (float)(World.Clock.Now - enterTime);

    /// <summary>The runner doesn't call this: a state that wants its <see cref="elapsedTime"/> does when it is entered.</summary>
    public void OnStateSysEnter() => enterTime = World.Clock.Now;

    public void OnStateSysExit() => enterTime = 0;

    public virtual void OnStateEnter() { }

    public virtual void OnStateExecute() { }

    public virtual void OnStateFixedExcute() { }

    public virtual void OnStateLateUpdate() { }

    public virtual void OnStateExit() { }
}
