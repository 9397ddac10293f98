/*
 * Turns the pad's input into calls on MonomaneUIController, which changes the step itself when the
 * player decides or leaves.
 */
using Velmor.Game.Title;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Caravan;

/// <summary>The player looks the pages over.</summary>
public sealed class MonomaneUICharaSelect : MonomaneState
{
    /// <summary>
    /// The opening step switched the pad off.
    /// </summary>
    public override void OnStateEnter() => PadController.Instance?.ActivateInput();

    public override void OnStateExecute()
    {
        if (Pad is not { } pad) return;
        // One action a frame, the first that matches; a Vertical of 1 asks for a move by
        // hurfNumOfPage cells.
        if (pad.WantsToDecide) ctr.DecisionCharacter();
        else if (pad.WantsBack) ctr.EndMonomane();
        else if (pad.IsButtonRepeat(PAD_BUTTON_X)) ctr.ChangeSortSwapOrder();
        else if (pad.IsButtonRepeat(PAD_TRIGGER_L)) ctr.ChangePage(isRight: false);
        else if (pad.IsButtonRepeat(PAD_TRIGGER_R)) ctr.ChangePage(isRight: true);
        else if (pad.Vertical != 0) ctr.AddCharaIndex(pad.Vertical * MonomaneUIController.hurfNumOfPage);
        else if (pad.Horizontal != 0) ctr.IncCharaIndex(isPlus: pad.Horizontal > 0);
    }
}
