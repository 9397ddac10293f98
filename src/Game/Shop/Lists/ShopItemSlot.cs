/*
 * Draws one row of shop data and keeps it as ItemData, which the slot's looks and the list's
 * handlers read later. DisplayUpdate always leaves the slot unlit, so SetSelectedColor has to come
 * after it. The cursor is separate: it stays as SetCursor last left it, whatever row is drawn.
 */
using Velmor.Engine;
using Velmor.Game.Menus;
using Velmor.Game.Text;

namespace Velmor.Game.Shop;

/// <summary>Draws a row of a counter's list, in either form.</summary>
public abstract class ShopItemSlot : UiComponent
{
    /// <summary>Its object holds all that is seen, and hides while there is no row.</summary>
    [Setting] Button button = null!;

    [Setting] Image backgroundImage = null!;
    [Setting] Image itemIcon = null!;
    [Setting] Label itemText = null!;
    [Setting] Label countText = null!;
    [Setting] SceneObject animatedCursor = null!;
    [Setting] Sprite activeItemImage = null!;
    [Setting] Sprite inactiveItemImage = null!;
    [Setting] Font nameFont = null!;
    [Setting] Font selectedNameFont = null!;

    public ShopItemSlotData? ItemData { get; private set; }

    public Signal Clicked => button.Clicked;

    /// <summary>
    /// False without a row too, since the pattern does not match null.
    /// </summary>
    bool IsUsable => ItemData is { IsEnabled: true, CanSelect: true };

    public bool GetActive() => button.Owner.Active;

    public void DisplayUpdate(ShopItemSlotData? data)
    {
        ItemData = data;
        // Set before the early return, so that null hides the slot; its old texts stay but are not
        // seen. An empty name hides it as well.
        button.Owner.Active = data is { ItemName.Length: > 0 };
        if (data is null) return;
        itemText.SetLiteralText(data.ItemName);
        // At least two digits: 3 becomes 03, while 100 stays as it is.
        countText.Text = $"{data.Count:00}";
        itemIcon.Sprite = data.Sprite;
        itemIcon.Enabled = data.Sprite is not null;
        backgroundImage.ShowUsable(IsUsable);
        itemIcon.ShowUsable(IsUsable);
        itemText.ShowUsable(IsUsable);
        countText.ShowUsable(IsUsable);
        SetSelectedColor(false);
    }

    public void SetSelectedColor(bool isSelected)
    {
        // A row that is not usable keeps the plain look even when chosen; only the cursor marks
        // it.
        var isLit = isSelected && IsUsable;
        backgroundImage.Sprite = isLit ? activeItemImage : inactiveItemImage;
        itemText.Font = isLit ? selectedNameFont : nameFont;
    }

    public void SetCursor(bool visible) => animatedCursor.Active = visible;
}
