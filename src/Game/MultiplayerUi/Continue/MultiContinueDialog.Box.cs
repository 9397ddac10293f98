using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.MultiplayerUi;

// What the dialog tells and asks through the game's one dialog box. The save that runs meanwhile, or a lost link, may take the box
// for a message of its own; the dialog then goes on as if its message had been read, or its question declined.
partial class MultiContinueDialog
{
    Routine? reading;

    /// <summary>Puts a message with one button in the place of whatever the box shows.</summary>
    /// <returns>The opening of the box; null when there is no box.</returns>
    static int? ShowMessage(string message, AndroidBackButtonAssign back = AndroidBackButtonAssign.Decline, string? button = null)
    {
        CloseForce();
        EasyShow(message, button ?? GameTextManager.GetText(ResultText.MultiContinue_Close), null, back);
        return Instance?.OpenDlgCount;
    }

    void Tell(string message, Action closed, AndroidBackButtonAssign back = AndroidBackButtonAssign.Decline, string? button = null) =>
        GoOnAfter(ShowMessage(message, back, button), closed);

    void Ask(string question, Action yes, Action no)
    {
        var isAgreed = false;
        EasyShow(
            question, GameTextManager.GetText(FriendText.Dialog_Yes), GameTextManager.GetText(FriendText.Dialog_No), () => isAgreed = true,
            null, AndroidBackButtonAssign.Decline);
        GoOnAfter(Instance?.OpenDlgCount, () => (isAgreed ? yes : no)());
    }

    // What the dialog itself says next is not followed by what would have come after the words before.
    void GoOnAfter(int? opening, Action next)
    {
        World.Routines.Stop(reading);
        if (following == Following.Asking) following = Following.Nobody;
        reading = StartRoutine(DialogBoxController.GoOnAfter(opening, () =>
        {
            reading = null;
            next();
        }));
    }
}
