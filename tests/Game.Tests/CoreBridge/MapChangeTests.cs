using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class MapChangeTests : JourneyTest
{
    const int WorldMap = 33;

    public MapChangeTests()
    {
        foreach (var map in new[] { "stg005map001", "stg005map002", "stg012map000" }) PackScene(map, map);
        PackScene("stg033map000", "stg033map000", root =>
        {
            AddCollider(root, "Town_12", WorldmapTouchObjectManager.Layer).Owner.Active = false;
            AddCollider(root, "Rock_3", layer: 0);
        });
    }

    [Fact]
    public void Each_change_is_told_to_the_core_before_its_task_ends_and_leaves_only_its_own_scenes()
    {
        (int Stage, int Zone, string[] Scenes)[] journey =
        [
            (WorldMap, 0, ["stg033map000"]),
            (12, 3, ["Game", "stg012map000"]),
            (5, 1, ["Game", "stg005map001"]),
            (5, 2, ["Game", "stg005map002"]),
            (WorldMap, 0, ["stg033map000"]),
            (999, 0, ["stg999map000"]),
        ];
        foreach (var (stage, zone, scenes) in journey)
        {
            Core.Calls.Clear();
            Change(stage, zone);

            var between = scenes[0] == "Game" ? "RequestPreload" : "SetRandSeed";
            Assert.Equal([$"MapChanging({stage}, {zone})", between, $"MapChanged({stage}, {zone}, 1)"], Told);
            Assert.Equal(scenes, SceneNames);
            Assert.Equal(scenes[^1], World.ActiveScene.Name);
            Assert.Equal(stage == 999 ? (-1, -1) : (stage, zone), (Driver.GetNowStageNo(), Driver.GetNowStageZoneNo()));
        }
    }

    [Fact]
    public void From_world_map_to_world_map_leads_through_the_empty_map()
    {
        Change(WorldMap, 0);
        List<string> loaded = [];
        World.SceneLoaded += (scene, _) => loaded.Add(scene.Name);

        Change(WorldMap, 0);
        Assert.Equal(["stg999map000", "stg033map000"], loaded);
    }

    [Theory]
    [InlineData(WorldMap, 0)]
    [InlineData(5, 1)]
    public void A_change_that_another_script_overtakes_is_never_told_as_done(int stage, int zone)
    {
        Ask(FuncLP.ChangeMap, new ChangeMapParam { stage = stage, zone = zone });
        Driver.ChangeScript("village_0", 0, 0);
        Frames(LongEnough);

        Assert.DoesNotContain(Told.SkipWhile(call => !call.StartsWith("ScriptChanging")), call => call.StartsWith("MapChanged"));
        Assert.Contains("ScriptChanged(village_0.cft, 1)", Told);
    }

    [Theory]
    [InlineData(WorldMap)]
    [InlineData(5)]
    public void A_map_that_can_not_be_read_leads_to_the_title(int stage)
    {
        Play("village_0");
        File.Delete(Path.Combine(Bundles.Root, "Desktop", stage == WorldMap ? "stg033map000" : "stg005map001"));
        Ask(FuncLP.ChangeMap, new ChangeMapParam { stage = stage, zone = stage == WorldMap ? 0 : 1 });
        Frames(LongEnough);

        Assert.DoesNotContain(Told, call => call.StartsWith("MapChanged"));
        Assert.Contains("ScriptChanged(qarn_9.cft, 1)", Told);
    }

    [Fact]
    public void A_map_that_was_loaded_ahead_stays_hidden_until_the_core_switches_to_it_and_the_one_before_it_goes_with_the_next_change()
    {
        Change(5, 1);
        Finish(Ask(FuncLP.LoadMapAsync, new LoadMapParam { stage = 5, zone = 2 }));
        Core.Callbacks.Call(FuncVII.SetActiveScene, 5, 7);
        Assert.Equal(["Game", "stg005map001"], Shown());

        Core.Callbacks.Call(FuncVII.SetActiveScene, 5, 2);
        Assert.Equal(["Game", "stg005map002"], Shown());
        Assert.Equal("stg005map002", World.ActiveScene.Name);

        Change(12, 0);
        Assert.Equal(["Game", "stg012map000"], SceneNames);

        string[] Shown() => [.. World.Scenes.Where(scene => scene.Roots[0].Active).Select(scene => scene.Name)];
    }

    [Theory]
    [InlineData(5, 60)]
    [InlineData(WorldMap, 1)]
    public void Only_the_maps_of_stages_have_effects_to_wait_for(int stage, int frames) =>
        Assert.InRange(Finish(Ask(FuncLP.LoadEffectAsync, new LoadEffectParam { stage = stage, zone = 1 })), frames, frames + 1);

    [Fact]
    public void What_lies_on_the_touch_layer_of_the_world_map_is_known_until_the_next_map()
    {
        Change(WorldMap, 0);
        var colliders = new List<Collider>();
        World.ActiveScene.Roots[0].Collect(colliders, includeInactive: true);
        Assert.Equal([12, -1], colliders.Select(Driver.GetTouchObjectId));

        Change(5, 1);
        Assert.Equal(-1, Driver.GetTouchObjectId(colliders[0]));
    }

    [Theory]
    [InlineData("Old_Town_12", 12)]
    [InlineData("Gate_-0", 0)]
    [InlineData("Gate_", -1)]
    [InlineData("Gate_1a", -1)]
    [InlineData("Gate_-3", -1)]
    [InlineData("12", -1)]
    public void The_touch_id_is_the_number_that_ends_the_name(string name, int id)
    {
        var collider = AddCollider(Controller, name, WorldmapTouchObjectManager.Layer);
        OrvelEngine.AddTouchCollider(collider);
        Assert.Equal(id, Driver.GetTouchObjectId(collider));
    }

    static Collider AddCollider(SceneObject parent, string name, int layer)
    {
        var child = parent.AddChild(name);
        child.Layer = layer;
        return child.Add<SphereCollider>();
    }

    void Change(int stage, int zone) =>
        Finish(Ask(FuncLP.ChangeMap, new ChangeMapParam { stage = stage, zone = zone, shouldLoadEffect = 1 }));
}
