/*
 * Shows one command on a touch slot and remembers what it shows. SetSlot and SetEmpty both work
 * through SetCommandName, SetIcon and SetBackground and leave the slot unselected; selecting it
 * takes a further call of SetBackground. UnitedCount has to be set before SetSlot, which picks the
 * background by it. A tap hands slotId and ItemId to the callback from SetCallbackAction.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

/// <summary>One slot of the touch form.</summary>
public sealed partial class CommandSlotMobileController : Component
{
    [Setting] int slotId;
    [Setting] Button button = null!;
    [Setting] Image background = null!;
    [Setting] Image icon = null!;
    [Setting] SceneObject selectionTriangle = null!;
    [Setting] Label commandName = null!;

    /// <summary>For one slot, a pair and three.</summary>
    [Setting] Sprite[] backgroundSprites = [];

    [Setting] Sprite[] backgroundSelectedSprites = [];
    [Setting] CommandIconSet iconSprites = null!;

    public int CurrentBackground { get; private set; }

    /// <summary>The size of the combination that the slot belongs to.</summary>
    public int UnitedCount { get; set; } = 1;

    public int ItemId { get; private set; } = NoCommand;

    public bool Selected { get; private set; }

    public bool Unlocked { get; private set; }

    CommandMenuMobileController commandMenuController => field ??= Owner.GetInParents<CommandMenuMobileController>()!;

    public int GetSlotId() => slotId;

    public bool IsUnited() => UnitedCount > 1;

    public void SetSlot(int itemId)
    {
        ItemId = itemId;
        SetCommandName(ItemTable.ShortName(itemId, inLines: true));
        SetIcon(GetIcon(itemId));
        // A single slot gives index 0 and a combination of three index 2, so both sprite arrays
        // need an entry for each size.
        SetBackground(UnitedCount - 1, selected: false);
    }

    public void SetEmpty()
    {
        ItemId = NoCommand;
        SetCommandName("");
        SetIcon(null);
        // UnitedCount keeps its value here; only the background goes back to that of a single
        // slot.
        SetBackground(0, selected: false);
    }

    public void SetCommandName(string text) => commandName.SetLiteralText(text);

    public void SetIcon(Sprite? sprite)
    {
        icon.Sprite = sprite;
        icon.Owner.Active = sprite is not null;
    }

    public Sprite GetIcon(int itemId) => iconSprites.OfItem(itemId);

    public void SetBackground(int background, bool selected)
    {
        (CurrentBackground, Selected) = (background, selected);
        this.background.Sprite = (selected ? backgroundSelectedSprites : backgroundSprites)[background];
        selectionTriangle.Active = selected;
    }

    public void EnableSlot(bool enabled)
    {
        Unlocked = enabled;
        Owner.Active = enabled;
    }

    /// <param name="callback">Told the slot and its command at a tap.</param>
    public void SetCallbackAction(Action<int, int> callback)
    {
        // Clearing first lets a new callback replace the old one. ItemId is read at the tap, so a
        // later SetSlot needs no new callback.
        button.Clicked.Clear();
        button.Clicked.Add(() => callback(slotId, ItemId));
    }

    public void OnClick()
    {
        if (ItemId > 0) button.Clicked.Raise();
    }
}
