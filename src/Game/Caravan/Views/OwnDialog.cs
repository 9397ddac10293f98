using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>A view's use of the one dialog, which has to go when the view does.</summary>
sealed class OwnDialog
{
    int? opening;

    /// <summary>The dialog is up, and nobody else has taken it since.</summary>
    public bool IsShown => DialogBoxController.Instance is { IsShown: true } dialog && dialog.OpenDlgCount == opening;

    /// <summary>The dialog with this message and no buttons yet.</summary>
    public DialogBoxController? Prepare(string message)
    {
        opening = null;
        DialogBoxController.Instance?.ResetButtonsState();
        return DialogBoxController.Instance?.SetMessage(message);
    }

    public void Show(DialogBoxController.AndroidBackButtonAssign back, float y = 0)
    {
        DialogBoxController.Instance?.Show(back, 0, y);
        opening = DialogBoxController.Instance?.OpenDlgCount;
    }

    public void Dismiss()
    {
        if (IsShown) DialogBoxController.CloseForce();
    }
}
