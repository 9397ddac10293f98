using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Orvel.World;
using Velmor.Scenarios.Rooms;

namespace Velmor.Scenarios;

public sealed class FindTests
{
    [Fact]
    public void What_the_member_gets_is_named_and_what_he_trades_is_not()
    {
        using var game = new GameRun();
        game.Play("""
            start river_0
            wait 40
            walk -20 204 300
            press A
            wait 40
            expect hud~NoticeB
            press B
            until player.bag~439 60
            """);
        Assert.Equal(["Ember stone", "Apple"], Lines());

        Gain(30);
        Gain(20);
        Assert.Equal(["50 Wuz", "Ember stone", "Apple"], Lines());

        game.Do(_ => LetterUtils.AddWuz(500));
        game.Play("wait 1");
        game.Do(_ => GameProxy.AddItemNotic());
        Assert.Equal("50 Wuz", Lines()[0]);
        game.Play("wait 120");
        Assert.Empty(Lines());

        void Gain(int money)
        {
            game.Do(_ =>
            {
                LetterUtils.AddWuz(money);
                GameProxy.AddItemNotic();
            });
            game.Play("wait 1");
        }

        string[] Lines() => LinesIn(game);
    }

    [Fact]
    public void A_feather_that_breaks_to_raise_the_member_is_named()
    {
        using var game = new GameRun();
        game.Play("start river_0 veteran\nwait 40\nexpect player.bag~476");
        game.InCore(core => core.World.Party.Own.Suffer(core.World.Party.Own, new Harm(Harm.Most)));
        game.Play("until player.hp=0 30\nuntil player.hp>0 90\nwait 2");
        Assert.Equal(["Life feather -1"], LinesIn(game));
    }

    static string[] LinesIn(GameRun game) =>
        [.. game.Find<FindNotices>().Owner.Children.Where(line => line.Active).Select(line => line.Find("Text")!.Get<Label>()!.Text)];
}
