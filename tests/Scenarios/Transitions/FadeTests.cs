/*
 * Checks the screen fades through the proxy calls the core uses, reading the state of views and
 * materials instead of pixels. Order passes a fade as a native record, Play lets frames go by, and
 * Bits and Hole read back which slots are busy and what the fill's material holds. The constructor
 * stops the core once the village is visible, so that only the fades ordered here run. Two tests
 * go through the engine and FadeManager instead.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Transitions;

public sealed unsafe class FadeTests : IDisposable
{
    /// <summary>
    /// Each number is both the fade type in an order and the position of its bit in the executing
    /// mask, so Fill shows as 1 &lt;&lt; 2 = 4.
    /// </summary>
    const int Cross = 0, Filter = 1, Fill = 2, Bars = 3;

    readonly GameRun run = new();

    public FadeTests()
    {
        run.Play("start village_0\nuntil covers!~fill 120");
        run.Do(_ => OrvelEngine.Instance!.SetExecutable(false));
    }

    int Bits => run.Client.Ask(_ => ScreenProxy.GetScreenFadeExecutingBit());

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Without FadeOut a step only waits. Half of 30 frames gives sin(45°) = 0.7071; the full fill
    /// then stays at 1 and keeps its bit. Faded in, the view is inactive, which counts as a null
    /// alpha. With 0 frames the fill is full at once, and the way back clears the bit while the
    /// view is still up for that frame.
    /// </summary>
    [Fact]
    public void The_fill_follows_a_sine_and_stays_until_it_has_faded_in()
    {
        (int? FadeOut, int Frames, int Wait, float? Alpha, int Bits)[] steps =
        [
            (1, 30, 15, 0.7071f, 4),
            (null, 0, 40, 1, 4),
            (0, 30, 15, 0.7071f, 4),
            (null, 0, 15, null, 0),
            (1, 0, 1, 1, 4),
            (0, 0, 1, 1, 0),
        ];
        foreach (var step in steps)
        {
            if (step.FadeOut is { } way) Order(new() { fadeType = Fill, fadeOut = way, frame = step.Frames });
            run.Play($"wait {step.Wait}");
            var alpha = run.Find<FillView>().Owner.IsActive ? MathF.Round(Hole("_BackColor").W, 4) : (float?)null;
            Assert.Equal((step.Alpha, step.Bits), (alpha, Bits));
        }
    }

    [Fact]
    public void The_circle_follows_its_target_and_takes_a_corner_behind_the_camera()
    {
        var camera = run.Client.Ask(_ => Current.MainCamera!);
        // Hole positions count from the middle of the screen, so 0.25 across becomes -0.25. A
        // target beyond the edge is held at 0.5, and one behind the camera takes the corner on its
        // side.
        var eye = camera.Transform;
        (Vector3 Target, Vector2 Hole)[] places =
        [
            (camera.ViewportToWorld(new(0.25f, 0.75f, 100)), new(-0.25f, 0.25f)),
            (camera.ViewportToWorld(new(3, 0.5f, 100)), new(0.5f, 0)),
            (eye.Position - eye.Forward * 50 + eye.Right + eye.Up, new(0.5f, 0.5f)),
            (eye.Position - eye.Forward * 50 - eye.Right - eye.Up, new(-0.5f, -0.5f)),
        ];
        // The fade reads the target anew each frame through this address, so it must stay valid
        // between calls; a stack variable would not. It is freed only after the last frame that
        // uses it. Each place is written with X negated and 7 taken off its height, which the
        // order's height adds again.
        var inCore = (Vector3*)NativeMemory.AllocZeroed((nuint)sizeof(Vector3));
        Order(new() { fadeType = Fill, fadeOut = 1, type = 1, frame = 8, height = 7, target = (nint)inCore });
        foreach (var (target, hole) in places)
        {
            *inCore = new(-target.X, target.Y - 7, target.Z);
            run.Play("wait 1");
            Assert.InRange(Vector2.Distance(hole, new(Hole("_HoleX").X, Hole("_HoleY").X)), 0, 0.001f);
        }
        // Four of the eight frames have passed with the four places, the other four follow with
        // the next wait.
        Assert.Equal(1, Hole("_Radius").X);
        run.Play("wait 4");
        Assert.Equal(0, Hole("_Radius").X);
        NativeMemory.Free(inCore);
    }

    [Fact]
    public void A_tint_outlasts_its_frames_and_moves_with_a_growing_cross_fade()
    {
        Order(new() { fadeType = Filter, type = 1, frame = 1, red = 255, alpha = 255 });
        // The cross fade is ordered between the two tints, so it carries the change from red to
        // blue. Halfway red still weighs cos(45°) = 0.7071 and blue the remaining 0.2929, although
        // the second tint has a single frame of its own.
        Order(new() { fadeType = Cross, frame = 30, zoom = 1 });
        Order(new() { fadeType = Filter, type = 1, frame = 1, blue = 255, alpha = 255 });
        run.Play("wait 15");
        var tint = run.Find<FilterView>().Get<VerticalGradient>()!.Top;
        Assert.Equal(0.7071f, tint.R, 0.001f);
        Assert.Equal(0.2929f, tint.B, 0.001f);
        // Halfway to a zoom of 1 the picture has grown by half: 1.5 times 1920 by 1080.
        Assert.Equal(new Vector2(2880, 1620), run.Find<CrossFadeView>().Get<UiRect>()!.Size);

        run.Play("wait 15");
        // The cross fade has ended and cleared its bit, while the tint stays until it is switched
        // off.
        Assert.Equal(1 << Filter, Bits);
        run.Do(_ => ScreenProxy.SetScreenFadeSetting(Filter, 0));
        run.Play("wait 1");
        Assert.Equal((0, false), (Bits, run.Find<FilterView>().Owner.IsActive));
    }

    [Fact]
    public void Bars_grow_to_their_height_and_an_unknown_slot_changes_nothing()
    {
        Order(new() { fadeType = Bars, fadeOut = 1, frame = 5 });
        // The unknown slots 4 and -1 write to the log, which would fail the next line if it
        // weren't allowed beforehand.
        run.Play("allow for slot");
        Order(new() { fadeType = 4, fadeOut = 1 });
        run.Do(_ => ScreenProxy.SetScreenFadeSetting(-1, 0));
        run.Play("wait 5");
        Assert.Equal(1 << Bars, Bits);
        Assert.Equal([110, 18, 110, 18], run.Find<LetterboxView>().Owner.Children.Select(bar => bar.Get<UiRect>()!.Size.Y));
    }

    [Fact]
    public void A_black_out_lies_above_everything_only_until_the_next_script_shows()
    {
        run.Do(_ => OrvelEngine.Instance!.ChangeScript("port_0", 0, 0, fadeOut: true));
        run.Play("until covers~fill 10");
        var canvas = run.Find<FillView>().Owner.GetInParents<Canvas>()!;
        // While the script changes, the fill's canvas is lifted above the other screens; once the
        // new script shows, it must be back below 200 so that it no longer hides them.
        Assert.True(canvas.SortingOrder > 20000);
        run.Play("until loading=false 300\nuntil covers!~fill 120");
        Assert.True(canvas.SortingOrder < 200);
    }

    [Fact]
    public void The_nest_is_entered_anew_behind_a_fade_with_the_pad_off()
    {
        run.Do(_ => FadeManager.Instance!.FadeOut_ZibNestReLoad());
        // After 28 frames the old script still runs behind the fill with the pad off. The new one
        // follows within 5 frames and gives the pad back.
        run.Play("wait 28\nexpect script=village_0\nexpect covers~fill");
        Assert.False(run.Find<PadController>().IsInputActive);
        run.Play("until script=zib_0 5");
        Assert.True(run.Find<PadController>().IsInputActive);
    }

    void Order(ScreenFadeParam fade) => run.Do(_ =>
    {
        // The address of a local inside the action can be taken, that of the captured parameter
        // can't. The record lives only as long as the call.
        var record = fade;
        ScreenProxy.SetScreenFade((nint)(&record));
    });

    /// <summary>
    /// Reads any vector of the fill's material, its colour as well as the hole; single values stand
    /// in X.
    /// </summary>
    Vector4 Hole(string property) => run.Find<FillView>().Get<Image>()!.Material!.GetVector(ShaderProperty.Id(property));
}
