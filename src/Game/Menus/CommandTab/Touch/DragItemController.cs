using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The item that is being dragged out of the strip.</summary>
public sealed class DragItemController : DragGhost<DragItemController>
{
    public void Show(int itemId, Sprite? itemIcon) => ShowItem(itemId, itemIcon);
}
