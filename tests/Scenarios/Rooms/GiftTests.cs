/*
 * Lets one player lay down money and another pick it up, then closes one of the two games and
 * reads its save from disk. Whoever closes, the coins must be gone from the giver's save or
 * present in the finder's, also after a lost link or a defeat.
 */
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Scenarios.Rooms;

public class GiftTests
{
    const int Coins = 5000;

    [Theory]
    [InlineData("the giver")]
    [InlineData("the finder")]
    [InlineData("the finder, who has lost the link")]
    [InlineData("the giver, who was beaten")]
    public void What_has_changed_hands_is_there_once_when_one_closes_the_window(string who)
    {
        using var party = new Party(2).WithSaves().InRoom();
        GameRun giver = party[0], finder = party[1];
        party.SetOut(2);
        // Both sums are worked out before the coins move: the giver must end 5000 lower and the
        // finder 5000 higher than now.
        var (left, found) = (Money(giver) - Coins, Money(finder) + Coins);
        giver.InCore(core => core.World.Party.PutMoneyDown(seat: 0, Coins));
        party.Until(() => finder.InCore(core => core.World.Items.Money) == Coins);
        // The coins are found by their amount, and Single throws if two such items lie there.
        var place = finder.InCore(core => core.World.Items.All.ToArray().Single(item => item.Money == Coins).Position);
        finder.Play(FormattableString.Invariant($"walk {place.X} {place.Z} 300"));
        party.Until(() => Money(finder) == found);
        if (who == "the finder, who has lost the link") finder.Play($"cut\nuntil focus=DialogBoxController {Party.Patience}");
        if (who == "the giver, who was beaten")
        {
            party.Fall();
            party.ChooseHome();
            giver.Play($"until script=qarn_2 {Party.Patience}\nwait 60");
        }

        // Both cases that begin with "the giver" close the giver's game, the other two the
        // finder's.
        var closes = who.StartsWith("the giver", StringComparison.Ordinal) ? giver : finder;
        closes.Do(world => world.Get<InputState>().Post(new(WindowEventKind.Quit)));
        // Post only queues the quit. The save may be read only after the client has played on and
        // handled it.
        closes.Client.Play();
        var saved = closes.Client.Ask(world => world.Get<SaveFolder>().Read().Data!);
        Assert.Equal(closes == giver ? left : found, saved.slot![4]!.caravan![0]!.Wuz);
        // Alone he can block whom he has met.
        Assert.NotEmpty(saved.MatchHistory!);

        static int Money(GameRun game) => game.InCore(core => core.Roster.OwnBag.Money);
    }
}
