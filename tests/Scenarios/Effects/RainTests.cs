/*
 * Tells the driver of map changes and checks how strong the rain gets and whether its effect is
 * seen. The constructor loads a village and stops the core; Enter then reports a stage and zone
 * and waits 15 frames for the rain to react.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Scenarios.Effects;

/// <summary>The core rests in a village, while its driver is told of other maps.</summary>
public sealed class RainTests : IDisposable
{
    readonly GameRun run = new();
    RainEffect rain = null!;

    public RainTests()
    {
        run.Play("start village_0\nuntil covers!~fill 120");
        run.Do(_ =>
        {
            // A running core could report its own map in between and undo what Enter has set.
            OrvelEngine.Instance!.SetExecutable(false);
            rain = Current.MainCamera!.Get<RainEffect>()!;
        });
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void Stage_and_zone_decide_how_hard_it_rains()
    {
        Enter(36, 2);
        // Rain comes late: none in the 60 frames after the change, counting the 15 of Enter, but
        // some within the next 30.
        run.Play("wait 45\nexpect effects!~new_rain\nuntil effects~new_rain 30");
        // Strength 1 means no visible rain; from 2 on the effect is there.
        foreach (var (stage, zone, strength) in new[] { (36, 4, 1), (39, 2, 3), (39, 3, 1), (48, 1, 4), (48, -1, 1), (36, 0, 2) })
        {
            Enter(stage, zone);
            Assert.Equal(strength, rain.triggerNum);
            run.Play($"expect effects{(strength > 1 ? "~" : "!~")}new_rain");
        }

        Enter(34, 1);
        run.Play("expect effects!~new_rain");
        // An event brings rain of strength 5 to a stage that has none, and the next map change
        // clears the flag.
        rain.eventRainFlag = true;
        run.Play("wait 2\nexpect effects~new_rain");
        Assert.Equal(5, rain.triggerNum);
        Enter(34, 0);
        Assert.False(rain.eventRainFlag);
    }

    [Fact]
    public void Zones_that_are_passed_while_the_rain_loads_leave_none_behind()
    {
        // Three changes of 15 frames each pass before the rain would appear. The last zone is dry,
        // so the effect may be loaded but not shown, and only once.
        Enter(36, 0);
        Enter(36, 1);
        Enter(36, 4);
        run.Play("wait 90\nexpect effects!~new_rain");
        run.Do(_ => Assert.Single(MorxInstance.ListData.ThisList, effect => effect.name.Contains("new_rain")));
    }

    void Enter(int stage, int zone)
    {
        run.Do(_ => OrvelEngine.Instance!.OnMapChanged(stage, zone));
        // So long that rain which is to end has ended.
        run.Play("wait 15");
    }
}
