/*
 * Binds a reusable view to one row at a time and passes clicks and highlights back to that row.
 * UpdateItem takes the row object, fills in texts, icons and markers, lets CanBeChosen decide
 * whether it is usable, and then draws it selected or not. Interactable and Selected are written
 * into the row itself, so the highlight lasts when another view shows that row. Redraw reads both
 * flags, so they have to be set before it.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>Shows one row of a list of items after another.</summary>
public class ISInventoryItem : ScrollItemBase
{
    /// <summary>By <see cref="TextName"/>.</summary>
    [Setting] protected Label[] texts = [];

    [Setting] protected Image MainFrame = null!;
    [Setting] protected Image icon = null!;
    [Setting] protected Image equippedIcon = null!;
    [Setting] protected Image? quantityBg;

    /// <summary>Marks what comes with extra content.</summary>
    [Setting] protected Image? dlcBg;

    [Setting] protected SceneObject? quantityObject;
    [Setting] protected Button button = null!;
    [Setting] protected SceneObject? cursor;

    /// <summary>Takes the place of the count's background in the storage box.</summary>
    [Setting] protected Sprite? quantityStorageBg;

    /// <summary>Plain and selected.</summary>
    [Setting] protected Sprite[] frameSprites = [];

    [Setting] protected ItemIconSet iconSprites = null!;

    /// <summary>For a list of commands, in which magic stones are told apart.</summary>
    [Setting] CommandIconSet? commandIcons;

    [Setting] Font nameFont = null!;
    [Setting] Font selectedNameFont = null!;

    public enum TextName
    {
        Title,
        Quantity,
    }

    /// <summary>
    /// Starts as an empty row, so that it can be read before the first UpdateItem.
    /// </summary>
    public ISInventoryData data { get; private set; } = new();

    Label Title => texts[(int)TextName.Title];

    Label Quantity => texts[(int)TextName.Quantity];

    public static bool CanBeChosen(ISInventoryData row)
    {
        var id = row.Id;
        // Reserved ids are settled before the item table is asked: -996 and -999 can be chosen,
        // while -995, -997, -998 and any other negative id can't.
        if (id < 0) return id is InventoryList.ENABLED_UNDO or InventoryList.ENABLED_FUSION;
        return row.MenuType switch
        {
            InGameMenu.Letter => ItemCategory.GoesIntoLetter(ItemTable.Row(id).m_cate) && !row.AllEquipped,
            InGameMenu.Storage_Bag => !row.AllEquipped && !MenuData.IsDlc(id) && ItemTable.StoredCount(id) < OrvelConstValue.ITEM_STACK_MAX,
            InGameMenu.Storage_Box =>
                Player.GetReadyPlayer() is { } player && player.CheckEquipPossible(id)
                && player.GetItemNum(id) < OrvelConstValue.ITEM_STACK_MAX,
            // An accessory can be taken off, so its row stays open while it is worn.
            _ => ItemTable.Row(id).m_cate == ItemCategory.ITEM_ACCESSORY || !row.AllEquipped,
        };
    }

    /// <param name="objects">The row, an <see cref="ISInventoryData"/>.</param>
    public override void UpdateItem(params object?[] objects)
    {
        data = (ISInventoryData)objects[0]!;
        Title.SetLiteralText(data.Name);
        // A quantity of 3 shows as x03 and 120 as x120; a negative one hides the count.
        Quantity.Text = $"x{data.Quantity:00}";
        (quantityObject ?? Quantity.Owner).Active = data.Quantity >= 0;
        dlcBg?.Owner.Active = MenuData.IsDlc(data.Id);
        iconSprites.Show(icon, data.Id);
        // Replaces the icon set just before; reserved ids keep that one.
        if (commandIcons is not null && data.Id >= 0) icon.Sprite = commandIcons.OfItem(data.Id);
        equippedIcon.Owner.Active = data.Equipped;
        SetInteractable(CanBeChosen(data), changeBackground: true);
        SetVisible(true);
        // SetSelected also calls OnSelectAction, so drawing a highlighted row again tells its id
        // again.
        if (data.Selected) SetSelected();
        else SetUnselected();
    }

    public override void OnClick()
    {
        // In the item tab even an unusable row answers; elsewhere it beeps and stops here.
        if (!data.Interactable && data.MenuType != InGameMenu.Item)
        {
            AudioManager.Instance?.PlaySE(SE.BEEP);
            return;
        }
        if (data.OnClickAction is not { } action) return;
        var answersWithPlace = data.MenuType is InGameMenu.Item or InGameMenu.Letter;
        if (!answersWithPlace) AudioManager.Instance?.PlaySE(SE.DECISION);
        // Item and letter lists get the row's TargetPos, command and storage lists the item id, so
        // an action must know which of the two it is given.
        if (answersWithPlace) action(data.TargetPos);
        else if (data.MenuType is InGameMenu.Command or InGameMenu.Storage_Bag or InGameMenu.Storage_Box) action(data.Id);
        EnableCursor(false);
    }

    public override int GetID() => data.Id;

    public override void SetSelected()
    {
        if (button.IsRunning) button.Select();
        // Set before Redraw, because EnableFrame picks the frame by it.
        data.Selected = true;
        Redraw();
        SetAsLastSibling();
        EnableCursor(true);
        // A row whose copies are all in use keeps the plain font even while highlighted; the other
        // font belongs to the item tab.
        SetNameFont(selected: !data.AllEquipped);
        data.OnSelectAction?.Invoke(data.Id);
    }

    public override void SetUnselected()
    {
        data.Selected = false;
        Redraw();
        EnableCursor(false);
        SetNameFont(selected: false);
    }

    /// <summary>
    /// Hides by transparency, so the object stays active; without a CanvasGroup nothing happens.
    /// </summary>
    public override void SetVisible(bool enabled) => Get<CanvasGroup>()?.Alpha = enabled ? 1 : 0;

    public virtual void SetFont() => Title.Font = nameFont;

    public virtual void EnableItem(bool enabled)
    {
        ReadOnlySpan<Image?> images = [icon, equippedIcon, dlcBg, quantityBg];
        foreach (var image in images) image?.ShowUsable(enabled);
        foreach (var text in texts) text.ShowUsable(enabled);
    }

    /// <summary>The frame follows the row, whatever is asked.</summary>
    public virtual void EnableFrame(bool enabled)
    {
        MainFrame.ShowUsable(data.Interactable);
        // Frame 1 needs both flags: a highlighted row that can't be used keeps frame 0, in the
        // disabled colour.
        MainFrame.Sprite = frameSprites[data.Selected && data.Interactable ? 1 : 0];
    }

    public void EnableCursor(bool enabled) => cursor?.Active = enabled;

    /// <summary>
    /// Without changeBackground the new value shows at the next Redraw.
    /// </summary>
    public void SetInteractable(bool value, bool changeBackground)
    {
        data.Interactable = value;
        if (changeBackground) Redraw();
    }

    public void SetStorageQuantityIcon()
    {
        if (quantityBg is null || quantityStorageBg is null || quantityBg.Sprite == quantityStorageBg) return;
        quantityBg.Sprite = quantityStorageBg;
        quantityBg.SetNativeSize();
    }

    public string GetText(TextName textName) => texts[(int)textName].Text;

    public bool IsTextVisible(TextName textName) => texts[(int)textName].Owner.IsActive;

    public Color GetFrameColor() => MainFrame.Color;

    public void SetAsLastSibling() => Owner.SiblingIndex = Owner.Parent!.Children.Count - 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Added once for the view, not for each row; OnClick reads data at the moment of the click
        // and so acts on the row shown then.
        button.Clicked.Add(OnClick);
    }

    void Redraw()
    {
        EnableItem(data.Interactable);
        EnableFrame(data.Selected);
    }

    void SetNameFont(bool selected)
    {
        if (selected && data.MenuType == InGameMenu.Item) Title.Font = selectedNameFont;
        else SetFont();
    }
}
