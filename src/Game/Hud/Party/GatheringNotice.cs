/*
 * Shows the notice while the score controller waits for others and the bonus menu is closed. Each
 * frame it compares the awaited seats with those remembered in named, and writes the text only
 * when one differs.
 */
using Velmor.Engine;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Tells a member who is through with a stage for whom the result waits.</summary>
public sealed class GatheringNotice : Component
{
    readonly bool[] named = new bool[Seats.Most];

    [Setting] HudPanel panel = null!;
    [Setting] Label text = null!;

    protected override void OnFrame()
    {
        panel.Displayed = MultiScoreController.Instance is { WaitsForOthers: true } && UIController.bonusMenu is not { IsOpen: true };
        // Clearing on hiding makes any awaited seat count as a change at the next showing.
        if (panel.Displayed) NameThem();
        else Array.Clear(named);
    }

    void NameThem()
    {
        var hasChanged = false;
        for (var seat = 0; seat < named.Length; seat++)
        {
            // A seat without a score gives false, like one whose score is fixed.
            var isAwaited = ScoreSynchronizer.Instance?.GetScore(seat) is { IsFixed: false };
            hasChanged |= named[seat] != isAwaited;
            named[seat] = isAwaited;
        }
        if (!hasChanged || PlayersUI.Instance is not { } party) return;
        var names = Enumerable.Range(0, named.Length).Where(seat => named[seat]).Select(party.NameAt).OfType<string>();
        text.Text = GameTextManager.GetText(HUDText.WaitingFor, string.Join(", ", names));
    }
}
