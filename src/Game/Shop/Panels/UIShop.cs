/*
 * Leads a purchase or a sale from the chosen row to the finished trade. SetBuyButton or
 * SetSellButton must run before Open, which passes on the select state that they create.
 * OnDecision leads from the list to the quantity; from there a purchase goes to OnBuy, while a
 * sale goes through CheckSellDialog and a dialog to OnSell. Both end in EndTrade, which refreshes
 * the money and returns to the list.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Step = Velmor.Game.Shop.ShopControllerStateBase.CtrlState;

namespace Velmor.Game.Shop;

/// <summary>The panel for buying and for selling.</summary>
public sealed class UIShop : UIShopBase
{
    const float DescriptionLineSpacing = -5;

    [Setting] Label price = null!;
    [Setting] Label description = null!;
    [Setting] Label totalPrice = null!;
    [Setting] UICounter uiCounter = null!;
    [Setting] ShopCaptions text = null!;
    [Setting] CursorPoint cursorPoint = null!;

    /// <summary>Price, quantity, total and button.</summary>
    [Setting] SceneObject offer = null!;

    /// <summary>Takes the offer's place for an item without a price.</summary>
    [Setting] SceneObject cannotSell = null!;

    ShopControllerStateSelect selectState = null!;
    /// <summary>
    /// The look that Disable gives the button, so that an empty panel still matches its mode.
    /// </summary>
    UIShopButton.State disabledButton;
    Action? cancel;

    public enum ShopDialogType
    {
        OverMax,
        SellConfilm,
    }

    public ShopDialogType DialogType { get; private set; }

    public int GetUICounterValue() => uiCounter.Value;

    public void SetBuyText() => text.Show(ShopController.ShopMode.BUY);

    public void SetSellText() => text.Show(ShopController.ShopMode.SELL);

    public void SetBuyButton()
    {
        selectState = new(OnBuy, this);
        disabledButton = UIShopButton.State.BuyDisable;
    }

    public void SetSellButton()
    {
        selectState = new(CheckSellDialog, this);
        disabledButton = UIShopButton.State.SellDisable;
    }

    /// <param name="callback">Keeps the quantity within its limits.</param>
    /// <param name="cancel">Shows the chosen row anew; it runs at every return to the list.</param>
    public void Open(Action<UICounter> callback, Action cancel)
    {
        uiCounter.checkStack = callback;
        this.cancel = cancel;
        Begin(
            new ShopControllerStateList(Inventory, CategoryButtonInput), new ShopControllerStateItem(this), selectState,
            new ShopControllerStateSellDialog(OnSell, this));
    }

    public override void ChangeControllerState(Step state)
    {
        // Runs before the base class changes the step, so the chosen row is refreshed before the
        // list takes over.
        if (state == Step.BuySellListItem) cancel?.Invoke();
        base.ChangeControllerState(state);
    }

    /// <summary>
    /// Buying is tested for one piece, because the quantity is only chosen in the next step;
    /// Shop.OnBuy is given the final number.
    /// </summary>
    public override void OnDecision(ShopItemSlotData row) =>
        Decide(Shop.GetShopMode() == (int)ShopController.ShopMode.BUY ? Shop.CanBuy(1) : Shop.CanSell(), Step.BuySellSelect);

    public override void OnButton() => selectState.OnSelect();

    public void OnBuy()
    {
        // A refused purchase stays at this step, with the quantity left as it was.
        if (Shop.OnBuy(uiCounter.Value)) EndTrade();
    }

    public void CheckSellDialog()
    {
        // The cast comes before the multiplication, so the product is reckoned in 64 bits and
        // cannot wrap around as an int. Without a player the sum is null, the comparison below is
        // false, and the plain confirmation is chosen. A sum of exactly WUZ_MAX is still within
        // the limit.
        var money = Player?.GetWuz() + (long)Shop.GetSellWuz() * uiCounter.Value;
        DialogType = money > OrvelConstValue.WUZ_MAX ? ShopDialogType.OverMax : ShopDialogType.SellConfilm;
        // Comes after DialogType is set, so that the dialog step finds the kind that belongs to
        // this sale.
        ChangeControllerState(Step.SellDialog);
    }

    /// <summary>The dialog has gone by now, so a sale that is refused leads back to the list too.</summary>
    public void OnSell()
    {
        Shop.OnSell(uiCounter.Value);
        EndTrade();
    }

    /// <summary>Changes the quantity, if the arrow of that direction is enabled.</summary>
    public void PushCounter(int add)
    {
        // The sign picks the arrow to ask: -1 needs the left one enabled, 1 the right one.
        if (add < 0 ? uiCounter.IsLeft : uiCounter.IsRight) uiCounter.OnPush(add);
    }

    public override void UpdateDisplay(int item_id)
    {
        if (item_id == ShopController.NO_ITEM_NO)
        {
            Disable();
            return;
        }
        // The quantity of the item shown before must not carry over. It is reset ahead of the base
        // call and of checkStack at the end, so both work with 1.
        uiCounter.SetValue(1);
        base.UpdateDisplay(item_id);
        var help = OrvelEngine.Instance?.GetHelpText(OrvelEngine.HelpType.Shop, Shop.ItemNumber) ?? "";
        description.LineSpacing = DescriptionLineSpacing;
        // Drops one leading line break at most; a second one would stay as an empty line.
        description.Text = help.StartsWith('\n') ? help[1..] : help;
        uiCounter.checkStack?.Invoke(uiCounter);
    }

    public void UpdateBuyButton()
    {
        // The order decides which reason is shown: someone who lacks the money and also has a full
        // stack sees BuyNoMoney. The stack is full from ITEM_STACK_MAX on, so one piece less still
        // allows buying.
        if (Shop.GetSelectedItemData() is not { } row) Disable();
        else if (Player?.GetWuz() < Shop.GetBuyWuz()) uIShopButton.SetState(UIShopButton.State.BuyNoMoney);
        else uIShopButton.SetState(row.Count < OrvelConstValue.ITEM_STACK_MAX ? UIShopButton.State.Buy : UIShopButton.State.BuyOver);
    }

    public void UpdateSellButton()
    {
        if (Shop.GetSelectedItemData() is not { } row) Disable();
        else uIShopButton.SetState(row.CanSelect ? UIShopButton.State.Sell : UIShopButton.State.SellDoNot);
    }

    /// <summary>
    /// Gets the price of one piece and works out the total from the current quantity: 120 with a
    /// quantity of 3 shows 360. It has to run again whenever the quantity changes. A price of 0
    /// swaps the offer for the notice.
    /// </summary>
    public void UpdateCounter(int price)
    {
        ShowOffer(price != 0);
        this.price.SetCharNonAlloc(price);
        totalPrice.SetCharNonAlloc(uiCounter.Value * price);
    }

    public void UpdateCounterArrow(bool is_left, bool is_right)
    {
        uiCounter.SetLeftActive(is_left);
        uiCounter.SetRightActive(is_right);
    }

    public override void Disable()
    {
        base.Disable();
        price.Text = totalPrice.Text = description.Text = "";
        uiCounter.DeleteText();
        uIShopButton.SetState(disabledButton);
        // Brings the empty offer back, in case the item before had no price and its notice is
        // still showing.
        ShowOffer(true);
    }

    /// <summary>
    /// Select and any unlisted value share the last arm. Without a cursor nothing happens.
    /// </summary>
    public void SetCursor(CursorPoint.Type type) => Shop.Cursor?.MoveTo(type switch
    {
        CursorPoint.Type.Left => cursorPoint.leftArrow,
        CursorPoint.Type.Right => cursorPoint.rightArrow,
        CursorPoint.Type.Value => cursorPoint.value,
        _ => cursorPoint.select,
    });

    void EndTrade()
    {
        // The money is refreshed before the step changes, because that change runs the cancel
        // callback, which shows the row anew.
        UpdateHoldingMoney();
        ChangeControllerState(Step.BuySellListItem);
    }

    /// <summary>
    /// Sets both objects together, so that one of them is active and the other is not.
    /// </summary>
    void ShowOffer(bool hasPrice)
    {
        offer.Active = hasPrice;
        cannotSell.Active = !hasPrice;
    }

    /// <summary>The controls on which the cursor can stand.</summary>
    public sealed class CursorPoint
    {
        [Setting] public UiRect leftArrow = null!;
        [Setting] public UiRect rightArrow = null!;
        [Setting] public UiRect value = null!;
        [Setting] public UiRect select = null!;

        public enum Type
        {
            Left,
            Right,
            Value,
            Select,
        }
    }
}
