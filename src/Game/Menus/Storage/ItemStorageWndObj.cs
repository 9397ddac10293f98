using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>One of the storage's two windows.</summary>
// WAITS: ItemStorageWndObj
public sealed class ItemStorageWndObj : Component
{
    /// <summary>0 for the bag, else the box.</summary>
    // WAITS: ItemStorageWndObj.GetMode
    public int GetMode() => 0;
}
