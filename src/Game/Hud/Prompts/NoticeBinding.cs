using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Shows the notice of each button while that button has something to tell. The pointer has the prompt instead.</summary>
public sealed class NoticeBinding : Component
{
    [Setting] ToggleButtonNotice actionButtonA = null!;
    [Setting] ToggleButtonNotice actionButtonB = null!;

    bool IsWanted => UIController.toggleHUD is { displayed: true } hud && !hud.IsHidePartsOfHUD() && !OrvelEngine.isPausing
        && World.Get<InputState>().LastDevice != InputDevice.Pointer;

    protected override void OnLateFrame()
    {
        var player = IsWanted ? Player.GetMyPlayer() : null;
        var a = player?.CheckCommand(0) ?? CommandType.COMMAND_NASHI;
        var b = player?.CheckCommand(1) ?? CommandType.COMMAND_NASHI;
        // At a chest and at a teleporter the core fills B only to get a prompt.
        var isFiller = b == a || (a == CommandType.COMMAND_TEREPO && b == CommandType.COMMAND_MOCHIAGERARENAI);
        Show(actionButtonA, a);
        Show(actionButtonB, isFiller ? CommandType.COMMAND_NASHI : b);
    }

    static void Show(ToggleButtonNotice notice, CommandType command)
    {
        if (ToggleButtonNotice.CommandTypeToTextID(command) == HUDText.NONE) notice.HideActionbutton();
        else notice.ShowActionbutton();
    }
}
