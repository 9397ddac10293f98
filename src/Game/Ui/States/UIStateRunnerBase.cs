using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Leads a screen through its steps. The screen fills <see cref="states"/> and then changes to its first step.</summary>
public abstract class UIStateRunnerBase<TEnum> : Component where TEnum : struct, Enum
{
    TEnum previous;
    TEnum current;
    TEnum next;

    /// <summary>A step may have no state: nothing runs while it is the current one.</summary>
    protected Dictionary<TEnum, UIState?> states { get; } = [];

    protected UIState? currentState { get => field.OrNull(); private set; }

    /// <summary>Leaves the current step and enters this one, also when they are the same. An unknown step changes nothing.</summary>
    public virtual void ChangeState(TEnum state)
    {
        if (!states.TryGetValue(state, out var entered)) return;
        next = state;
        currentState?.OnStateExit();
        currentState = entered;
        previous = current;
        current = state;
        currentState?.OnStateEnter();
    }

    public TEnum GetPreviousState() => previous;

    public TEnum GetCurrentState() => current;

    public TEnum GetNextState() => next;

    public bool IsCurrentState(TEnum state) => EqualityComparer<TEnum>.Default.Equals(state, current);

    public UIState? GetUIState(TEnum state) => states.GetValueOrDefault(state).OrNull();

    protected override void OnFrame() => currentState?.OnStateExecute();

    protected override void OnLateFrame() => currentState?.OnStateLateUpdate();

    protected override void OnFixedStep() => currentState?.OnStateFixedExcute();
}
