using System.Collections;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>A message that outlasts a change of scene, told as soon as no other dialog is open.</summary>
static class LastingNotice
{
    public static IEnumerator Tell(SystemText message)
    {
        // Whoever has asked something would wait for its answer for good.
        while (DialogBoxController.Instance is { IsShown: true }) yield return null;
        DialogBoxController.EasyShow(GameTextManager.GetText(message), GameTextManager.GetText(MenuText.Close),
            null, DialogBoxController.AndroidBackButtonAssign.Accept);
        DialogBoxController.ChangeDisableForceCloseFlag(true);

        // The key that closes it must not enter the place behind it. A scene that loads gives the pad back to the game.
        var opening = DialogBoxController.Instance?.OpenDlgCount;
        while (DialogBoxController.IsStillShown(opening))
        {
            PadController.Instance?.SetControlMode(PadController.Mode.Message);
            DialogBoxController.Instance!.StayInFront();
            yield return null;
        }
        PadController.Instance?.ResetControlMode(PadController.Mode.Message);
    }
}
