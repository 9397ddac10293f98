using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;

namespace Velmor.Scenarios.Rooms;

public class SharedStateTests
{
    [Fact]
    public void Real_games_start_together_and_agree_on_characters_seed_and_time_also_with_one_that_comes_late()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River });
        party.Join(1);
        party.Join(2);
        T[] AskAll<T>(Func<T> question) => [.. Enumerable.Range(0, 3).Select(player => party[player].Ask(question))];

        party.Until(() => !AskAll(() => StageManager.IsStarted && StageManager.CheckOrvelUpdate()).Contains(false));
        Assert.DoesNotContain(false, AskAll(() => Enumerable.Range(0, 3).All(StageManager.IsSyncCaravanWork)));
        Assert.Single(AskAll(QuendPluginIF.Orvel_GetRandSeed).Distinct());
        party.Until(() => party[2].Ask(() => SyncTimeManager.Ping > 0));
        party.Until(() => AskAll(() => SyncTimeManager.SyncTime) is var times && times.Max() - times.Min() < 0.1f);
    }
}
