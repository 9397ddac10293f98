/*
 * Checks how an actor's animation requests turn into poses, from range, speed and loop to blends,
 * points and the search for clips. The constructor packs two clips of 30 and 60 frames and loads
 * them into slots 0 and 1 of a spawned monster. Since Clip moves the bone "root" by one unit a
 * frame, Pose reads the clip's current frame straight from the bone. Tests start a request, step
 * frames and compare poses. The clips must be packed before the monster loads them.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.Game.Actors.DynamicAnimationController;

namespace Velmor.Game.Tests.Actors;

public class AnimationTests : ActorTest
{
    const int Short = 0, Long = 1;

    readonly ObjectAdapter mirror;

    public AnimationTests()
    {
        PackClips("m001", Clip("short", 1), Clip("long", 2));
        mirror = Monster();
    }

    /// <summary>The frame of the clip that shows.</summary>
    float Pose => MathF.Round(mirror.actor!.GetBone("root")!.LocalPosition.X, 2);

    /// <summary>
    /// The clip has 60 frames, and -1 stands for its own ends. A start after the end turns the
    /// speed round. A total of 120 frames halves the speed. Frames outside the clip wrap by its
    /// length, so 70 to 80 becomes 10 to 20, and -10 becomes 50. A range of one frame does not
    /// loop. In the last case the flags set the speed back to 1 and stop the loop.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 0, 1, LoadFlag.None, 0, 60, 1, true)]
    [InlineData(-1, -1, 0, -1, LoadFlag.None, 60, 0, -1, true)]
    [InlineData(40, 10, 0, 1, LoadFlag.None, 40, 10, -1, true)]
    [InlineData(-1, -1, 120, 1, LoadFlag.None, 0, 60, 0.5f, true)]
    [InlineData(70, 80, 0, 1, LoadFlag.None, 10, 20, 1, true)]
    [InlineData(-10, -20, 0, -1, LoadFlag.None, 50, 40, -1, true)]
    [InlineData(15, 15, 0, 1, LoadFlag.None, 15, 15, 1, false)]
    [InlineData(-1, -1, 0, 3, LoadFlag.LOAD_ANIM_FLAG_SPEED1 | LoadFlag.LOAD_ANIM_FLAG_LAST, 0, 60, 1, false)]
    public void A_request_gives_range_speed_and_loop(int from, int to, int total, float asked, LoadFlag flags, int start, int end,
        float speed, bool loops)
    {
        var request = Request(Long) with { startFrame = from, endFrame = to, totalFrame = total, speed = asked };
        var range = PlayRange.Of(request, clipLength: 2, flags);
        Assert.Equal((start, end, speed, loops), (MathF.Round(range.Start * 30), MathF.Round(range.End * 30), range.Speed, range.Loops));
    }

    [Fact]
    public void A_single_clip_takes_the_frames_it_is_given_then_holds_and_tells_its_end()
    {
        Start(Request(Short) with { totalFrame = 60, loop = 0 });
        Frames(60);
        // 30 frames spread over 60 run at half speed. The first frame shows the start, so the 60th
        // shows 59 / 2 = 29.5. IsLoopAnim gives 1 only once the clip has reached its end.
        Assert.Equal((29.5f, 0), (Pose, mirror.IsLoopAnim(default)));
        Frames(10);
        Assert.Equal((30, 1), (Pose, mirror.IsLoopAnim(default)));
    }

    [Fact]
    public void A_reversed_range_runs_backwards()
    {
        var request = Request(Long) with { startFrame = 40, endFrame = 10, loop = 0 };
        // The tuple is evaluated from left to right, so the clip has started before the request
        // and the total are read.
        Assert.Equal((1, 40, 30), (mirror.StartAnimation(ref request), request.startFrame, mirror.GetAnimationTotalFrame()));
        Assert.Equal([40, 39, 38], Poses(3));
        Frames(40);
        Assert.Equal((10, 1), (Pose, mirror.IsLoopAnim(new() { mode = 2 })));
    }

    [Fact]
    public void A_loop_goes_on_without_a_jump_and_starting_it_again_changes_only_the_looping()
    {
        var request = Request(Long) with { startFrame = 10, endFrame = 13 };
        Start(request);
        // The range is three frames long, and its end and start are the same moment of the loop.
        // After 13 comes 11, because showing 10 as well would hold the motion for a frame.
        Assert.Equal([10, 11, 12, 13, 11], Poses(5));
        // Starting the running request again returns 0 and does not go back to frame 10. With loop
        // = 0 the clip runs on to 13 and stays there.
        Assert.Equal(0, Start(request));
        Assert.Equal([12, 13, 11], Poses(3));
        Assert.Equal(0, Start(request with { loop = 0 }));
        Assert.Equal([12, 13, 13, 13], Poses(4));
    }

    /// <summary>
    /// An entry for the clip that is left wins over the request: "long" has passed frame 5, so its
    /// 9 counts and not the 7 asked for. "short" has no entry. Then mode 1 takes the request's 7,
    /// and mode 0 gives 1 frame, or 4 if the clip was loaded with flag 1. Mode 2 gives 1 despite
    /// both.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -1, "short", 1)]
    [InlineData(0, 1, -1, "short", 4)]
    [InlineData(1, 0, 7, "short", 7)]
    [InlineData(2, 1, 7, "short", 1)]
    [InlineData(1, 0, 7, "long", 9)]
    public void The_blend_comes_from_the_clip_that_is_left_or_from_the_request(int mode, int flag, int asked, string left, int frames)
    {
        Pack(Bundles.Resources);
        AciAsset.AnimationInterpData entry = new() { animeName = "long", data = [new() { interp = 2 }, new() { frame = 5, interp = 9 }] };
        InitializeInterpDict(new() { holder = [new(), new() { elements = [new(1, new AciAsset { dict = [entry] })] }] });
        Load(mirror, 2, "short", flag);
        Start(Request(left == "long" ? Long : Short));
        Frames(10);
        Start(Request(2) with { interpMode = mode, interpFrame = asked });
        Assert.Equal(frames, FramesOfBlend());
    }

    [Fact]
    public void A_loop_blends_into_its_start_when_asked_to()
    {
        mirror.SetAnimationLoopInterp(6);
        Start(Request(Short));
        // The first frame shows 0 and the 31st shows 30, the clip's end. The next one, stepped by
        // FramesOfBlend, begins the new round and its blend.
        Frames(31);
        Assert.Equal(6, FramesOfBlend());
    }

    [Fact]
    public void A_model_stands_still_while_the_core_stops_its_motion()
    {
        Start(Request(Long));
        Play(mirror.actor!, 5);
        record.m_update &= ~UpdateStatus.UPDATE_MOTION;
        Play(mirror.actor!, 5);
        // Five frames show 0 to 4. The five after them add nothing, as the motion flag is off.
        Assert.Equal(4, Pose);
    }

    [Fact]
    public void An_empty_slot_is_told_and_starts_nothing()
    {
        Assert.Equal((0, 0), (Start(Request(5)), Start(Request(64))));
        // Both requests return 0, but only slot 5 is complained about. Slot 64 is turned down
        // silently.
        Assert.Contains("anim idx = 5", Complaints.Single());
    }

    [Fact]
    public void A_shared_clip_keeps_each_objects_points_once_until_that_object_resets_them()
    {
        var (own, other) = (mirror.animePlayer!, Monster().animePlayer!);
        own.AddAnimPoint(1, Short, 7, frame: 99);
        own.AddAnimPoint(1, Short, 7, frame: 99);
        for (var id = 0; id < 200; id++) other.AddAnimPoint(2, Short, id, frame: 3);
        // Without a running clip there would be no current clip to read the events from.
        Start(Request(Short));
        var events = own.GetCurrentAnimationClip()!.Events;
        // The point that was added twice counts once, and the other object's 200 are in the same
        // list, because both play the same clip.
        Assert.Equal(201, events.Count);
        other.ResetAnimPoint(2, Short);
        // The reset takes away only the points of number 2. What is left packs number 1 and id 7
        // into 0x10007. Its frame 99 lies beyond the one-second clip, so its time is held just
        // before the end.
        Assert.Equal((0x10007, 1 - ANIME_FPS_EPSILON), events.Select(e => (e.Number, e.Time)).Single());
    }

    [Theory]
    [InlineData("c123", "walk", false, "c123 c100", "c123")]
    [InlineData("c123", "walk", false, "c100", "c100")]
    [InlineData("c123", "walk", true, "c123 m009", "m009")]
    [InlineData("n915", "walk", true, "n915 m009", "n915")]
    [InlineData("n915", "walk", false, "n900", null)]
    [InlineData("c111", "walk", true, "c111 c110 m009", "c110")]
    [InlineData("c830", "sit_2", false, "c830 c200", "c200")]
    [InlineData("c130", "walk", false, "c130 c200", "c200")]
    [InlineData("c130", "lift", false, "c130 c200", "c130")]
    public void A_clip_is_looked_for_in_the_bundles_in_their_order(string model, string clip, bool namesOther, string bundles,
        string? found)
    {
        string[] owners = bundles.Split(' ');
        // Each bundle's clip gets its own length, 1 second for the first, 2 for the second, so the
        // duration tells which bundle it came from.
        for (var i = 0; i < owners.Length; i++) PackClips(owners[i], Clip(clip, i + 1));
        var adapter = Spawn<Npc>(model).ObjAdapter;
        adapter.LoadAnimation(0, clip, namesOther ? 1 : -1, namesOther ? 9 : -1, 0);
        adapter.SetAnimation(0, 0);
        // If no bundle should serve, IndexOf gives -1 for null, and the expected duration is 0.
        Assert.Equal(Array.IndexOf(owners, found) + 1, adapter.GetAnimationDuration(0));
    }

    static StartAnimationParam Request(int slot)
    {
        var request = new StartAnimationParam();
        request.Init(slot);
        return request;
    }

    static void Load(ObjectAdapter into, int slot, string clip, int flag = 0)
    {
        into.LoadAnimation(slot, clip, -1, -1, flag);
        into.SetAnimation(slot, slot);
    }

    ObjectAdapter Monster()
    {
        var monster = Spawn<Enemy>().ObjAdapter;
        Load(monster, Short, "short");
        Load(monster, Long, "long");
        return monster;
    }

    /// <summary>
    /// Takes the request by value, so whatever StartAnimation writes into it stays in this copy,
    /// and a test can start the same request again.
    /// </summary>
    int Start(StartAnimationParam request) => mirror.StartAnimation(ref request);

    float[] Poses(int frames) => [.. Enumerable.Range(0, frames).Select(_ => NextPose())];

    float NextPose()
    {
        Frames(1);
        return Pose;
    }

    /// <summary>Frames until only the new clip shows.</summary>
    int FramesOfBlend()
    {
        var (animator, frames) = (mirror.Owner.GetInChildren<Animator>()!, 1);
        // The first frame is stepped before the animator is asked, so the result is at least 1.
        // That 1 means the new clip showed alone from its first frame.
        for (Frames(1); animator.IsInTransition(); frames++) Frames(1);
        return frames;
    }
}
