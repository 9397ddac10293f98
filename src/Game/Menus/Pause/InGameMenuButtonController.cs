using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>Makes the button on its object press the pad's menu button, by which the core begins and ends its pause.</summary>
public sealed class InGameMenuButtonController : Component
{
    public void OpenCloseMenu() => PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_Y);

    protected override void OnCreated() => Get<Button>()?.Clicked.Add(OpenCloseMenu);
}
