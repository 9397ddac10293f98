/*
 * Passes on what a message needs from the HUD of a stage: the skip button, the full-screen tap and
 * the parts hidden during a choice. MessageWindow calls OnOpening after it shows a message of the
 * core, and OnClosing whenever it stops a message. Where toggleHUD is null, these calls do
 * nothing.
 */
using Velmor.Game.Hud;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>What messages ask of the HUD of a stage, where there is one.</summary>
static class MessageHud
{
    internal static bool IsHUDEnabled => UIController.toggleHUD is { displayed: true };

    internal static void OnOpening(MessageKind kind)
    {
        if (UIController.toggleHUD is not { } hud) return;
        if (kind.ShowsSkipButton) hud.DisplayMovieSkipButton(true);
        if (kind.HidesSkipButton) hud.DisplayMovieSkipButton(false);
        if (hud.IsZibLetter && kind.EndsZibLetterWait) PlayersUI.Instance?.HideZibLetterWait();
        if (kind.RequiresFullScreenTap) hud.GetTouchActionsController()?.EnterFullScreenMode();
    }

    internal static void OnAsking() => UIController.toggleHUD?.HidePartsOfHUD();

    internal static void OnAnswered() => UIController.toggleHUD?.RedisplayPartsOfHUD();

    internal static void OnClosing(MessageKind kind, bool wasLeftUnanswered)
    {
        if (UIController.toggleHUD is not { } hud) return;
        if (kind.RequiresFullScreenTap) hud.GetTouchActionsController()?.LeaveFullScreenMode();
        // A choice may close before its parts were hidden, so the HUD is asked first.
        if (wasLeftUnanswered && hud.IsHidePartsOfHUD()) hud.RedisplayPartsOfHUD();
    }
}
