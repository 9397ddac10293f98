using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Save;

/// <summary>
/// Talks to the player about a failed auto-save. Each routine ends however the dialog goes away, also when there is none,
/// and takes its dialog along when it is stopped.
/// </summary>
sealed class AutoSaveDialog
{
    bool? answer;

    /// <summary>False when the last dialog went away without a button being pressed.</summary>
    public bool IsAnswered => answer != null;

    public bool IsAnsweredYes => answer == true;

    /// <summary>Tells of a save that went wrong while the game goes on. The message outlasts a change of scene.</summary>
    /// <param name="what">For the log.</param>
    public static void TellOfFailure(SaveLoadErrCode result, string what)
    {
        if (result == SaveLoadErrCode.OK) return;
        Current.Log.Error($"{what}: not saved, {result} ({(int)result})");
        Current.World.Routines.Start(LastingNotice.Tell(
            result == SaveLoadErrCode.SaveSpaceError ? SystemText.Save_AutoSaveSpaceError : SystemText.AutoSave_Failed));
    }

    public IEnumerator Tell(SystemText message) => Show(message, MenuText.Close, yes: null);

    public IEnumerator Ask(SystemText message) => Show(message, MenuText.No, MenuText.Yes);

    IEnumerator Show(SystemText message, MenuText leave, MenuText? yes)
    {
        answer = null;
        if (DialogBoxController.Instance is not { } dialog) yield break;
        DialogBoxController.EasyShow(
            GameTextManager.GetText(message),
            GameTextManager.GetText(leave),
            yes is { } label ? GameTextManager.GetText(label) : null,
            () => answer = false,
            () => answer = true,
            DialogBoxController.AndroidBackButtonAssign.Accept);

        var opening = dialog.OpenDlgCount;
        bool IsStillOurs() => !IsAnswered && DialogBoxController.IsStillShown(opening);
        try
        {
            while (IsStillOurs()) yield return null;
        }
        finally
        {
            if (IsStillOurs()) DialogBoxController.CloseForce();
        }
    }
}
