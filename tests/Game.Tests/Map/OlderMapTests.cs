/*
 * Checks the map's older command interface against a small scene: one drawn door and one floor
 * plane registered with a MapManager. The constructor builds that scene anew for each test case
 * and steps one frame. The tests then send commands through MapManagerProxy or cast down through
 * MapHitProxy, step frames where a result needs time, and read the scene objects back. The last
 * tests need none of this scene and check key frame tracks and the periodic spline by direct
 * calls.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.Game.Tests.Map;

/// <summary>One object with id 1, mesh id 2 and effect id 3, and a floor of group 12.</summary>
public class OlderMapTests : MapRun
{
    readonly SceneObject door;
    readonly MeshCollider floor;

    public OlderMapTests()
    {
        door = AddDrawn();
        floor = AddPlane(Vector3.Zero, Vector3.UnitY, group: 12).Get<MeshCollider>()!;
        var attrib = new ObjectAttrib { linkObj = door, linkData = new() { id = 1, mesh_id = 2, eff_id = 3 } };
        attrib.animPlayer = door.Add<PlayableAnimation>();
        // The clip is set but not started, so that the door's height changes through the play
        // commands of a test and not by itself.
        attrib.animPlayer.playAutomatically = false;
        attrib.animPlayer.SetClip(Lifting());
        var manager = Root.Add<MapManager>();
        manager.objAttribs = [attrib];
        // The same entry stands at index 0 of every array, which is why the lookup of effect id 3
        // is expected to give 0.
        manager.idArray = manager.meshIdArray = manager.effIdArray = [attrib];
        // The array index is the group number: twelve empty places come first, so the floor lands
        // at index 12.
        manager.romColliders = [.. new MapManager.MeshColliderArray?[12], new() { colliders = [floor] }];
        Frames(1);
    }

    /// <summary>
    /// The group is the number after the last '#', so "obj#1#012" gives 12. A name without '#', a
    /// part that is no plain number and 256 all give 0. The floor is still hit in each case.
    /// </summary>
    [Theory, InlineData("obj#1#012", 12), InlineData("obj012", 0), InlineData("obj#12a", 0), InlineData("obj#256", 0)]
    public void A_collider_tells_its_group_by_its_name(string name, int group)
    {
        floor.Owner.Name = name;
        var hit = CastDown(mask: 1);
        Assert.Equal((1, group, group == 0 ? 0 : -1), (hit.isHit, hit.hitId, hit.mask));
    }

    [Fact]
    public void Groups_follow_the_masks()
    {
        MapManagerProxy.SetIdGrpMask(12, 1);
        Assert.Equal((1, 0), (CastDown(mask: 1).isHit, CastDown(mask: 2).isHit));
        MapManagerProxy.SetIdGrpMask(12, 2);
        Assert.Equal(1, CastDown(mask: 2).isHit);
    }

    [Fact]
    public void It_obeys_the_commands_but_doubles_the_ambient_light()
    {
        // Doubling turns 100 into 200, while 200 becomes 400 and is capped at 255.
        MapManagerProxy.SetAmbientLight(0, 100, 100, 200);
        Assert.Equal(new Color32(200, 200, 255), (Color32)DrawingSystem.Of(World).Surroundings.Ambient);
        Assert.Equal((0, -1), (MapManagerProxy.GetMapObjEffectIdx(3), MapManagerProxy.GetMapObjEffectIdx(4)));

        MapManagerProxy.DispBgModel(1, 0, 0);
        Frames(1);
        Assert.False(door.Get<Renderer>()!.Enabled);
        MapManagerProxy.DispBgModel(1, 1, 1);
        Assert.True(door.Get<Renderer>()!.Enabled);

        Assert.Equal(Matrix4x4.Identity, Call(MapManagerProxy.GetMapObjWMtx, new GetMapObjWMtxParam { id = 1 }).matrix);
        Assert.Equal(["object is not found. Target map obj index = 1"], Complaints);
    }

    [Fact]
    public void Its_player_never_repeats_a_command_and_loops_for_any_mode()
    {
        // These calls build on one another, because the door keeps its state between them. The
        // clip lifts it by one unit per frame. The second call repeats the first command, and a
        // restart would show a height near 5 instead of 30. The third runs backwards from 30 to
        // 10. In the last, the expected 4 is 20 mod 8, with 20 being one less than the frames
        // stepped.
        Assert.Equal(30, HeightAfter(40, new() { id = 1, endFrame = 30 }), 2);
        Assert.Equal(30, HeightAfter(5, new() { id = 1, endFrame = 30 }), 2);
        Assert.Equal(10, HeightAfter(40, new() { id = 1, startFrame = 30, endFrame = 10 }), 2);
        Assert.Equal(4, HeightAfter(21, new() { id = 1, endFrame = 8, loopMode = 2 }), 2);

        float HeightAfter(int frames, PlayBgModeParam play)
        {
            Call(MapManagerProxy.PlayBgModel, play);
            Frames(frames);
            return door.Transform.Position.Y;
        }
    }

    [Theory, InlineData(64, 15, 0.4f), InlineData(0, 0, 0)]
    public void Alpha_is_the_strength_of_its_fading(int alpha, int time, float strength)
    {
        // Kept to prove by reference that removing CameraSemiTrans puts back this very material
        // and not an equal copy.
        var original = door.Get<Renderer>()!.Materials[0];
        Call(MapManagerProxy.SetMeshCameraSemiTransAlpha,
            new SetMeshCameraSemiTransAlphaParam { mesh_id = 2, tgtAlpha = alpha, time = time });
        Frames(16);
        var material = door.Get<Renderer>()!.Materials[0]!;
        Assert.Equal(("Map/ObjectSemiTrans", strength), (material.Shader, material.GetFloat(ShaderPropertyToID.PowTrans)));
        door.Get<CameraSemiTrans>()!.DestroyNow();
        Assert.Same(original, door.Get<Renderer>()!.Materials[0]);
    }

    /// <summary>
    /// The expected values fit a weight of 127/256 with the fraction cut off: 255 * 127 / 256 is
    /// 126.5 and gives 126, while 255 * 129 / 256 is 128.5 and gives 128.
    /// </summary>
    [Theory, InlineData(0, 255, 126), InlineData(255, 0, 128)]
    public void A_light_blends_its_colours_in_256ths(byte from, byte to, byte halfway)
    {
        var lamp = World.AddObject("Lamp");
        // The lamp stays inactive until its track and colours are set, so that the controller does
        // not come to life without them.
        lamp.Active = false;
        var track = new MapKeyFrame { start = 15, end = 30, keys = [0, 30], values = [0, 1], jun_data = [0, 1], jun_count = 2 };
        lamp.Add<MapLightController>().lightAnimation = [new() { Enabled = true, keyframe = track, colors = [Grey(from), Grey(to)] }];
        lamp.Active = true;
        Frames(1);
        Assert.Equal(Grey(halfway), (Color32)lamp.Find("Lamp_0")!.Get<Light>()!.Color);

        static Color32 Grey(byte value) => new(value, value, value, value);
    }

    /// <summary>
    /// The key values are positions in jun_data. Between frames 0 and 30 the value rises from 0 to
    /// 2, so frame 10 gives 0.667, which lies between entries 0 and 1, that is 5 and 7. Frame 40
    /// counts as 40 - 30 = 10. At frame 15 the value is exactly 1, and both results are entry 7.
    /// </summary>
    [Theory]
    [InlineData(15, 7, 7, 0)]
    [InlineData(10, 5, 7, 0.667f)]
    [InlineData(40, 5, 7, 0.667f)] // the keys repeat
    [InlineData(30, 9, 9, 1)]
    public void A_linear_track_walks_through_its_entries(int frame, int j0, int j1, float rate)
    {
        var track = new MapKeyFrame { start = frame, end = 60, keys = [0, 30], values = [0, 2], jun_data = [5, 7, 9], jun_count = 3 };
        track.Initialize();
        // Get returns true just when the two entries differ, so that a caller can tell whether
        // there is anything to blend.
        Assert.Equal(j0 != j1, track.Get(out var first, out var second, out var part));
        Assert.Equal((j0, j1, rate), (first, second, MathF.Round(part, 3)));
    }

    [Theory, InlineData(true, 0), InlineData(false, 60)]
    public void A_track_with_one_key_holds_it_and_ends_like_any_other(bool loops, int frame)
    {
        var track = new MapKeyFrame { mode = MapKeyFrame.Spline, end = 60, keys = [5], values = [1], jun_data = [5, 7, 9], jun_count = 3 };
        track.Initialize();
        track.loop = loops;
        // This takes the track past its end at 60. A looping track then stands at 0 and still
        // runs, the other one stays at 60 and has stopped. The single key's value 1 picks entry 7
        // in both cases.
        track.Calc(2.1f);
        track.Get(out var entry, out _, out _);
        Assert.Equal((7, frame, loops), (entry, track.frame, track.IsRun()));
    }

    [Fact]
    public void A_spline_meets_its_keys_without_a_kink_also_where_it_repeats()
    {
        // The first and last heights are equal, as a curve with period 50 needs. At keys 0 and 50
        // the probes 0.1 to either side leave the range, so the slope comparison also covers the
        // wrap.
        float[] x = [0, 10, 25, 30, 50], y = [1, 3, 0, 2, 1];
        var work = PeriodicCurve.MakeSplineWork(x, y);
        foreach (var (key, value) in x.Zip(y))
        {
            Assert.Equal(value, At(key), 0.001f);
            Assert.Equal(At(key) - At(key - 0.1f), At(key + 0.1f) - At(key), 0.003f);
        }

        float At(float frame) => PeriodicCurve.Spline1D(frame, x, y, work);
    }

    /// <summary>
    /// The cast starts at height 5 and reaches 9 down, past the floor at height 0.
    /// </summary>
    static CylinderHitInfo CastDown(int mask) =>
        Call(MapHitProxy.CheckHitCylinderNear, new CylinderHitInfo { pos = new(1, 5, 2), direction = new(0, -9, 0), mask = mask });
}
