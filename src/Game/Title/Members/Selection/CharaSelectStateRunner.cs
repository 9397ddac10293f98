/*
 * Maps each step of the choice to the component that carries it out. The controller and the states
 * move it by ChangeState, mostly INIT to SELECT, then on to an action or CLOSE.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Leads through the choice of a member. The states stand on its own object.</summary>
public sealed class CharaSelectStateRunner : UIStateRunnerBase<CharaSelectStateRunner.Step>
{
    public enum Step
    {
        NONE = -1,
        INIT,
        SELECT,
        MAKE,
        MONOMANE,
        DELETE,
        CLOSE,
        GO_ADVENTURE,
    }

    protected override void OnCreated()
    {
        // NONE has no state. The controller's OnDisabled takes it as the sign that the screen is
        // already off.
        states[Step.NONE] = null;
        states[Step.INIT] = Get<CharaSelectInitState>();
        states[Step.SELECT] = Get<CharaSelectingState>();
        states[Step.MAKE] = Get<CharaSelectMakeState>();
        states[Step.MONOMANE] = Get<CharaSelectMonomaneState>();
        states[Step.DELETE] = Get<CharaSelectDeleteState>();
        states[Step.CLOSE] = Get<CharaSelectCloseState>();
        states[Step.GO_ADVENTURE] = Get<CharaSelectGoAdventureState>();
        ChangeState(Step.NONE);
    }
}
