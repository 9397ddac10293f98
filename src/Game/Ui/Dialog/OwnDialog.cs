using static Velmor.Game.Ui.DialogBoxController;

namespace Velmor.Game.Ui;

/// <summary>A screen's use of the game's one dialog, which others may take over or close without an answer.</summary>
public sealed class OwnDialog
{
    int? opening;

    /// <summary>From <see cref="Show"/> until the answer runs, or the dialog is taken away.</summary>
    public bool IsUp => IsStillShown(opening);

    /// <param name="decline">Null leaves one button.</param>
    public void Show(
        string message, string accept, string? decline, Action accepted, Action? declined, AndroidBackButtonAssign back, float y = 0)
    {
        EasyShow(message, accept, decline, accepted, declined, back, y);
        opening = Instance?.OpenDlgCount;
    }

    /// <summary>Closes the dialog without an answer, if it is still this screen's.</summary>
    public void Withdraw()
    {
        if (IsUp) CloseForce();
    }
}
