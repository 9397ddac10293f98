using Velmor.Engine;
using Velmor.Game.Menus;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.ISInventoryController_InGameItemMenu;

namespace Velmor.Game.Caravan;

/// <summary>The member's bag, to pick what goes with a reply.</summary>
public sealed class LetterItemWindow : Component
{
    /// <summary>The filters for equipment and for recipes: neither can be sent.</summary>
    static readonly int[] LockedFilters = [(int)CategoryFilter.Equipment, (int)CategoryFilter.Vexshard];

    [Setting] ISInventoryController_InGameItemMenu inventoryController = null!;
    [Setting] ButtonGroupController_ItemMenuHeader filters = null!;
    [Setting] FocusObject listFocus = null!;

    /// <param name="chosen">Told a place in the bag and the item.</param>
    public void Open(Action<int, int> chosen, Action<int> cancelled)
    {
        inventoryController.SetInLetterMenu(true);
        inventoryController.SetCallbackAction(chosen);
        inventoryController.SetCancelAction(cancelled);
        inventoryController.SetCanUnite(false);
        inventoryController.SetCanUndo(false);
        filters.SetDisable(LockedFilters);
        Owner.Active = true;
        listFocus.GrabFocus();
        listFocus.LockUntilEndOfFrame();
    }

    public void Close()
    {
        if (!Owner.Active) return;
        inventoryController.CloseActionMenu();
        listFocus.ReleaseFocus();
        Owner.Active = false;
    }

    // The list has the focus here, so the filters don't hear the pad themselves.
    protected override void OnFrame()
    {
        if (!listFocus.CanControl() || PadController.Instance is not { } pad) return;
        if (pad.IsButtonRepeat(PAD_BUTTON_LEFT | PAD_TRIGGER_L)) StepFilter(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_RIGHT | PAD_TRIGGER_R)) StepFilter(1);
    }

    void StepFilter(int way)
    {
        var count = filters.buttonList.Count;
        var next = filters.selected;
        do next = (next + way + count) % count;
        while (LockedFilters.Contains(next));
        filters.buttonList[next]?.Press();
    }
}
