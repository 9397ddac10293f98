using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

/// <summary>
/// The command tab for keys and pad: a column of slots, and a list from which one of them is filled. The arrangement lives in
/// the core alone; after each change it is read back and drawn anew.
/// </summary>
public sealed partial class CommandMenuController : FocusObject
{
    readonly CommandArrangement slots = new();

    [Setting] SceneObject inventoryWindow = null!;
    [Setting] ISInventoryController inventoryController = null!;
    [Setting] HelpTextBuilder helpTextBuilder = null!;

    /// <summary>The back key of mouse and finger, while an item or a side is being chosen.</summary>
    [Setting] Button cancelButton = null!;

    /// <summary>The slot for which the list is open.</summary>
    int? slotBeingFilled;

    public CommandMenuController() => Rules = new CombinationRules(slots, keepsExceptionalWeapons: true);

    public CombinationRules Rules { get; }

    /// <summary>False while the pause menu's header has the input.</summary>
    public bool IsActive { get; private set; } = true;

    public void InitMenu(bool isActive) => IsActive = isActive;

    /// <summary>A slot was pressed. While a side is being chosen, that chooses it.</summary>
    public void OpenInventoryWindow(int pos)
    {
        if (!CanControl()) return;
        cursorSlot = pos;
        if (choice is { } sides)
        {
            UniteCommand(pos == sides.Start ? sides.Start : sides.Start + 1, pos == sides.Start ? sides.Backward : sides.Forward);
            return;
        }
        CloseUniteActionWindow();
        slotBeingFilled = pos;
        UpdateUI();
        inventoryController.SetTargetPos(pos);
        inventoryController.SetCanUnite(Rules.GetUniteData(pos, CombinationRules.Pair) is not null);
        inventoryController.SetCanUndo(!slots.IsCommandEmpty(pos));
        inventoryWindow.Active = true;
        inventoryController.GrabFocus();
        inventoryController.Unlock();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
    }

    public void CloseInventoryWindow(int pos)
    {
        HideInventoryWindow();
        UpdateUI(cursorTo: pos);
        ShowMenuHelp();
    }

    /// <summary>The list's answer. A command that matches a neighbour is joined with it at once.</summary>
    public void SetCommandList(int selectedPos, int id)
    {
        if (id != InventoryList.ENABLED_FUSION)
            OrvelEngine.Instance?.SetCommand(selectedPos, id == InventoryList.ENABLED_UNDO ? NoCommand : id);
        CloseInventoryWindow(selectedPos);
        if (Rules.GetUniteData(selectedPos, CombinationRules.Pair) is { } found) UniteOrAsk(found);
    }

    public void UpdateItemInfoText(int itemId)
    {
        if (itemId == InventoryList.DISABLED_FUSION)
            helpTextBuilder.Tell(RoomManager.IsSingleMode ? MenuText.Command_NoNeighbour : MenuText.Command_CastTogether);
        else if (itemId < 0) helpTextBuilder.ClearHelpText();
        else helpTextBuilder.UpdateHelpText(itemId);
    }

    protected override void OnCreated()
    {
        inventoryController.SetCallbackAction(SetCommandList);
        inventoryController.SetCancelAction(CloseInventoryWindow);
        inventoryController.SetSelectItemAction(OnItemHighlighted);
        cancelButton.Clicked.Add(GoBack);
    }

    protected override void OnEnabled() => UpdateUI();

    protected override void OnDisabled()
    {
        choice = null;
        HideInventoryWindow();
        CloseUniteActionWindow();
        widgets.RebuildRing();
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        if (IsActive && selectables.Count > 0 && CanControl() && PadController.Instance is { } pad) Navigate(pad);
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    static void ShowMenuHelp()
    {
        if (UIController.inGameMenu is { } parent) parent.ShowMenuHelp(parent.MenuType);
    }

    void Navigate(PadController pad)
    {
        if (pad.IsButtonDown(PAD_BUTTON_A)) Press(cursorSlot);
        else if (SelectingFusion && pad.IsButtonRepeat(PAD_BUTTON_B | PAD_ANDROID_BACK)) GoBack();
        else if (SelectingFusion && pad.IsButtonDown(PAD_BUTTON_DIGIT_LEFT)) Press(selectables[0]);
        else if (SelectingFusion && pad.IsButtonDown(PAD_BUTTON_DIGIT_RIGHT)) Press(selectables[^1]);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_UP)) Step(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DIGIT_DOWN)) Step(1);
    }

    void Press(int slot)
    {
        if (widgets.SpellAt(slot) is { } spell) spell.InvokeButtonClick();
        else commandSlots[slot].InvokeButtonClick();
    }

    void Step(int way)
    {
        if (selectables.Count < 2) return;
        Play(SE.CURSOR);
        Highlight(cursorSlot, false);
        cursorSlot = selectables[(selectables.IndexOf(cursorSlot) + way + selectables.Count) % selectables.Count];
        ShowSelection();
    }

    void GoBack()
    {
        Play(SE.CANCEL);
        if (slotBeingFilled is { } pos) CloseInventoryWindow(pos);
        else AbandonChoice();
    }

    void OnSlotPressed(int pos)
    {
        if (!CanControl()) return;
        Play(SE.DECISION);
        OpenInventoryWindow(pos);
    }

    // The list moves its highlight once more after it has answered.
    void OnItemHighlighted(int itemId)
    {
        if (slotBeingFilled is not null) UpdateItemInfoText(itemId);
    }

    void HideInventoryWindow()
    {
        slotBeingFilled = null;
        inventoryController.ReleaseFocus();
        inventoryWindow.Active = false;
    }
}
