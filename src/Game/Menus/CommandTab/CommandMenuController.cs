using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The pause menu's tab in which the command slots are filled, by keys or pad.</summary>
// WAITS: CommandMenuController
public sealed class CommandMenuController : Component
{
    // WAITS: CommandMenuController.SelectingFusion
    public bool SelectingFusion => false;

    // WAITS: CommandMenuController.IsUniteActionWindowActive
    public bool IsUniteActionWindowActive() => false;

    // WAITS: CommandMenuController.InitMenu
    public void InitMenu(bool isActive) { }
}
