/*
 * Decides which buttons suit the highlighted row, and runs the one that is pressed. The list calls
 * CheckOptions when the highlight changes; that offers the buttons, notes which are usable and has
 * the row described. Activate and Inactivate only hand the keys over, while the list's
 * OpenActionMenu and CloseActionMenu also lock and unlock its rows, so open and close through
 * those. A click goes through Act, which checks the button's flag before it calls back into the
 * list.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.ItemCategory;

namespace Velmor.Game.Menus;

/// <summary>The panel beside the list of items: it tells of the highlighted one, and decides what may be done with it.</summary>
public sealed partial class ItemActionMenu2 : Component
{
    /// <summary>
    /// Sized by the last ButtonType, 5 + 1 = 6 flags; a type added after it must take its place
    /// here.
    /// </summary>
    readonly bool[] buttonActiveFlgs = new bool[(int)ButtonType.ADD_LETTER_ITEM + 1];

    /// <summary>By <see cref="ButtonType"/>, like their texts and images.</summary>
    [Setting] Button[] buttons = [];

    [Setting] Label[] buttonTexts = [];
    [Setting] Image[] buttonImages = [];
    [Setting] ButtonGroupController_ItemActionsMenu buttonGroupController = null!;
    [Setting] ISInventoryController_InGameItemMenu inventoryController = null!;

    /// <summary>Shown while the buttons have the keys.</summary>
    [Setting] SceneObject? openMark;

    /// <summary>
    /// Keeps its last value while no player is ready.
    /// </summary>
    CommandType commandType;

    /// <summary>The button that is marked when the panel opens.</summary>
    int firstMarked;

    /// <summary>
    /// The values index the buttons, texts, images and flags, and give the order of the handlers in
    /// OnCreated. NONE is no valid index.
    /// </summary>
    public enum ButtonType
    {
        NONE = -1,
        USE,
        EQUIP,
        DROP,
        CAST_OFF,
        DESTROY,
        ADD_LETTER_ITEM,
    }

    /// <summary>The buttons have the keys.</summary>
    public bool IsOpen => buttonGroupController.Active;

    /// <summary>A member who is getting ready for a room's stage may not change its bag.</summary>
    bool IsGettingReady => commandType == CommandType.COMMAND_JUNBI;

    /// <summary>All weapons, all armour and all accessories count as one category each.</summary>
    public static int GetItemCategory(int id) => ItemTable.Row(id).m_cate switch
    {
        0 => 0,
        < ITEM_SHIELD => ITEM_WEAPON,
        < ITEM_ACCESSORY => ITEM_SHIELD,
        < ITEM_ART_TOP => ITEM_ACCESSORY,
        var category => category,
    };

    public void CheckOptions(ISInventoryData inventoryData, bool inLetterMenu)
    {
        var player = Player.GetReadyPlayer();
        // Read before the buttons are offered, because IsGettingReady depends on it, both there
        // and in ShowReason.
        commandType = player?.CheckCommand(0) ?? commandType;
        var category = GetItemCategory(inventoryData.Id);
        if (inLetterMenu) Offer((ButtonType.ADD_LETTER_ITEM, GoesIntoLetter(category) && HasSpare(inventoryData)));
        else if (category is ITEM_WEAPON or ITEM_SHIELD or ITEM_ACCESSORY) OfferForEquipment(inventoryData, category, player);
        else OfferForGoods(inventoryData, category, player);
        Describe(inventoryData, category);
    }

    /// <summary>
    /// Needs an earlier CheckOptions, which sets the group's buttons and firstMarked.
    /// </summary>
    public void Activate()
    {
        buttonGroupController.Active = true;
        buttonGroupController.ChangeSelection(firstMarked);
        buttonGroupController.GrabFocus();
        openMark?.Active = true;
    }

    /// <summary>
    /// Also called on a closed panel, as by InitMenu. The list stays locked until its own code
    /// unlocks it.
    /// </summary>
    public void Inactivate()
    {
        buttonGroupController.ReleaseFocus();
        buttonGroupController.Active = false;
        openMark?.Active = false;
    }

    /// <summary>
    /// Holds until CheckOptions next offers the destroy button and sets its flag anew.
    /// </summary>
    public void DisableDestroyButton() => ChangeActiveButton(ButtonType.DESTROY, false);

    public bool IsActiveButton(ButtonType buttonType) => buttonActiveFlgs[(int)buttonType];

    /// <summary>
    /// Keeps flag, image and text in step. The button itself is not disabled, so a press still
    /// reaches Act and can be answered with a beep.
    /// </summary>
    public void ChangeActiveButton(ButtonType buttonType, bool isActive)
    {
        buttonActiveFlgs[(int)buttonType] = isActive;
        buttonImages[(int)buttonType].ShowUsable(isActive);
        buttonTexts[(int)buttonType].ShowUsable(isActive);
    }

    public void OnUseItem() => Act(ButtonType.USE, inventoryController.UseItem);

    public void OnDropItem() => Act(ButtonType.DROP, inventoryController.DropItem);

    public void OnEquipItem() => Act(ButtonType.EQUIP, inventoryController.EquipItem);

    public void OnCastOffItem() => Act(ButtonType.CAST_OFF, inventoryController.CastOffItem);

    public void OnDestroyItem() => Act(ButtonType.DESTROY, inventoryController.DestroyItem);

    public void OnAddItem() => Act(ButtonType.ADD_LETTER_ITEM, inventoryController.SetLetterItem);

    /// <summary>
    /// Closes through the list so that its rows are unlocked too. Does nothing once closed, so Act
    /// may call it after an action that has shut the panel.
    /// </summary>
    public void OnCancel()
    {
        if (IsOpen) inventoryController.CloseActionMenu();
    }

    protected override void OnCreated()
    {
        // Zip pairs by position, so this must follow ButtonType (equip before drop), not the order
        // of the methods above. It stops at the shorter side: a button without a partner gets no
        // handler.
        Action[] handlers = [OnUseItem, OnEquipItem, OnDropItem, OnCastOffItem, OnDestroyItem, OnAddItem];
        foreach (var (button, handler) in buttons.Zip(handlers)) button.Clicked.Add(handler);
        buttonGroupController.onCancel.Add(OnCancel);
    }

    // A row that is drawn anew takes the selection, and so does a click beside the buttons.
    protected override void OnLateFrame()
    {
        var group = buttonGroupController;
        // The count check keeps a selection of 2 from reading past a group of two buttons.
        if (IsOpen && group.CanControl() && group.selected < group.buttonList.Count) group.buttonList[group.selected]?.Select();
    }

    static bool IsMaterial(int category) => category is ITEM_ORE or ITEM_MATERIAL or ITEM_RECIPE;

    /// <summary>Food, drink and the like.</summary>
    static bool HasUse(int category) => !IsMaterial(category) && category is not (ITEM_MAGIC_STONE or ITEM_REBIRTH or ITEM_ETC);

    bool HasSpare(ISInventoryData row) => !inventoryController.AreAllEquippedOnSelectedItem(row.TargetPos);

    bool CanDestroy(ISInventoryData row) => !IsGettingReady && !row.AllEquipped && RoomManager.IsSingleMode && !MenuData.IsDlc(row.Id);

    void OfferForEquipment(ISInventoryData row, int category, Player? player)
    {
        var canCastOff = category == ITEM_ACCESSORY && row.Equipped;
        // Without a player the check yields null, which is not false, so equipping stays allowed.
        Offer(
            (ButtonType.EQUIP, player?.CheckEquipPossible(row.Id) != false && !row.Equipped && !row.AllEquipped),
            (ButtonType.CAST_OFF, canCastOff),
            (ButtonType.DESTROY, CanDestroy(row)));
        // A position among the offered buttons, not a ButtonType. A worn accessory can't be
        // equipped again, so the mark starts on cast off. Must follow Offer, which resets it to 0.
        if (canCastOff) firstMarked = 1;
    }

    void OfferForGoods(ISInventoryData row, int category, Player? player)
    {
        var isMaterial = IsMaterial(category);
        // Only single mode asks the engine for room to put the item down; there a missing engine
        // counts as no room.
        var hasRoom = !RoomManager.IsSingleMode || OrvelEngine.Instance?.CanPlayerPutItem() == true;
        Offer(
            (ButtonType.USE, !IsGettingReady && HasUse(category) && HasSpare(row)),
            (ButtonType.DROP, !IsGettingReady && !isMaterial && !row.AllEquipped && player?.IsCarryingItem() != true && hasRoom),
            (ButtonType.DESTROY, category != ITEM_MAGIC_STONE && CanDestroy(row)));
    }

    /// <summary>Shows these buttons and no others.</summary>
    void Offer(params (ButtonType Type, bool IsUsable)[] options)
    {
        // Keeps the order of the options, which is the order the group steps through.
        var shown = Array.ConvertAll(options, option => buttons[(int)option.Type]);
        foreach (var button in buttons) button.Owner.Active = shown.Contains(button);
        foreach (var (type, isUsable) in options) ChangeActiveButton(type, isUsable);
        buttonGroupController.SetButtons(shown, 0, 0);
        firstMarked = 0;
    }

    void Act(ButtonType type, Action action)
    {
        // The pointer needn't click the row first: the panel shows it already.
        if (!IsOpen && World.Get<InputState>().LastDevice == InputDevice.Pointer) inventoryController.OpenActionMenu();
        // Still closed when a press came from another device than the pointer, or when the list
        // refused to open, as it does without a highlighted row.
        if (!IsOpen) return;
        if (!IsActiveButton(type))
        {
            // The panel stays open, so another button can be chosen.
            AudioManager.Instance?.PlaySE(SE.BEEP);
            return;
        }
        action();
        // Things are often destroyed one after another.
        if (type != ButtonType.DESTROY) OnCancel();
    }
}
