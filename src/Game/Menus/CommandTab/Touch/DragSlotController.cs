using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The command that is being dragged out of a slot.</summary>
public sealed class DragSlotController : DragGhost<DragSlotController>
{
    const int NoSlot = -1;

    int slotId = NoSlot;

    public int GetSlotId() => slotId;

    public void Show(int slotId, int itemId, Sprite? itemIcon)
    {
        this.slotId = slotId;
        ShowItem(itemId, itemIcon);
    }

    public override void Hide() => Show(NoSlot, CommandArrangement.NoCommand, null);
}
