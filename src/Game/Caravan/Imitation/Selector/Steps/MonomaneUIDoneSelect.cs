/*
 * Asks pad users for a second press on the decision button before the choice counts, or lets them
 * go back to the cells.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.MonomaneUIStateRunner;

namespace Velmor.Game.Caravan;

/// <summary>The cursor stands on the button and waits for the player's word.</summary>
public sealed class MonomaneUIDoneSelect : MonomaneState
{
    [Setting] Button decisionButton = null!;

    public override void OnStateEnter() => ctr.MoveCursor(decisionButton);

    public override void OnStateExecute()
    {
        if (Pad is not { } pad) return;
        // Does nothing while the model is still loading; the step stays, and the player can press
        // again.
        if (pad.WantsToDecide) ctr.Confirm();
        else if (pad.WantsBack) ChooseAgain();
    }

    void ChooseAgain()
    {
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        GoTo(Step.SELECT);
        ctr.OKBackCursorActive();
    }
}
