using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>What can go into a slot of the pad form, below two rows that empty the slot and combine it.</summary>
public sealed class CommandPicker : ISInventoryController
{
    public override void Init()
    {
        base.Init();
        var row = RowToOpenAt();
        if (row < 0 || row == selectedGlobalIndex) return;
        SetSelected(false, selectedGlobalIndex);
        selectedGlobalIndex = row;
        SetSelected(true, row);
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

    // At what the slot holds, so that a press too many changes nothing. An empty slot is rarely filled with a weapon, as that is worn;
    // on a greyed row the next press would only beep.
    int RowToOpenAt()
    {
        var held = targetPos < 0 ? -1 : inUse.Commands[targetPos];
        var row = held < 0 ? -1 : dataList.FindIndex(item => item.Id == held);
        if (row < 0) row = dataList.FindIndex(item => IsUsable(item) && item.Type != MenuData.ItemType.Equipment);
        return row < 0 ? dataList.FindIndex(IsUsable) : row;

        static bool IsUsable(ISInventoryData item) => item.Id >= 0 && ISInventoryItem.CanBeChosen(item);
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
