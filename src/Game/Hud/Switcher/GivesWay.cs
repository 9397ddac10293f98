using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>
/// Fades what is below its object while the player listens to a message, whose window would lie across it, and while his member
/// has fallen; or only while the letters are open, whose back button lies across the portraits.
/// </summary>
public sealed class GivesWay : Component
{
    const float FadePerFrame = 0.25f;

    [Setting] bool onlyToLetters;

    CanvasGroup group = null!;

    static bool Listens => OrvelEngine.Instance is { UserControl: false } && MessageFactory.Instance?.Newest is not null;

    static bool Reads => UIController.letterMenu.OrNull() is { Owner.IsActive: true };

    protected override void OnEnabled() => group = Owner.GetOrAdd<CanvasGroup>();

    protected override void OnLateFrame()
    {
        var isAway = onlyToLetters ? Reads : Listens || FallenNotice.IsFallen;
        group.Alpha = Math.Clamp(group.Alpha + (isAway ? -FadePerFrame : FadePerFrame), 0, 1);
    }
}
