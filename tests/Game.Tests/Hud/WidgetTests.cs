/*
 * Times two small widgets by counting frames, at thirty to the second: the skill gauge that drains
 * and the balloons that vanish together.
 */
using Velmor.Engine;
using Velmor.Game.Hud;

namespace Velmor.Game.Tests.Hud;

public sealed class WidgetTests : HudRun
{
    [Fact]
    public void The_skill_gauge_runs_out_in_three_seconds_and_is_full_for_the_next_time()
    {
        var skill = Part<SkillTimeController>();
        skill.gauge = Part<Image>();
        skill.timeObj = skill.gauge.Owner;

        skill.SetActive();
        // 45 of 90 frames leave half; 46 more go one past the end, where the object is hidden and
        // the gauge refilled.
        Frames(45);
        Assert.Equal(0.5f, skill.gauge.FillAmount, 0.01f);

        Frames(46);
        Assert.Equal((false, 1), (skill.timeObj.Active, skill.gauge.FillAmount));
    }

    [Fact]
    public void Balloons_go_together_two_seconds_after_the_last_one()
    {
        var balloons = Part<BalloonController>();
        balloons.balloonList = [Canvas.AddChild("First"), Canvas.AddChild("Second")];
        balloons.playerTextList = [Part<Label>(), Part<Label>()];
        balloons.playerIconList = [Part<Image>(), Part<Image>()];

        balloons.SetBalloon(0, "Here!");
        Frames(45);
        balloons.SetBalloon(1, "Wait!");
        // The first balloon is now 103 frames old, past its own two seconds, but the second one
        // restarted the shared wait.
        Frames(58);
        Assert.All(balloons.balloonList, balloon => Assert.True(balloon.Active));

        Frames(3);
        Assert.All(balloons.balloonList, balloon => Assert.False(balloon.Active));
    }
}
