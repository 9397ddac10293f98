using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Tells as "hud" which of the parts named here the player sees.</summary>
sealed class HudStateSource : IStateSource
{
    static readonly string[] Parts =
    [
        "Portrait0", "Portrait1", "Portrait2", "Portrait3", "MiniMap", "Prompt", "SecondPrompt", "NoticeA", "NoticeB", "Gauge",
        "BossName", "MenuButton", "ZibButton", "ChatButton", "SpecialButton", "SkipButton", "StandBy", "Hint", "Arrow0", "Arrow1",
        "Arrow2", "Arrow3",
    ];

    public void Tell(JsonObject state)
    {
        var objects = new List<UiRect>();
        UIController.toggleHUD?.Owner.Collect(objects);
        var seen = objects.Where(part => Sight.IsVisible(part.Owner)).Select(part => part.Owner.Name).Intersect(Parts).ToList();
        if (UIController.bonusMissionHUD is { IsInView: true }) seen.Add("BonusLine");
        if (UIController.toggleHUD is not null && PadHelpControllerFast.Instance is { isShowFlg: true }) seen.Add("Guide");
        state["hud"] = new JsonArray([.. seen.Select(name => JsonValue.Create(name))]);
    }
}
