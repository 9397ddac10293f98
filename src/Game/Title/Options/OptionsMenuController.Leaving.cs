using Velmor.Boundary.Core;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.OptionsMenuStateRunner.Step;

namespace Velmor.Game.Title;

// A page with edits that are not in force is not left without a question.
partial class OptionsMenuController
{
    const PadStatusFlag PauseButtons = PadStatusFlag.PAD_BUTTON_Y | PadStatusFlag.PAD_BUTTON_START;

    /// <summary>In a stage the core itself closes the pause menu, so it must not hear the button while there is something to ask.</summary>
    bool holdsPad;

    bool HasEdits => Fsm.GetCurrentState() is >= Step.PAGE01 and <= Step.PAGE04 && Data.IsChanged(CurrentPageNo);

    /// <summary>Goes on at once, or when the player has decided what becomes of the page's edits.</summary>
    public void Leave(Action next)
    {
        if (IsBlock || dialog.IsUp) return;
        if (!HasEdits)
        {
            next();
            return;
        }
        AudioManager.Instance?.PlaySE(SE.DECISION);
        // The cursor begins on Yes, so whoever is in a hurry keeps what he has chosen. The back key means No, as everywhere, and first
        // only moves the cursor there.
        dialog.Show(
            GameTextManager.GetText(OptionText.KeepChanges), GameTextManager.GetText(MenuText.No), GameTextManager.GetText(MenuText.Yes),
            Discard, () => Apply(next), DialogBoxController.AndroidBackButtonAssign.Accept);

        void Discard()
        {
            EnterPageAnew();
            next();
        }
    }

    void WatchPause()
    {
        HoldPad(!isOutGameMenu && IsActive && HasEdits);
        if (holdsPad && TakesInput && PadController.Instance?.IsButtonDown(PauseButtons) == true) Leave(ClosePause);
    }

    void ClosePause()
    {
        HoldPad(false);
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);
    }

    void HoldPad(bool holds)
    {
        if (holds == holdsPad) return;
        holdsPad = holds;
        UIController.SetInMenu(holds);
    }
}
