/*
 * Checks tweens, sequences and delayed calls by stepping a world whose frames last a thirtieth of
 * a second. Tweens write into the field `value` or move the owner's transform, and callbacks add
 * their names to `calls`. Taken returns those names and empties the list, so each check sees only
 * what came since the last one.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class TweenTests
{
    readonly World world = new(new FrameTime());
    readonly SceneObject owner;
    readonly List<string> calls = [];
    float value;

    public TweenTests()
    {
        owner = world.AddObject("owner");
        Step(1);
    }

    /// <summary>
    /// Four seconds are 120 frames, so 30 frames make a quarter of the way. OutQuad gives 1 - 0.75²
    /// = 0.4375 there. The end value must be met exactly, whatever the ease.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.25f, 0.5f)]
    [InlineData(Ease.OutQuad, 0.4375f, 0.75f)]
    [InlineData(Ease.InOutSine, 0.1464f, 0.5f)]
    [InlineData(Ease.OutBounce, 0.4727f, 0.7656f)]
    public void Eases_shape_the_way(Ease ease, float atQuarter, float atHalf)
    {
        owner.Tween(0f, 1f, 4f, v => value = v).With(ease);
        Step(30);
        Assert.Equal(atQuarter, value, 1e-3f);
        Step(30);
        Assert.Equal(atHalf, value, 1e-3f);
        Step(60);
        Assert.Equal(1f, value);
    }

    /// <summary>A tween from 0 to 10 in one second, after some frames.</summary>
    [Theory]
    [InlineData(1, false, 30, 10, true)]
    [InlineData(2, false, 45, 5, false)]
    [InlineData(2, false, 60, 10, true)]
    [InlineData(2, true, 45, 5, false)]
    [InlineData(2, true, 54, 2, false)]
    [InlineData(2, true, 60, 0, true)]
    [InlineData(-1, true, 30 * 101 - 3, 9, false)]
    [InlineData(-1, false, 30 * 100 + 3, 1, false)]
    public void Repeats_from_the_start_or_back_and_forth(int times, bool backAndForth, int frames, float expected, bool done)
    {
        var tween = owner.Tween(0f, 10f, 1f, v => value = v).With(Ease.Linear).Repeat(times, backAndForth).Then(() => calls.Add("end"));
        Step(frames);
        Assert.Equal(expected, value, 2e-3f);
        // The callback comes once, at the end of the last round. With times = -1 the tween is
        // still playing after 100 rounds. Frame 3027 lies 0.9 into round 101, which runs forward
        // again and gives 9.
        Assert.Equal((done, !done, done ? 1 : 0), (tween.IsDone, tween.IsPlaying, calls.Count));
    }

    [Fact]
    public void A_sequence_follows_its_plan_each_time_anew()
    {
        var place = owner.Transform;
        // One round lasts 2 seconds: a move of 1, a wait of 0.5 and a move of 0.5. The joined
        // tween starts together with the first move. The call with 0.2 is placed by its time in
        // the round, so it comes first although it is added last.
        owner.Sequence()
            .Append(place.MoveLocalTo(new(10, 0, 0), 1f).With(Ease.Linear))
            .Join(owner.Tween(0f, 1f, 0.5f, v => value = v).With(Ease.Linear).Then(() => calls.Add("joined")))
            .Call(() => calls.Add("there"))
            .Wait(0.5f)
            .Append(place.MoveLocalTo(new(10, 10, 0), 0.5f).With(Ease.Linear))
            .Call(0.2f, () => calls.Add("early"))
            .Repeat(2).Then(() => calls.Add("end"));
        Step(15);
        Assert.Equal((new Vector3(5, 0, 0), 1f), (place.LocalPosition, value));
        Step(15);
        Assert.Equal(["early", "joined", "there"], Taken());
        Step(22);
        // Frame 52 is 1.733 seconds in, so the second move has done 0.233 of its 0.5 seconds: 14/3
        // of 10. Its x stays at 10 because it starts from where the first move ended.
        Assert.Equal(new(10, 14 / 3f, 0), place.LocalPosition, (a, b) => Vector3.Distance(a, b) < 1e-3f);
        Step(11);
        // Frame 63 is 0.1 seconds into the second round, and the first move begins at zero again.
        Assert.Equal(new(1, 0, 0), place.LocalPosition, (a, b) => Vector3.Distance(a, b) < 1e-3f);
        Step(57);
        Assert.Equal(new(10, 10, 0), place.LocalPosition);
        Assert.Equal(["early", "joined", "there", "end"], Taken());
    }

    [Fact]
    public void Can_be_paused_completed_killed_and_started_anew()
    {
        var tween = owner.Tween(0f, 10f, 1f, v => value = v).With(Ease.Linear).Then(() => calls.Add("end"));
        Step(3);
        tween.Pause();
        Step(10);
        Assert.Equal(1f, value, 1e-3f);
        Assert.False(tween.IsPlaying);
        // Completing works on a paused tween too: it sets the end value and calls back at once,
        // without a frame.
        tween.Complete();
        Assert.Equal(10f, value);
        Assert.Equal(["end"], Taken());
        tween.Restart();
        // Restart also ends the pause. Six frames, or 0.2 seconds, give 2.
        Step(6);
        Assert.Equal(2f, value, 1e-3f);
        tween.Kill();
        Step(60);
        Assert.Equal(2f, value, 1e-3f);
        tween.Restart();
        owner.DestroyNow();
        Step(60);
        // The restart had set the value back to 0, and the destroyed owner stops the tween there.
        // It counts as done, but its callback is not called.
        Assert.Equal((0f, 0, true), (value, calls.Count, tween.IsDone));
    }

    [Fact]
    public void Each_clock_is_followed()
    {
        foreach (var clock in Enum.GetValues<TimeKind>()) owner.CallLater(0.5f, () => calls.Add($"{clock}"), clock);
        world.Clock.Scale = 0;
        // Half a second is 15 frames, so after 14 nothing is due. With the scale at 0 game time
        // has not begun to count, and its call needs 15 more frames.
        Step(14);
        Assert.Empty(calls);
        Step(1);
        Assert.Equal(["Unscaled", "Real"], Taken());
        world.Clock.Scale = 1;
        Step(15);
        Assert.Equal(["Game"], Taken());
    }

    [Fact]
    public void Turns_go_beyond_a_full_circle()
    {
        owner.Transform.TurnLocalTo(new(0, 720, 0), 1f).With(Ease.Linear);
        Step(5);
        // Five frames are a sixth of 720 degrees, 120. After 20 frames the turn is at 480, which
        // again reads as 120. A turn by the shortest way would not move at all, since 720 degrees
        // end where they began.
        Assert.Equal(120, owner.Transform.LocalEulerAngles.Y, 0.1f);
        Step(15);
        Assert.Equal(120, owner.Transform.LocalEulerAngles.Y, 0.1f);
    }

    string[] Taken()
    {
        var taken = calls.ToArray();
        calls.Clear();
        return taken;
    }

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++) world.StepFrame(draw: false);
    }
}
