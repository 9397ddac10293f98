using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Menus;
using static Velmor.Game.Hud.MiniMapIcon.IconType;

namespace Velmor.Scenarios;

/// <summary>The real HUD over the real core.</summary>
public sealed class HudTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_minimap_follows_the_member_and_unmasks_a_lure()
    {
        game.Play("start river_0 veteran\nwait 30\nwalk 90 120 200\nwait 5");
        var window = game.Find<MiniMapController>().Owner.Find("Window")!.Transform;
        Assert.Equal(0, Vector3.Distance(Icons(Player_1).Single().Transform.Position, window.Position), 0.5f);
        var lure = Icons(Treasure).Single(icon => icon.Owner.Parent!.Name == "Monster");

        game.Play("walk 116 56 200\nwait 60");
        Assert.Equal(Monster, lure.iconType);

        game.Play("start village_0\nwait 30");
        Assert.Equal((1, 0, 1), (Icons(Player_1).Count, Icons(Monster).Count, Icons(CloakRoom).Count));
        Assert.Equal(2, Icons(Shop).Count);
    }

    [Fact]
    public void An_opened_chest_leaves_the_minimap()
    {
        game.Play("start gob_0 veteran\nwait 30");
        var chests = SeenChests();

        game.Play("walk 2 170 200\npress A\nwait 60");

        Assert.Equal(chests - 1, SeenChests());

        int SeenChests() => Icons(Treasure).Count(icon => icon.Owner.Active);
    }

    [Fact]
    public void A_map_that_was_loaded_ahead_brings_its_own_minimap()
    {
        game.Play("start river_0 veteran\nwait 10");
        var picture = game.Find<MiniMapController>().Owner.Find("Window/Map/Picture")!.Get<Image>()!;
        var bank = picture.Sprite;
        Assert.NotEmpty(Icons(WaterGate));

        game.Do(_ => OrvelEngine.Instance!.LoadMapAsync(23, 1));
        game.Play("wait 30");
        game.Do(_ => OrvelEngine.Instance!.SetActiveScene(23, 1));
        game.Play("wait 1");

        Assert.NotSame(bank, picture.Sprite);
        Assert.Empty(Icons(WaterGate));
    }

    [Fact]
    public void The_bonus_line_slides_down_after_a_rest_and_back_from_where_it_is()
    {
        game.Play("start river_0 veteran\nwait 10\nhold Down 30\nwait 20\npress X");
        var line = game.Find<BonusMissionHUD>().Transform;
        game.Play("wait 10");
        Assert.Equal(0, line.LocalPosition.Y);

        game.Play("wait 27");
        var halfway = line.LocalPosition.Y;
        Assert.InRange(halfway, -50, -42);

        game.Play("press X\nwait 3");
        Assert.InRange(line.LocalPosition.Y - halfway, 6, 14);

        game.Play("wait 60");
        Assert.Equal(-90, line.LocalPosition.Y);
    }

    [Fact]
    public void A_changed_boss_has_its_own_picture_a_second_entry_begins_anew_and_an_unknown_boss_is_passed_over()
    {
        game.Play("start river_m_0 veteran\nuntil awaits=A 300\nread 300\nuntil hud~BossName 30\nwait 80");
        var picture = game.Find<BossName>().Owner.Find("Name")!.Get<Image>()!;
        var changed = picture.Sprite;
        Assert.Equal(1.75f, Icons(Boss).Single().Transform.LocalScale.X);

        game.Do(_ => GameProxy.DisplayBossName(20, 0));
        game.Play("wait 80\nexpect hud~BossName\nuntil hud!~BossName 40");
        Assert.NotSame(changed, picture.Sprite);

        game.Do(_ => GameProxy.DisplayBossName(99, 0));
        game.Play("wait 10\nexpect hud!~BossName");
    }

    [Fact]
    public void A_memory_wears_its_name_towards_the_camera_until_the_script_changes()
    {
        game.Play("start kai_wep_2\nwait 30");
        var label = All<Text3D>().Single(each => each.Owner.IsActive);
        Assert.Equal("Memory of Ina", label.Text);
        Assert.Equal(1, Vector3.Dot(label.Transform.Forward, game.Client.Ask(_ => Current.MainCamera!.Transform.Forward)), 0.001f);

        game.Play("start river_0");
        Assert.All(All<Text3D>(), each => Assert.Equal((false, null), (each.Owner.Active, each.TrackingObject)));
    }

    [Fact]
    public void Whose_picture_is_taken_wears_no_name_meanwhile()
    {
        game.Play("start village_0\nuntil loading=false 300\nwalk -20 70 900\nwait 5\npress A\nwait 25");
        var name = All<Text3D>().Single(each => each.Owner.IsActive).Owner.GetInChildren<Label>()!;
        Assert.Equal(0, name.Color.A);

        game.Play("read 900\nwait 5");
        Assert.NotEqual(0, name.Color.A);
    }

    [Fact]
    public void The_artifact_panel_lists_what_the_last_four_slots_hold()
    {
        game.Play("start river_0 veteran\nwait 10");
        var panel = game.Find<TemporaryArtifactController>();
        int[] slots = [339, 370, 429, -1, 820, 400];

        game.Do(_ => panel.UpdateArtifacts([.. slots.Select(id => new InGameMenuItem(id, 1, $"{id}", default))]));

        var shown = All<TemporaryArtifactItem>().Where(entry => entry.Owner.Active).Select(entry => entry.Owner).ToList();
        Assert.Equal(["429", "820", "400"], shown.Select(entry => entry.GetInChildren<Label>(includeInactive: true)!.Text));
        Assert.Equal(3, shown.Select(entry => entry.Find("Picture")!.Get<Image>()!.Sprite).OfType<Sprite>().Distinct().Count());
    }

    List<MiniMapIcon> Icons(MiniMapIcon.IconType type) => All<MiniMapIcon>().FindAll(icon => icon.iconType == type);

    List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        game.Do(world => world.FindAll(all, includeInactive: true));
        return all;
    }
}
