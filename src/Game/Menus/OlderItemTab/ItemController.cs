/*
 * Shows one inventory entry and passes its id on when clicked. Init fills a fresh row and ties the
 * click to the tab's action. The later setters change count, mark and usability, and SetCount also
 * writes to Item, from which the tab reads the count.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>A row of the older item tab.</summary>
public sealed class ItemController : Component
{
    [Setting] public Button button = null!;
    [Setting] public Label itemName = null!;

    /// <summary>Its parent is hidden with it.</summary>
    [Setting] public Label itemCount = null!;

    [Setting] public Image typeIcon = null!;
    [Setting] public SceneObject equippedIcon = null!;
    [Setting] public ItemIconSet iconImages = null!;

    /// <summary>At rest and pressed; then the same for a row that can't be chosen.</summary>
    [Setting] public Sprite[] equipmentButtonBg = [];

    public InGameMenuItem Item { get; private set; } = null!;

    public bool IsEquipped => equippedIcon.Active;

    /// <summary>
    /// Meant for one call per row, since each call adds another click handler.
    /// </summary>
    public void Init(InGameMenuItem item, InGameMenu tab, Action<int>? action)
    {
        Item = item;
        itemName.SetLiteralText(item.name);
        SetCount(item.count);
        iconImages.Show(typeIcon, item.id);
        SetEquipped(false);
        // In the item tab equipment is listed but can't be chosen.
        SetInteractable(tab != InGameMenu.Item || item.type != MenuData.ItemType.Equipment);
        if (tab is InGameMenu.Command or InGameMenu.Item or InGameMenu.Equipment) button.Clicked.Add(() => action?.Invoke(item.id));
    }

    public void SetCount(int count)
    {
        Item.count = count;
        // A count of 1 or less is hidden, which also covers the -1 of rows that stand for no item.
        itemCount.Owner.Parent!.Active = count > 1;
        itemCount.Text = $"ｘ{count:00}";
    }

    public void SetEquipped(bool isEquipped)
    {
        equippedIcon.Active = isEquipped;
        // Marking blocks the row, but taking the mark away doesn't free it. That needs a call of
        // SetInteractable.
        if (isEquipped) SetInteractable(false);
    }

    public void SetInteractable(bool interactable)
    {
        // Picks sprites 0 and 1 for a usable row, 2 and 3 for a blocked one, so the array needs
        // four.
        var first = interactable ? 0 : 2;
        button.Sprites = new ControlSprites { Pressed = equipmentButtonBg[first + 1], Disabled = equipmentButtonBg[first] };
        (button.Target as Image)?.Sprite = equipmentButtonBg[first];
        button.Interactable = interactable;
    }
}
