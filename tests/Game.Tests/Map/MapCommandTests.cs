/*
 * Sends the core's map commands through MapManagerProxy and reads the outcome from the scene's
 * objects, lights and materials. A test adds its objects first and then calls StartMap, because
 * that is when the map system collects them. Most commands show their effect only after a frame,
 * so Frames stands between command and check. The door tests use the clip from Lifting, which
 * rises 30 units in 30 frames: the door's height is the clip frame it shows.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Map;

namespace Velmor.Game.Tests.Map;

public unsafe class MapCommandTests : MapRun
{
    [Fact]
    public void Without_a_map_questions_get_their_defaults_and_commands_do_nothing()
    {
        var ambient = DrawingSystem.Of(World).Surroundings.Ambient;
        MapManagerProxy.SetIdGrpMask(1, 1);
        MapManagerProxy.DispBgModel(1, 0, 1);
        MapManagerProxy.SetAmbientLight(0, 1, 2, 3);
        Play(0, 30);
        var bit = new GetIdGrpBitParam { grp = 1 };
        Assert.Equal(0, MapManagerProxy.GetIdGrpBit((nint)(&bit)));
        Assert.Equal((0, -1), (MapManagerProxy.GetIdGrpMask(1), MapManagerProxy.GetMapObjEffectIdx(1)));
        Assert.Equal(Matrix4x4.Identity, Call(MapManagerProxy.GetMapObjWMtx, new GetMapObjWMtxParam()).matrix);
        Assert.Equal(ambient, DrawingSystem.Of(World).Surroundings.Ambient);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void An_effect_finds_its_object_whose_matrix_is_a_mirrored_rotation()
    {
        // Both objects carry effect 9 and the first must win; the other one stands at the origin
        // and would give no translation.
        AddObject<MOMapObject>(new() { Index = 3, EffId = 9 }, new(1, 2, 3)).Transform.EulerAngles = new(0, 90, 0);
        AddObject<MOMapObject>(new() { Index = 4, EffId = 9 });
        StartMap();
        var m = Call(MapManagerProxy.GetMapObjWMtx, new GetMapObjWMtxParam { id = MapManagerProxy.GetMapObjEffectIdx(9) }).matrix;
        // The translation is in the fourth column with x mirrored, and the third column is the
        // forward axis, +X after the quarter turn and mirrored to -X. The determinant of 1 shows
        // that the axes are still a rotation; mirroring one side alone would make it -1.
        AssertNear(new(-1, 2, 3), new(m.M14, m.M24, m.M34));
        AssertNear(-Vector3.UnitX, new(m.M13, m.M23, m.M33));
        Assert.Equal(1, m.GetDeterminant(), 3);
    }

    [Fact]
    public void A_door_opens_closes_backwards_and_takes_the_same_command_again_only_after_its_end()
    {
        var door = AddDoor();
        Play(0, 30);
        // The first frame after a command shows the start frame itself, so 11 frames lead to
        // height 10.
        Frames(11);
        // A repeat while the clip runs must not restart it: ten frames later the door is at 20,
        // where a restart would show 9.
        Play(0, 30);
        Frames(10);
        Assert.Equal(20, door.Position.Y, 2);
        Frames(15);
        Assert.Equal(30, door.Position.Y, 2);
        Play(0, 30);
        Frames(6);
        Assert.Equal(5, door.Position.Y, 2);
        Play(30, 10);
        Frames(6);
        Assert.Equal(25, door.Position.Y, 2);
        Frames(30);
        Assert.Equal(10, door.Position.Y, 2);
    }

    /// <summary>
    /// 32 is held at the last frame, 30, while 40 and 50 wrap by 31 to 9 and 19. The loop from 0 to
    /// 8 repeats every 8 frames, so 20 frames on it shows 20 - 16 = 4.
    /// </summary>
    [Theory]
    [InlineData(32, 32, 0, 30, 30)] // a second has 31 frames; one more is forgiven
    [InlineData(40, 50, 0, 9, 19)]
    [InlineData(0, 10, 2, 0, 10)] // only 1 means looping
    [InlineData(0, 8, 1, 0, 4)]
    public void Frames_are_fitted_to_the_clip(int start, int end, int loopMode, float first, float after20)
    {
        var door = AddDoor();
        Play(start, end, loopMode);
        Frames(1);
        Assert.Equal(first, door.Position.Y, 2);
        Frames(20);
        Assert.Equal(after20, door.Position.Y, 2);
    }

    /// <summary>
    /// A step of 0.5 lasts 15 frames, so frame 37 falls in picture 2. An end of 300 stops at the
    /// last picture instead of wrapping, and an end of 20 stops in picture 1. The loop from 15 to
    /// 45 has come round to about 20 after 35 frames, which is picture 1 again.
    /// </summary>
    [Theory, InlineData(0, 60, 0, 37, 2), InlineData(0, 300, 0, 150, 3), InlineData(0, 20, 0, 60, 1), InlineData(15, 45, 1, 35, 1)]
    public void Water_shows_a_picture_for_each_step(int start, int end, int loops, int frames, int picture)
    {
        Texture[] pictures = [.. Enumerable.Range(0, 4).Select(_ => new Picture(1, 1))];
        var water = AddObject<MOTextureAnimation>(new() { TexAnimId = 2 });
        // Kept to prove that the animation writes to a material of its own; other objects may draw
        // with this one.
        var shared = water.Renderer!.Materials[0]!;
        water.AnimationData = new() { step = 0.5f, SpriteAnimParams = new() { Textures = pictures } };
        StartMap();
        MapManagerProxy.SetMapTexAnim(2, start, end, loops);
        Frames(frames);
        Assert.Same(pictures[picture], water.Renderer.Materials[0]!.GetTexture(ShaderPropertyToID.MainTex));
        Assert.Null(shared.GetTexture(ShaderPropertyToID.MainTex));
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void A_hidden_object_vanishes_on_demand_with_its_children(int recursive, bool childShows)
    {
        var parent = AddObject<MOAutoRotate>(new() { Id = 1 });
        var child = AddObject<MOMapObject>(new(), parent: parent.Owner);
        StartMap();
        MapManagerProxy.DispBgModel(1, 0, recursive);
        Frames(1);
        Assert.Equal((false, childShows), (parent.Renderer!.Enabled, child.Renderer!.Enabled));
        MapManagerProxy.DispBgModel(1, 1, recursive);
        Frames(1);
        Assert.True(parent.Renderer.Enabled && child.Renderer.Enabled);
    }

    [Fact]
    public void The_draw_range_counts_from_the_camera_for_the_objects_that_it_names()
    {
        // Far from the origin, so that a range measured from there would hide the object at 5090
        // too. From the camera it is 90 away and the others 110; of those, only the plain object
        // without UseOctree obeys the range.
        Camera.Transform.Position = new(0, 0, 5000);
        MOMapObject[] objects =
        [
            AddObject<MOMapObject>(new(), new(0, 0, 5090)), AddObject<MOMapObject>(new(), new(0, 0, 5110)),
            AddObject<MOMapObject>(new() { UseOctree = true }, new(0, 0, 5110)), AddObject<MOAutoRotate>(new(), new(0, 0, 5110)),
        ];
        StartMap();
        MapManagerProxy.SetDrawRange(0, 100);
        Frames(1);
        Assert.Equal([true, false, true, true], objects.Select(o => o.Renderer!.Enabled));
    }

    [Fact]
    public void Sails_stand_still_in_a_pause_and_an_upright_billboard_never_tilts()
    {
        Camera.Transform.Position = new(10, 50, 0);
        var sails = AddObject<MOAutoRotate>(new());
        var board = AddObject<MOBillboard>(new());
        (sails.AngleRotSpeedEuler, board.IsYAxisFreez) = (new(0, 0, 3), true);
        StartMap();
        Frames(4);
        World.Clock.Scale = 0;
        Frames(5);
        // Three degrees for each of five frames, one of them run by StartMap; the five paused
        // frames add nothing. The billboard turns towards the camera's x and ignores its height of
        // 50.
        Assert.Equal(15, sails.Transform.EulerAngles.Z, 2);
        AssertNear(Vector3.UnitX, board.Transform.Forward);
    }

    [Fact]
    public void Each_kind_of_light_takes_the_cores_values_in_its_own_way()
    {
        var key = Root.AddChild("Key Light").Add<Light>();
        var spot = AddObject<MOLight>(new() { Id = 4 }).Owner.Add<Light>();
        StartMap();
        // Each channel keeps only its low byte: 300 becomes 300 - 256 = 44. The next call, with
        // index 1, must change nothing.
        MapManagerProxy.SetAmbientLight(0, 100, 300, 200);
        MapManagerProxy.SetAmbientLight(1, 9, 9, 9);
        Call(MapManagerProxy.SetDiffuseLight, new DiffuseParam { r = 10, g = 20, b = 30 });
        Call(MapManagerProxy.SetDiffuseLight, new DiffuseParam { index = 1, r = 99 });
        // An all-black colour is passed over, so the key light keeps 10, 20, 30.
        Call(MapManagerProxy.SetDiffuseLight, new DiffuseParam());
        // Spot colours are doubled and capped: 10 becomes 20, and 200 becomes 255 instead of 400.
        // dir is taken as angles in degrees. The black record of type 2 that follows must not
        // reach the light.
        Call(MapManagerProxy.SetSpotLight, new SpotLightParam { index = 4, r = 10, g = 200, dir = new(40, 0, 0) });
        Call(MapManagerProxy.SetSpotLight, new SpotLightParam { type = 2, index = 4 });
        Assert.Equal(new Color32(100, 44, 200), (Color32)DrawingSystem.Of(World).Surroundings.Ambient);
        Assert.Equal(new Color32(10, 20, 30), (Color32)key.Color);
        Assert.Equal(new Color32(20, 255, 0), (Color32)spot.Color);
        Assert.Equal(40, spot.Transform.EulerAngles.X, 2);
    }

    [Fact]
    public void A_wall_fades_by_alpha_128_and_is_solid_by_any_other()
    {
        var wall = AddObject<MOCameraSemiTrans>(new() { MeshId = 6 });
        StartMap();
        Call(MapManagerProxy.SetMeshCameraSemiTransRange, new SetMeshCameraSemiTransRangeParam { mesh_id = 6, rangeSta = 100 });
        Assert.Equal((53, 0.8f), Values());
        // No frame runs before the check, so becoming solid has to happen within the call.
        Fade(0, 30);
        Assert.Equal((-1, 1), Values());

        // Set by hand to give the fade some way to go, which makes its halfway value differ from
        // its end.
        wall.TransCurrent = 0.5f;
        Fade(128, 30);
        Frames(15);
        Assert.Equal((53, 0.6f), Values());
        Frames(15);
        Assert.Equal((53, 0.8f), Values());

        wall.TransCurrent = 0.5f;
        World.Clock.Scale = 0;
        // A time of 0 reaches the end within one frame, even though the clock stands still.
        Fade(128, 0);
        Frames(1);
        Assert.Equal((53, 0.8f), Values());

        void Fade(int alpha, int time) => Call(MapManagerProxy.SetMeshCameraSemiTransAlpha,
            new SetMeshCameraSemiTransAlphaParam { mesh_id = 6, tgtAlpha = alpha, time = time });

        (float, float) Values() => (Value(ShaderPropertyToID.RangeSta), Value(ShaderPropertyToID.PowTrans));

        float Value(int property) => MathF.Round(wall.Renderer!.Materials[0]!.GetFloat(property), 3);
    }

    [Fact]
    public void Corner_colours_stay_on_only_for_materials_that_ask_for_them()
    {
        MOMapObject[] objects = [AddObject<MOMapObject>(new()), AddObject<MOMapObject>(new()), AddObject<MOCameraSemiTrans>(new())];
        // The name has to be set before StartMap, which is when the materials get their keyword.
        objects[1].Renderer!.Materials[0]!.Name = "rock_rvc";
        Root.Add<LightmapChanger>();
        StartMap();
        Assert.Equal([true, false, true], objects.Select(o => o.Renderer!.Materials[0]!.Keywords.Contains("DISABLEVERTEXCOLOR_ON")));
    }

    [Theory]
    [InlineData("stg034map000", "kai_bla_4", "hiru")]
    [InlineData("stg034map000", "kai_bla_1", "asa")]
    [InlineData("stg034map002", "kai_thi_0", "kieru")]
    [InlineData("stg034map002", "kai_thi_1", null)]
    public void A_memory_hides_what_is_not_its_own_once_the_map_is_there(string map, string script, string? hidden)
    {
        Controller.Add<MapNodeAttributesController>().CheckAttributes(map, script);
        // The named objects do not exist yet; the request has to survive these frames and act once
        // they appear.
        Frames(3);
        foreach (var name in (string[])["hiru", "asa", "kieru"]) Root.AddChild(name);
        Frames(3);
        // SingleOrDefault throws when more than one child is hidden, so each case also proves that
        // the others stay visible.
        Assert.Equal(hidden, Root.Children.SingleOrDefault(o => !o.Active)?.Name);
    }

    [Fact]
    public void Two_objects_take_turns_as_a_model_enters_and_leaves_their_area()
    {
        var holder = Controller.AddChild("Holder").Add<ObjectHolder>().Owner;
        var switcher = Root.Add<ObjSwitcherByAreaPos>();
        var (inside, outside) = (switcher.objIn, switcher.objOut) = (Root.AddChild("in"), Root.AddChild("out"));
        var model = holder.AddChild("f002b");
        // It stands inside the area from the start and its name begins like the model's, yet it
        // must not count as the model.
        holder.AddChild("f002b_Simulator").Transform.Position = new(0, -850, 0);
        Frames(4);
        Assert.Equal((false, true), (inside.Active, outside.Active));
        model.Transform.Position = new(0, -850, 0);
        Frames(4);
        Assert.Equal((true, false), (inside.Active, outside.Active));
    }

    [Fact]
    public void A_running_map_allocates_nothing()
    {
        AddPlane(Vector3.Zero, Vector3.UnitY, group: 1);
        AddObject<MOAutoRotate>(new() { Index = 0 });
        AddDoor();
        var simulator = World.AddObject("Simulator").Add<MoveSimulator>();
        MapManagerProxy.SetDrawRange(0, 100);
        Play(0, 8, loopMode: 1);
        // The first round lets caches and buffers fill up, so that the second measures only what a
        // running map needs.
        for (var frame = 0; frame < 20; frame++) Step();
        // Nor may anything be made anew after a collection.
        GC.Collect();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 20; frame++) Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Step()
        {
            var move = new MoveSimulateParam { velocity = new(1, -1, 0), radius = 4, bgMask = 1 };
            simulator.Simulate(ref move);
            Call(MapHitProxy.CheckHitCylinderPosition, new CylinderHitInfo { direction = Vector3.One, safeMode = 1, mask = 2 });
            // The radius matters: a slide with radius 0 adds a complaint.
            Call(MapHitProxy.HitCylinderSlide, new HitCylinderSlideParam { vec = Vector3.One, radius = 2, hitMask = 1, ignore = 1 });
            Call(MapManagerProxy.GetMapObjWMtx, new GetMapObjWMtxParam());
            Call(CameraProxy.SetCameraParam, new CameraParam());
            Frames(1);
        }
    }

    /// <summary>
    /// Starts the map as well, so whatever else a test needs from it has to be added before.
    /// </summary>
    Transform AddDoor()
    {
        var door = AddObject<MOAnimation>(new() { Id = 1 });
        door.Clip = Lifting();
        StartMap();
        return door.Transform;
    }

    static void Play(int start, int end, int loopMode = 0) =>
        Call(MapManagerProxy.PlayBgModel, new PlayBgModeParam { id = 1, startFrame = start, endFrame = end, loopMode = loopMode });
}
