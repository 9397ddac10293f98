using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>What can go into a slot of the pad form, below two rows that empty the slot and combine it.</summary>
public sealed class CommandPicker : ISInventoryController
{
    // A list that opens on a greyed row would answer the next press with a beep. It never moves to "remove" by itself.
    public override void Init()
    {
        base.Init();
        if (Highlighted is not { } row || ISInventoryItem.CanBeChosen(row)) return;
        var usable = dataList.FindIndex(item => item.Id >= 0 && ISInventoryItem.CanBeChosen(item));
        if (usable < 0) return;
        SetSelected(false, selectedGlobalIndex);
        selectedGlobalIndex = usable;
        SetSelected(true, usable);
    }

    protected override IEnumerable<ISInventoryData> LeadingRows() =>
    [
        ReservedRow(canUndo ? ENABLED_UNDO : DISABLED_UNDO, MenuText.Remove),
        ReservedRow(canUnite ? ENABLED_FUSION : DISABLED_FUSION, MenuText.Fuse),
    ];

    // A click beside the list takes the selection away, and with it the confirm button.
    protected override void OnFrame()
    {
        if (Pad is not null && World.Get<UserInterface>().Events.Selected is null) GetInventoryItem(selectedGlobalIndex)?.SetSelected();
        base.OnFrame();
    }

    ISInventoryData ReservedRow(int id, MenuText name) => new()
    {
        Id = id,
        Name = GameTextManager.GetText(name),
        OnClickAction = SetCommand,
        OnSelectAction = TellSelection,
        MenuType = GetMenuType(),
    };
}
