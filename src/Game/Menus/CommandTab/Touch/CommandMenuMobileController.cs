/*
 * Turns taps and drops into edits of the core's command slots and redraws the tab from the result.
 * An edit goes to OrvelEngine first; UpdateUI then reads the arrangement back, rebuilds the
 * combination widgets if they no longer match, and offers new hints. Those widgets and hints hold
 * callbacks that lead back to DismantleCommand and UniteCommand. The selected slot, the offered
 * item and the drag's pointer are shared by these paths: a tap is ignored during a drag, and the
 * start of a drag drops the offer.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

/// <summary>
/// The command tab for mouse and finger: items are dragged from a strip into the slots, and from slot to slot; two taps do for
/// an empty slot. Nothing is combined before its hint is tapped.
/// </summary>
public sealed class CommandMenuMobileController : Component
{
    const int NoSlot = -1;

    readonly CommandArrangement slots = new();

    /// <summary>The editable ones.</summary>
    [Setting] CommandSlotMobileController[] commandSlots = [];

    [Setting] UniteWidgets widgets = null!;
    [Setting] HelpTextBuilder helpTextBuilder = null!;
    [Setting] ISInventoryControllerCommandMenu isInventoryController = null!;

    int selectSlotNo = NoSlot;

    /// <summary>The item that was chosen before the selected slot was. Another tap on the slot puts it there.</summary>
    int offeredItem = NoCommand;

    /// <summary>
    /// Rules holds this same arrangement object, so each Read changes what it finds without further
    /// notice. With false, every weapon counts as the general weapon ingredient.
    /// </summary>
    public CommandMenuMobileController() => Rules = new CombinationRules(slots, keepsExceptionalWeapons: false);

    public CombinationRules Rules { get; }

    /// <summary>The pointer that owns the tab's one drag.</summary>
    public int DragPointerId { get; set; } = PointerEvent.NoPointer;

    public bool IsDragging => DragPointerId != PointerEvent.NoPointer;

    public UniteData? GetUniteData(int pos, int cnt, bool isDrag) => isDrag ? null : Rules.GetUniteData(pos, cnt);

    /// <summary>False when a drag exists already, or for another button than the left one.</summary>
    public bool TryBeginDrag(PointerEvent e)
    {
        if (IsDragging || e.Button != MouseButton.Left) return false;
        DragPointerId = e.PointerId;
        offeredItem = NoCommand;
        return true;
    }

    public void SelectSlot(int slotId, int itemId)
    {
        if (IsDragging) return;
        if (slotId == selectSlotNo)
        {
            PutOfferedItem();
            return;
        }
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        // The spare item must be fetched before the strip's selection is cleared on the next line,
        // and the slot selected before PutOfferedItem, which writes to selectSlotNo.
        offeredItem = isInventoryController.SpareItem;
        isInventoryController.SelectItem(NoCommand);
        ShowSelection(slotId);
        helpTextBuilder.UpdateHelpText(itemId);
        // The first tap on a command tells of it.
        if (itemId == NoCommand) PutOfferedItem();
    }

    public void ClearAllSelect() => ShowSelection(NoSlot);

    /// <param name="itemId">-1 empties the slot.</param>
    public void SetCommand(int slotId, int itemId)
    {
        if (itemId == 0) return;
        OrvelEngine.Instance?.SetCommand(slotId, itemId);
        UpdateUI();
        if (itemId == NoCommand) helpTextBuilder.ClearHelpText();
        else if (slotId == selectSlotNo) helpTextBuilder.UpdateHelpText(itemId);
    }

    public void UniteCommand(int start, int unitePos)
    {
        if (unitePos == CombinationRules.None) return;
        var recipe = MenuData.s_Unite[unitePos];
        OrvelEngine.Instance?.UniteCommand(start, recipe.cnt, recipe.id);
        UpdateUI();
        helpTextBuilder.UpdateHelpText(recipe.id);
    }

    public void DismantleCommand(int start, int count)
    {
        // One single command within the range stops the whole call. Slots from Count on are not
        // checked: with Count 6, start 4 and count 3, only 4 and 5 are, yet the core still
        // receives 3.
        if (Enumerable.Range(start, count).Any(slot => slot < slots.Count && slots.IsUniteCommandEmpty(slot))) return;
        OrvelEngine.Instance?.DismantleCommand(start, count);
        UpdateUI();
        helpTextBuilder.ClearHelpText();
    }

    /// <summary>The command that is being dragged out of this slot has found another.</summary>
    public void SetSwapSlots(int slotId) => Slot(slotId).SwapSlots = true;

    public void DragEnd() => isInventoryController.UpdateItemList();

    public void UpdateUI()
    {
        if (!slots.Read()) return;
        // This comes before the slots are drawn, because RestoreCombine drops the selection that
        // InitSlot reads. The one list of hints gives both the slot colours and the hint buttons,
        // so the two agree.
        if (!widgets.Match(slots)) RestoreCombine();
        var hints = Rules.SelectHints();
        foreach (var slot in commandSlots) InitSlot(slot, hints);
        widgets.NameSpells();
        widgets.RebuildRing();
        DisplayUniteHints(hints);
    }

    protected override void OnCreated()
    {
        foreach (var slot in commandSlots)
        {
            slot.EnableSlot(false);
            slot.SetCallbackAction(SelectSlot);
            slot.SetDragEndCallback(DragEnd);
        }
    }

    protected override void OnEnabled()
    {
        if (!slots.Read() || UIController.inGameMenu is not { } parent) return;
        helpTextBuilder.UpdateHelpText(NoCommand);
        isInventoryController.ResetScrollVIew();
        isInventoryController.InitScrollView(parent.GetFullInventoryItems());
        UpdateUI();
        // A drag cut short by closing the tab would otherwise leave its pointer set, and taps and
        // new drags would be refused.
        DragPointerId = PointerEvent.NoPointer;
        offeredItem = NoCommand;
        // The selection outlasts a closed tab, but UpdateUI may have just dropped it, so it is
        // tested only now.
        if (selectSlotNo != NoSlot) helpTextBuilder.UpdateHelpText(Slot(selectSlotNo).ItemId);
    }

    protected override void OnDisabled() => widgets.RebuildRing();

    /// <summary>
    /// Slot ids count from the core's first slot, the array from the first editable one: id 2 is
    /// index 0. NoSlot must not get here.
    /// </summary>
    CommandSlotMobileController Slot(int slotId) => commandSlots[slotId - FirstEditable];

    void PutOfferedItem()
    {
        if (offeredItem == NoCommand || Slot(selectSlotNo).IsUnited()) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        SetCommand(selectSlotNo, offeredItem);
        offeredItem = NoCommand;
        DragEnd();
    }

    void ShowSelection(int slotId)
    {
        selectSlotNo = slotId;
        foreach (var slot in commandSlots) slot.SetBackground(slot.CurrentBackground, selected: slot.GetSlotId() == slotId);
    }

    void InitSlot(CommandSlotMobileController slot, List<UniteHint> hints)
    {
        var id = slot.GetSlotId();
        slot.EnableSlot(id < slots.Count);
        slot.UnitedCount = slots.UnitedCount(id);
        if (slots.commandList[id] < 0) slot.SetEmpty();
        else slot.SetSlot(slots.commandList[id]);
        // Sizes 1, 2 and 3 become backgrounds 0, 1 and 2. A single command within an offered
        // triple thus gets 2.
        slot.SetBackground(UniteHint.SizeShown(id, slot.UnitedCount, hints) - 1, selected: id == selectSlotNo);
    }

    void RestoreCombine()
    {
        selectSlotNo = NoSlot;
        widgets.RemoveSpells();
        foreach (var (start, size) in slots.Combinations)
        {
            var spell = widgets.AddSpell(start, size);
            spell.SetPositionMobile(Slot(start), Slot(start + 1), size == CombinationRules.Triple ? Slot(start + 2) : null);
            spell.SetCallbackAction(DismantleCommand);
        }
    }

    void DisplayUniteHints(List<UniteHint> hints)
    {
        widgets.RemoveHints();
        foreach (var offer in hints)
        {
            var hint = widgets.AddHint(offer);
            hint.SetPositionMobile(Slot(offer.Start), Slot(offer.Start + 1), offer.IsTriple);
            hint.SetRotationMobile(offer.Start, offer.IsTriple);
            hint.SetCallbackAction(this, UniteCommand);
        }
    }
}
