/*
 * Holds an amount between 0 and the money at hand, which two buttons' methods change by one. Init
 * sets the limit, both callbacks and an amount of 0, so it has to run for each new use. Confirm
 * and Cancel tell their callback first and then hide the dialog.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Lets the player choose how much money to put down. The amount goes round between nothing and all.</summary>
public sealed class DropWuzDialog : FocusObject
{
    [Setting] public Label holdingWuzAmountText = null!;
    [Setting] public Label dropWuzAmountText = null!;
    [Setting] public Button? increaseWuzButton;

    int holdingWuzAmount;
    int dropWuzAmount;
    Action<int>? callback;
    Action? cancelCallback;

    public void Init(int holdingWuzAmount, Action<int>? callback, Action? cancelCallback)
    {
        this.holdingWuzAmount = holdingWuzAmount;
        this.callback = callback;
        this.cancelCallback = cancelCallback;
        Show(0);
    }

    /// <summary>
    /// With 3 at hand the amount goes 0, 1, 2, 3, 0. With nothing at hand it stays 0.
    /// </summary>
    public void IncreaseWuz() => Show(dropWuzAmount < holdingWuzAmount ? dropWuzAmount + 1 : 0);

    /// <summary>
    /// Going down from 0 leads to the whole sum.
    /// </summary>
    public void DecreaseWuz() => Show(dropWuzAmount > 0 ? dropWuzAmount - 1 : holdingWuzAmount);

    public void Confirm()
    {
        callback.Tell(World.Log, put => put(dropWuzAmount));
        Owner.Active = false;
    }

    public void Cancel()
    {
        cancelCallback.Tell(World.Log, static cancel => cancel());
        Owner.Active = false;
    }

    protected override void OnEnabled() => World.Get<UserInterface>().Events.Select(increaseWuzButton?.Owner);

    /// <summary>
    /// Each change of the amount passes through here, which keeps the label in step with it.
    /// </summary>
    void Show(int amount)
    {
        dropWuzAmount = amount;
        holdingWuzAmountText.SetGameText(MenuText.DropWuz_Amount, holdingWuzAmount);
        dropWuzAmountText.SetGameText(MenuText.DropWuz_Amount, dropWuzAmount);
    }
}
