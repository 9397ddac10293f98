/*
 * Checks how the seven groups of the HUD fade and move. A show must do nothing until a game slot
 * is loaded, and a hide that a show overtakes must never report its end.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Tests.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Tests.WorldMap;

public sealed class HudTweenTests : HandsRun
{
    [Fact]
    public void The_parts_come_only_for_a_loaded_game_and_a_hiding_that_is_overtaken_never_ends()
    {
        var app = Controller.Add<ApplicationController>();
        var hud = World.AddObject("Hud").Add<WorldMapUIAnimeController>();
        string[] names = ["top", "bottom", "area", "digits", "pitcher", "mapButton", "menuButton"];
        var groups = names.Select(name => hud.Owner.AddChild(name).Add<CanvasGroup>()).ToList();
        // Fills the controller's fields by name, from topGroup to menuButtonGroup.
        foreach (var group in groups) Set(hud, $"{group.Owner.Name}Group", group);
        var ends = new List<string>();
        Frames(1);

        hud.Show(() => ends.Add("too early"));
        Frames(40);
        Assert.All(groups, group => Assert.Equal(0, group.Alpha));
        Assert.Equal(new Vector3(150, 150, 0), groups[0].Transform.LocalPosition);

        // From here a slot counts as loaded, so showing takes effect.
        app.LoadSlotNo = 0;
        hud.ShowNow(null);
        hud.Hide(() => ends.Add("hidden"));
        Frames(8);
        // The hide is only 8 frames old here, so its callback has to be dropped.
        hud.Show(() => ends.Add("shown"));
        Frames(38);
        Assert.Equal(["shown"], ends);
        Assert.All(groups, group => Assert.Equal((1, Vector3.Zero), (group.Alpha, group.Transform.LocalPosition)));
    }
}
