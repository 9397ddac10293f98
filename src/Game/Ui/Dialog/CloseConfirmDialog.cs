/*
 * Pressing either button runs the action last set for it, then switches the dialog off; enabling
 * it selects the confirming button again.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A panel that asks whether to go on; keys begin on the button that confirms.</summary>
public sealed class CloseConfirmDialog : Component
{
    [Setting] Button confirmButton = null!;
    [Setting] Button cancelButton = null!;
    Action? confirmAction;
    Action? cancelAction;

    public void SetConfirmAction(Action? action) => confirmAction = action;

    public void SetCancelAction(Action? action) => cancelAction = action;

    public void OnConfirm() => Answer(confirmAction);

    public void OnCancel() => Answer(cancelAction);

    protected override void OnCreated()
    {
        // The handlers read the action fields when pressed, so setting those later needs no new
        // subscription.
        confirmButton.Clicked.Add(OnConfirm);
        cancelButton.Clicked.Add(OnCancel);
    }

    protected override void OnEnabled() => confirmButton.Select();

    void Answer(Action? action)
    {
        action.Tell(World.Log, static call => call());
        // Both actions stay stored, so a reopened dialog reuses them unless they are replaced.
        Owner.Active = false;
    }
}
