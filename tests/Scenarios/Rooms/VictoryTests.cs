using Velmor.Boundary.Core;
using Velmor.Game.Save;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Rooms;

public class VictoryTests
{
    [Fact]
    public void All_have_saved_the_victory_soon_after_the_boss_has_fallen()
    {
        const int RiverByNight = 41;
        using var party = new Party(2);
        GameRun[] both = [party[0], party[1]];
        foreach (var game in both)
        {
            game.Do(_ => NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0));
            game.Complete(() => CoopSaveTests.Save(isFirst: true));
        }
        party.InRoom(RiverByNight).Until(() => both.All(game => game.InCore(core => core.Remote.ReadyPoint.IsOn)));
        foreach (var game in both) game.Play("press A");
        foreach (var game in both) game.Play($"until awaits=A {Party.Patience}\npress A\npress A");
        foreach (var game in both) game.Play($"until hud~BossName {Party.Patience}");
        party[0].InCore(core => core.World.Monsters.All.ToArray().First(monster => monster is { IsAlive: true, Row.Boss: true }).GiveUp());
        party.Step(30);

        Assert.All(both, game =>
        {
            var saved = game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.script!);
            Assert.Equal(1, saved[GlobalWord.WonDungeons]);
            Assert.NotEqual(0, saved[GlobalWord.OwedTreasure]);
        });
    }
}
