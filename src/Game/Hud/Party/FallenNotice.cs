using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Tells a fallen member of a room that the others can raise him. Commands and the button guide give way to it.</summary>
public sealed class FallenNotice : Component
{
    [Setting] HudPanel panel = null!;

    /// <summary>The own member has fallen, and nothing of his own will raise him.</summary>
    public static bool IsFallen => Player.GetMyPlayer() is { } own && StageManager.IsPlayerDead(own.PlayerId);

    // During a scene nobody can raise him, and the words of those who speak stand there. When nobody stands, all turn back.
    protected override void OnFrame() => panel.Displayed = IsFallen && !StageManager.AreAllDead()
        && OrvelEngine.Instance is { UserControl: true }
        && UIController.toggleHUD is { displayed: true } && UIController.inGameMenu?.IsMenuOpen() != true;
}
