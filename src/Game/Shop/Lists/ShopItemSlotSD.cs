/*
 * Turns taps into a choice or a larger quantity. The list prepares a slot with LayoutEnable and
 * InitOnClick when it gets a row, and undoes both with LayoutDisable and ResetOnClick when it is
 * surplus. A tap on an unchosen slot calls the list, which answers through SetActiveItem; that
 * sets IsTaped, so the next tap goes to the counter.
 */
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Shop;

/// <summary>A row of the list for mouse and finger. The first tap chooses it; each further one adds to the quantity.</summary>
public sealed class ShopItemSlotSD : ShopItemSlot
{
    [Setting] LayoutElement layoutElement = null!;
    [Setting] CanvasGroup group = null!;

    Action<ShopItemSlotSD, bool>? onButtonTapEvent;
    ShopController.ShopMode shopMode;
    UICounter? uiCounter;

    public bool IsTaped { get; private set; }

    /// <summary>
    /// Buying needs money for two pieces: at a price of 50, at least 100. Without a player the
    /// comparison with null is false. Other modes refuse.
    /// </summary>
    bool AllowsSecond => ItemData is { } row && shopMode switch
    {
        ShopController.ShopMode.BUY => Player.GetReadyPlayer()?.GetWuz() >= 2 * row.ListPrice,
        ShopController.ShopMode.SELL => row is { ListPrice: >= 1, Count: >= 2 },
        _ => false,
    };

    public void SetActiveItem(bool isActive)
    {
        IsTaped = isActive;
        SetSelectedColor(isActive);
        SetCursor(isActive);
    }

    /// <param name="action">Told the row and whether to play a sound.</param>
    public void InitOnClick(Action<ShopItemSlotSD, bool> action, ShopController.ShopMode shopMode, UICounter? uiCounter)
    {
        onButtonTapEvent = action;
        this.shopMode = shopMode;
        this.uiCounter = uiCounter;
    }

    public void ResetOnClick() => onButtonTapEvent = null;

    public void OnClick()
    {
        if (!IsTaped) onButtonTapEvent?.Invoke(this, true);
        else if (AllowsSecond) uiCounter?.OnClick(1);
    }

    public void LayoutEnable() => TakePart(true);

    public void LayoutDisable() => TakePart(false);

    protected override void OnCreated()
    {
        base.OnCreated();
        Clicked.Add(OnClick);
    }

    void TakePart(bool takesPart)
    {
        // The object stays active and is only made invisible, untouchable and absent from the
        // layout, so it can be reused for a later row.
        layoutElement.IgnoreLayout = !takesPart;
        group.Alpha = takesPart ? 1 : 0;
        group.BlocksTouches = takesPart;
    }
}
