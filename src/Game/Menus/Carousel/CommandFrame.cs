using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>A card with a command's name and picture.</summary>
public sealed class CommandFrame : Component
{
    [Setting] SceneObject iconObj = null!;
    [Setting] Label label = null!;

    public void ActivateIcon(bool active) => iconObj.Active = active;

    public void SetLabel(string text) => label.SetLiteralText(text);
}
