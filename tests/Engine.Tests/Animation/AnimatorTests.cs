/*
 * Plays clips on a small figure and reads the result from its arm. Rise lifts the arm from 0 to 2
 * and Far from 100 to 102, both in 2 seconds, so the arm's height tells which state plays and at
 * what time. Tests that need more parameters, events, states or layers add them to the controller
 * before they assign it to the animator. They then run frames with Step and compare poses, state
 * infos or the calls that Listener has noted.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class AnimatorTests
{
    /// <summary>
    /// The expected values rest on a frame of the default clock lasting this long.
    /// </summary>
    const float Frame = 1f / 30f;

    readonly World world = new(new FrameTime());
    readonly SceneObject figure;
    readonly Transform arm;
    readonly Animator animator;
    readonly AnimatorController controller = new() { Name = "figure" };
    readonly Listener heard;

    /// <summary>
    /// The layer has to exist before AddState, which puts states into layer 0. Rise is added first
    /// and is therefore the state that plays at the start. The animator gets no controller yet, so
    /// that tests can still change it.
    /// </summary>
    public AnimatorTests()
    {
        figure = world.AddObject("figure");
        arm = figure.AddChild("arm").Transform;
        controller.Layers.Add(new AnimatorLayer());
        AddState("Rise", Clip("rise", 0, 2));
        AddState("Far", Clip("far", 100, 102));
        animator = figure.Add<Animator>();
        heard = figure.Add<Listener>();
    }

    static int Rise => Animator.Hash("Rise");

    static int Far => Animator.Hash("Far");

    /// <summary>A state of a 2-second clip is entered at 0.4 s of its own time and runs 15 frames after the first.</summary>
    [Theory]
    [InlineData(1f, 0.4f, 0.9f, 2f)]
    [InlineData(2f, 0.8f, 1.8f, 1f)]
    [InlineData(-1f, 0.4f, -0.1f, 2f)]
    [InlineData(0f, 0.4f, 0.4f, float.PositiveInfinity)]
    [InlineData(5f, 2f, 4.5f, 0.4f)]
    public void Each_state_runs_at_its_own_speed(float speed, float entered, float later, float length)
    {
        AddSpeed("Speed01");
        animator.Controller = controller;
        animator.SetFloat("Speed01", speed);
        // The 0.4 s are scaled by the size of the speed, not its sign: at speed 2 the clip is
        // entered at 0.8 s, at -1 still at 0.4 s. The 15 later frames are half a second, so speed
        // 2 goes on to 1.8 s, and the length becomes 2 / 2 = 1 s.
        animator.PlayFromSeconds(Rise, 0.4f);
        Step(1);
        Assert.Equal(Math.Clamp(entered, 0, 2), arm.LocalPosition.Y, 1e-4f);
        Step(15);
        Assert.Equal(Math.Clamp(later, 0, 2), arm.LocalPosition.Y, 1e-4f);
        var info = animator.CurrentState();
        Assert.Equal((Rise, length), (info.NameHash, info.Length));
        // The time runs on past the ends while the pose is held there: at speed -1 it is -0.1 / 2
        // = -0.05 with the arm at 0.
        Assert.Equal(later / 2, info.NormalizedTime, 1e-4f);
    }

    [Theory]
    [InlineData(1f, 0f)]
    [InlineData(0f, 1f)]
    public void The_pose_is_written_anew_also_in_a_pause_and_at_speed_0(float speed, float timeScale)
    {
        animator.Controller = controller;
        Step(10);
        var height = arm.LocalPosition.Y;
        animator.Speed = speed;
        world.Clock.Scale = timeScale;
        for (var i = 0; i < 3; i++)
        {
            // Pushes the arm away before each frame; the animator has to put it back although its
            // time stands still.
            arm.LocalPosition += new Vector3(5, 5, 5);
            Step(1);
            Assert.Equal(new(0, height, 0), arm.LocalPosition);
        }
        animator.Speed = 1;
        // In the second case the clock's scale is still 0, so the arm rises by three frames only
        // because unscaled time is used.
        animator.UsesUnscaledTime = true;
        Step(3);
        Assert.Equal(height + 3 * Frame, arm.LocalPosition.Y, 1e-4f);
    }

    [Fact]
    public void A_fade_enters_the_next_state_at_the_given_time_and_can_be_broken_off()
    {
        animator.Controller = controller;
        Step(1);
        animator.CrossFade(Far, 10 * Frame, fromSeconds: 1f);
        Assert.True(animator.IsInTransition());
        Step(5);
        Assert.Equal((Rise, Far), (animator.CurrentState().NameHash, animator.NextState().NameHash));
        var mixed = arm.LocalPosition.Y;
        // After 5 of 10 frames both states weigh half. Rise stands at 5 frames, Far at 101 plus 4
        // frames, as its first frame shows the start time itself: (0.167 + 101.133) / 2 = 50.65.
        Assert.Equal((5 * Frame + 101 + 4 * Frame) / 2, mixed, 1e-3f);

        // Another fade goes on smoothly from the mixture.
        animator.CrossFade(Rise, 10 * Frame);
        Step(1);
        // One of ten frames has passed and Rise is still at 0, so nine tenths of the frozen
        // mixture are left.
        Assert.Equal(mixed * 0.9f, arm.LocalPosition.Y, 1e-3f);
        Step(9);
        Assert.False(animator.IsInTransition());
        // Without a running fade the next state's hash is 0.
        Assert.Equal((Rise, 0), (animator.CurrentState().NameHash, animator.NextState().NameHash));
        Assert.Equal(9 * Frame, arm.LocalPosition.Y, 1e-4f);
    }

    [Fact]
    public void Copies_of_a_controller_replace_clips_on_their_own()
    {
        var copy = controller.Copy();
        copy["rise"] = Clip("other", 50, 52);
        animator.Controller = copy;
        Step(1);
        Assert.Equal(50, arm.LocalPosition.Y);
        animator.Controller = controller;
        Step(1);
        // The arm is back in the range of the first clip, so replacing "rise" in the copy did not
        // reach the controller it was copied from.
        Assert.Equal(Frame, arm.LocalPosition.Y, 1e-5f);
    }

    [Fact]
    public void A_prepared_motion_moves_nothing_before_it_plays_and_takes_no_memory_when_it_does()
    {
        var leg = figure.AddChild("leg").Transform;
        AddState("Kick", new() { Length = 2, Tracks = { new() { Path = "leg", Positions = [new(0, Vector3.One)] } } });
        animator.Controller = controller;
        animator.Prepare();
        leg.LocalPosition = new(0, 7, 0);
        Step(2);
        // Kick is prepared but does not play, so the leg keeps the position set by hand.
        Assert.Equal(7, leg.LocalPosition.Y);

        animator.CrossFade(Animator.Hash("Kick"), 0.2f);
        // Counting starts after the CrossFade call, so only the frames are measured. Ten of them
        // last longer than the 0.2 s fade, which leaves the leg wholly at the pose of Kick.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(Vector3.One, leg.LocalPosition);
    }

    /// <summary>An event lies at 0.5 s of a 2-second clip; the animator plays from one time and runs some frames.</summary>
    [Theory]
    [InlineData(false, 1f, 0.5f, 1, 1)]
    [InlineData(false, 1f, 0.45f, 1, 0)]
    [InlineData(false, 1f, 0.45f, 10, 1)]
    [InlineData(false, 1f, 0.6f, 100, 0)]
    [InlineData(false, -1f, 0.6f, 10, 1)]
    [InlineData(true, 1f, 0f, 61, 1)]
    [InlineData(true, 1f, 0f, 151, 3)]
    [InlineData(true, -1f, 0f, 61, 1)]
    public void Events_are_called_once_a_pass(bool loops, float speed, float from, int frames, int calls)
    {
        // The first frame shows the start time itself. From 0.45 s the event at 0.5 s is therefore
        // passed in the third frame, not in the first. In a loop, 151 frames cover 5 s and pass it
        // at 0.5, 2.5 and 4.5 s.
        var clip = controller.Layers[0].States[0].Clip!;
        clip.Loops = loops;
        clip.Events.Add(new() { Time = 0.5f, Function = "Note", Number = 7, Text = "step" });
        clip.Events.Add(new() { Time = 0.5f, Function = "NoteText", Text = "step" });
        // Listener has no such method; the event must neither stop the others nor leave a trace.
        clip.Events.Add(new() { Time = 0.5f, Function = "Nobody" });
        AddSpeed("Speed");
        animator.Controller = controller;
        animator.SetFloat("Speed", speed);
        animator.PlayFromSeconds(Rise, from);
        Step(frames);
        Assert.Equal(Enumerable.Repeat(new[] { "7 at 0.5", "step" }, calls).SelectMany(x => x), heard.Calls);
    }

    [Fact]
    public void Seeks_that_only_correct_a_step_keep_the_events_on_the_way()
    {
        controller.Layers[0].States[0].Clip!.Events.Add(new() { Time = 1.0f - 1e-5f, Function = "Note" });
        animator.Controller = controller;
        animator.PlayFromSeconds(Rise, 0.98f);
        Step(1);
        // Held just before the end of a range, frame after frame.
        for (var i = 0; i < 5; i++)
        {
            // The first of these seeks jumps from 0.98 s over the event at 0.99999 s, but by less
            // than a frame, so the event is still called. The repeated seeks to the same place
            // must not call it again.
            animator.PlayFromSeconds(Rise, 1f - 5e-6f);
            Step(1);
        }
        Assert.Single(heard.Calls);
        Assert.Equal(1f, arm.LocalPosition.Y, 1e-4f);
    }

    [Fact]
    public void Ordinary_transitions_follow_switches_triggers_and_exit_times()
    {
        controller.Parameters.AddRange(
            [new() { Name = "Shown", Kind = AnimatorParameterKind.Bool }, new() { Name = "Pump", Kind = AnimatorParameterKind.Trigger }]);
        var (rise, far) = (controller.Layers[0].States[0], controller.Layers[0].States[1]);
        var left = new Left();
        rise.Behaviour = left;
        rise.Transitions.Add(new() { To = "Far", Conditions = { new() { Parameter = "Shown" } } });
        // Without conditions, this one starts when Far has played through once, and fades for two
        // frames.
        far.Transitions.Add(new() { To = "Rise", ExitTime = 1f, Duration = 2 * Frame });
        controller.Layers[0].FromAnywhere.Add(new() { To = "Rise", Conditions = { new() { Parameter = "Pump" } } });
        animator.Controller = controller;

        Step(2);
        Assert.Equal(Rise, animator.CurrentState().NameHash);
        animator.SetBool("Shown", true);
        Step(1);
        // The switch takes effect within one frame and without a fade: Far stands at its very
        // start. The path hash is made of the layer's name, a dot and the state's name.
        Assert.Equal((Animator.Hash("Base Layer.Far"), 100f, 1), (animator.CurrentState().PathHash, arm.LocalPosition.Y, left.Count));
        // Were Shown still set, Rise would go on to Far again.
        animator.SetBool("Shown", false);
        animator.SetTrigger("Pump");
        Step(1);
        // A trigger is used up by the transition it starts.
        Assert.Equal((Rise, false), (animator.CurrentState().NameHash, animator.GetBool(Animator.Hash("Pump"))));

        // 0.9 is a share of the clip, 1.8 s, so its end at 2 s is reached within the seven frames.
        animator.Play(Far, 0.9f);
        Step(7);
        Assert.True(animator.IsInTransition());
        Step(2);
        Assert.Equal(Rise, animator.CurrentState().NameHash);

        animator.SetBool("Shown", true);
        Step(1);
        // Switching the figure off and on starts the animator over: the first state plays and
        // Shown has its start value again, although the frame before had led to Far.
        figure.Active = false;
        figure.Active = true;
        Assert.Equal((Rise, false), (animator.CurrentState().NameHash, animator.GetBool(Animator.Hash("Shown"))));
    }

    [Fact]
    public void A_later_layer_and_settings_of_components_are_animated_too()
    {
        var fade = new AnimationClip { Length = 1 };
        fade.Settings.Add(
            new() { Path = "arm", Component = nameof(CanvasGroup), Setting = "Alpha", Keys = [new(0, Vector4.Zero), new(1, Vector4.One)] });
        var layer = new AnimatorLayer { Name = "Text" };
        layer.States.Add(new() { Name = "Fade", Clip = fade });
        controller.Layers.Add(layer);
        var group = arm.Owner.Add<CanvasGroup>();
        animator.Controller = controller;
        // Sixteen frames bring a fresh state to 0.5 s. Both layers show there: the arm at 0.5 from
        // the first, half the alpha from the second.
        Step(16);
        Assert.Equal((0.5f, 0.5f), (arm.LocalPosition.Y, group.Alpha),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 1e-4f);
    }

    [Fact]
    public void One_clip_plays_over_a_range_in_both_directions()
    {
        var player = figure.Add<ClipPlayer>();
        player.Clip = Clip("door", 0, 2);
        // Limits playing to the first second of the clip and does not squeeze the clip into it:
        // the arm ends at 1, not at 2.
        player.Duration = 1f;
        player.Play();
        Step(31);
        Assert.Equal((1f, false), (arm.LocalPosition.Y, player.IsPlaying));
        // A new speed sets a finished player going again without Play. Ten frames at -2 take 2/3 s
        // off, and the next ten stop at 0.
        player.Speed = -2f;
        Assert.True(player.IsPlaying);
        Step(10);
        Assert.Equal(1f / 3, arm.LocalPosition.Y, 1e-4f);
        Step(10);
        Assert.Equal((0f, false), (arm.LocalPosition.Y, player.IsPlaying));
        player.Time = 0.5f;
        Step(1);
        Assert.Equal((0.5f, true), (arm.LocalPosition.Y, player.IsPlaying));
    }

    [Theory]
    [InlineData(AnimatorCulling.Nothing, 10, 10)]
    [InlineData(AnimatorCulling.Poses, 10, 0)]
    [InlineData(AnimatorCulling.Everything, 0, 0)]
    public void Unseen_objects_can_be_left_out(AnimatorCulling culling, int time, int pose)
    {
        figure.AddChild("body").Add<MeshRenderer>().Mesh = new Mesh { Bounds = new(-Vector3.One, Vector3.One) };
        var camera = world.AddObject("camera").Add<Camera>();
        camera.Transform.LocalPosition = new(0, 0, -5);
        animator.Controller = controller;
        animator.Culling = culling;
        Step(2);
        camera.Transform.LocalEulerAngles = new(0, 180, 0);
        // One frame with the camera turned away passes before the values to compare with are
        // taken.
        Step(1);
        var (timeBefore, poseBefore) = (animator.CurrentState().NormalizedTime, arm.LocalPosition.Y);
        Step(10);
        // Normalized time is a share of the 2-second clip, hence the half: ten frames are 0.167.
        Assert.Equal(time * Frame / 2, animator.CurrentState().NormalizedTime - timeBefore, 1e-4f);
        Assert.Equal(pose * Frame, arm.LocalPosition.Y - poseBefore, 1e-4f);
    }

    [Fact]
    public void Animating_allocates_nothing()
    {
        animator.Controller = controller;
        // A fade of 1000 s is still running in all measured frames, so the mixing of two states is
        // measured too. The three frames before the count take up what is allocated only at the
        // start.
        animator.CrossFade(Far, 1000);
        Step(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    static AnimationClip Clip(string name, float from, float to) => new()
    {
        Name = name,
        Length = 2,
        Tracks = { new() { Path = "arm", Positions = [new(0, new(0, from, 0)), new(2, new(0, to, 0))] } },
    };

    void AddState(string name, AnimationClip clip) => controller.Layers[0].States.Add(new() { Name = name, Clip = clip });

    void AddSpeed(string parameter)
    {
        // Only the first state, Rise, follows the parameter, and it starts at normal speed.
        controller.Parameters.Add(new() { Name = parameter, Start = 1f });
        controller.Layers[0].States[0].SpeedParameter = parameter;
    }

    /// <summary>
    /// In a new world the first frame shows the start time itself, so Step(16) leaves a fresh state
    /// at 15 frames.
    /// </summary>
    void Step(int frames)
    {
        for (var i = 0; i < frames; i++) world.StepFrame(draw: false);
    }

    /// <summary>
    /// Nothing here calls the methods; the animator finds them by the function name of an event and
    /// hands over the whole event or only its text, as the parameter asks.
    /// </summary>
    sealed class Listener : Component
    {
        public List<string> Calls { get; } = [];

        void Note(AnimationEvent e) => Calls.Add(FormattableString.Invariant($"{e.Number} at {e.Time}"));

        void NoteText(string text) => Calls.Add(text);
    }

    sealed class Left : StateBehaviour
    {
        public int Count { get; private set; }

        public override void OnLeft(Animator animator) => Count++;
    }
}
