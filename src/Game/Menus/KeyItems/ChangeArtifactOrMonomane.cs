using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>Switches the tab of treasures between artifacts and looks.</summary>
// WAITS: ChangeArtifactOrMonomane
public sealed class ChangeArtifactOrMonomane : Component
{
    // WAITS: ChangeArtifactOrMonomane.InitMenu
    public void InitMenu(bool isActive) { }
}
