using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Caravan;

namespace Velmor.Scenarios.Pastimes;

public sealed class RaceTests
{
    [Fact]
    public void The_core_waits_for_each_bet_and_one_screen_serves_all()
    {
        using var run = new GameRun();
        run.Play("start games_0\nwait 40");
        var screens = new HashSet<CowRace>();
        foreach (var (odds, hands, answer) in new[] { (12, "tap Runner2", 2), (5, "press B", -1), (7, "press Down\npress A", 4) })
        {
            var bet = new LoadCowRaceDataParam { show = 1 };
            bet.odds[2] = odds;
            Assert.Equal([-2, -2], [Call(bet), Call(default)]);
            run.Play("until screens~CowRaceSelector 30\nwait 3");
            screens.Add(run.Find<CowRace>());
            Assert.Equal($"1 : {odds}", screens.Single().Owner.Find("Sheet/Body/Runner2/Odds")!.Get<Label>()!.Text);
            Assert.Equal(-2, Call(default));
            run.Play(hands);
            Assert.Equal(answer, Call(default));
        }

        int Call(LoadCowRaceDataParam param) => run.Ask(() => MiniGameLoader.Instance!.OpenCowRaceUI(param));
    }
}
