using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Scenarios.Rooms;

public class SharedStateTests
{
    [Fact]
    public void Real_games_agree_on_seats_characters_and_time_also_with_one_that_comes_late()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River });
        party.Join(1);
        party.Skip(20);
        party.Join(2);
        GameRun[] games = [party[0], party[1], party[2]];
        party.Until(() => games.All(game => game.Ask(() => StageManager.IsStarted && StageManager.IsAllStart())));
        party.Until(() => games[1..].All(game => game.Ask(() => SyncTimeManager.Ping > 0)));

        Assert.All(games, game => Assert.Equal("Ash Birch Cedar".Split(' ').Length, game.Ask(() => RoomManager.MemberCount)));
        Assert.All(games, game => Assert.True(game.Ask(() => Enumerable.Range(0, 3).All(StageManager.IsSyncCaravanWork))));
        Assert.Fail(string.Join('\n', games.Select(g => g.Ask(() =>
            $"{SyncTimeManager.SyncTime} {SyncTimeManager.Ping} {QuendPluginIF.Orvel_GetRandSeed()} "
 + g.Client.StateText()))));
    }
}
