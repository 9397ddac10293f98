using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

// WAITS: InGameMenuController
/// <summary>The pause menu of a stage.</summary>
public sealed class InGameMenuController : FocusObject
{
    // WAITS: InGameMenuController.IsMenuOpen
    public bool IsMenuOpen() => false;

    // WAITS: InGameMenuController.SetVisibility
    public void SetVisibility(bool visible) { }
}
