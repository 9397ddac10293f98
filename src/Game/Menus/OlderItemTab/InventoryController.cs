using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>Fills its object with empty rows, for trying out a layout.</summary>
public sealed class InventoryController : Component
{
    const int Rows = 10;

    [Setting] public ItemBar itemBar = null!;

    protected override void OnStarted()
    {
        for (var row = 0; row < Rows; row++) World.Copy(itemBar.Owner, Owner);
    }
}
