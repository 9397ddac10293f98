/*
 * Ties each step of the selector to a state set in the template, from INIT through SELECT, DONE,
 * WAIT and SAVE to END.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The steps of the selector; its template names the state of each.</summary>
public sealed class MonomaneUIStateRunner : UIStateRunnerBase<MonomaneUIStateRunner.Step>
{
    [Setting] UIStateSet[] setStates = [];

    public enum Step
    {
        NONE = -1,
        INIT,
        SELECT,
        /// <summary>
        /// A click on the decision button skips this step.
        /// </summary>
        DONE,
        WAIT,
        SAVE,
        END,
    }

    protected override void OnCreated()
    {
        states[Step.NONE] = null;
        foreach (var set in setStates) states[set.step] = set.state;
    }

    public sealed class UIStateSet
    {
        [Setting] internal Step step;
        [Setting] internal UIState state = null!;
    }
}
