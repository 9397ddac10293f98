/*
 * Runs a hit point gauge frame by frame and checks the width, opacity, colour and filled share of
 * its bar. The constructor wires one gauge, each test sends it values through Show or UpdateParam,
 * and Frames lets it move before the asserts read it. Values are sent before the frames that
 * should show them.
 */
using Velmor.Engine;
using Velmor.Game.Hud;

namespace Velmor.Game.Tests.Hud;

public sealed class GaugeTests : HudRun
{
    readonly HPGaugeController gauge;

    public GaugeTests()
    {
        gauge = Part<HPGaugeController>(part =>
        {
            part.group = Part<CanvasGroup>();
            part.bar1 = Part<Image>();
            part.bar2 = Part<Image>();
            part.sliderRect = Part<Image>().Rect;
            // Part has already added the UiRect when this runs, so the lookup finds the gauge's
            // own rect.
            part.movableRect = part.Get<UiRect>()!;
        });
        Frames(1);
    }

    /// <summary>
    /// The right anchor is the filled share from 0 to 1, so multiplying by the maximum gives the
    /// points shown.
    /// </summary>
    float Filled => gauge.bar1.Rect.AnchorMax.X;

    [Fact]
    public void It_grows_in_falls_by_a_point_a_frame_and_flashes_at_a_rise()
    {
        Show(hp: 200, max: 256, growFrames: 64);
        gauge.UpdateParam(new() { hpNow = 100 });
        // Half of 64 frames: 16 + 300 / 2 = 166 wide, and 200 - 32 = 168 points.
        Frames(32);
        Assert.Equal(166, gauge.sliderRect.SizeDelta.X, 0.01f);
        Assert.Equal(0.5f, gauge.group.Alpha, 0.01f);
        Assert.Equal(168, Filled * 256, 0.01f);

        // After 102 frames the fall has stopped at 100 instead of going on to 98.
        Frames(70);
        Assert.Equal((316, 100), (gauge.sliderRect.SizeDelta.X, Filled * 256));

        gauge.UpdateParam(new() { hpNow = 101 });
        Frames(8);
        Assert.Equal(0.5f, gauge.bar1.Color.G, 0.01f);
        Frames(9);
        Assert.Equal((new Color(1, 0, 0), new Color(1, 0.5f, 0)), (gauge.bar1.Color, gauge.bar2.Color));
    }

    [Fact]
    public void A_new_target_during_the_fade_keeps_the_gauge()
    {
        Show(hp: 5, max: 10);
        Frames(1);
        gauge.SetParam(new() { disp = 0 });
        Frames(7);
        Assert.InRange(gauge.group.Alpha, 0.1f, 0.9f);

        Show(hp: 3, max: 4);
        Frames(20);
        Assert.Equal((true, 1, 0.75f), (gauge.sliderRect.Owner.Active, gauge.group.Alpha, Filled));

        gauge.SetParam(new() { disp = 0 });
        Frames(10);
        Assert.False(gauge.sliderRect.Owner.Active);
    }

    [Fact]
    public void A_friend_who_comes_leaves_the_enemy_as_wounded_as_it_was()
    {
        Show(hp: 15, max: 100);
        Frames(1);
        // Both pairs are 0.15 full, whereas the old 15 points over the new 180 would show 0.083.
        gauge.UpdateParam(new() { hpNow = 27, hpMax = 180 });
        Frames(1);
        Assert.Equal(0.15f, Filled, 0.001f);
    }

    [Fact]
    public void An_enemy_without_hit_points_has_an_empty_bar()
    {
        Show(hp: 5, max: 0);
        Frames(1);
        Assert.Equal(0, Filled);
    }

    void Show(int hp, int max, int growFrames = 0) =>
        gauge.SetParam(new() { disp = 1, dispCounter = growFrames, gaugeSize = 300, hpMax = max, hpNow = hp });
}
