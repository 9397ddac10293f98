using Velmor.Game.Save;
using Velmor.Game.Ui;
using static Velmor.Game.Ui.TutorialController;

namespace Velmor.Scenarios;

public sealed class TutorialWindowTests
{
    const string Address = "ui/tutorial:TutorialCanvas";

    int closings;

    [Fact]
    public void A_tutorial_is_read_to_its_end_once_and_can_be_asked_for_again()
    {
        using var game = Start();

        Open(game, TutorialKind.DUNGEON, canClose: false);
        Open(game, TutorialKind.FRIEND, canClose: true);
        game.Play("""
            wait 10
            press A
            press Back
            expect screens~DungeonTutorial
            click 640 430
            press L
            tap DungeonTutorial/Next
            press A
            until screens!~DungeonTutorial 5
            wait 2
            """);
        Assert.Equal(1, closings);

        Open(game, TutorialKind.DUNGEON, canClose: false);
        Assert.Equal(2, closings);

        Open(game, TutorialKind.DUNGEON, canClose: true);
        game.Play("""
            press A
            wait 5
            expect screens~DungeonTutorial
            tap DungeonTutorial/Close
            wait 2
            """);
        Assert.Equal(3, closings);

        Open(game, TutorialKind.DUNGEON, canClose: true);
        game.Play("wait 5\npress B\nwait 2");
        Assert.Equal(4, closings);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_world_map_s_panel_ignores_the_pad_and_tells_of_every_way_out(bool isClosed, byte seen)
    {
        using var game = Start();
        game.Do(_ => PadController.Instance!.SetTutorialPlayMode(true));
        Open(game, TutorialKind.WORLD_MAP, canClose: false);
        game.Play("wait 5\npress A\npress Back\nexpect screens~WorldMapTutorial");

        game.Do(_ => (isClosed ? UIController.TutorialUI!.CloseTutorial : (Action)UIController.TutorialUI!.Owner.Destroy)());
        game.Play("wait 2\nexpect screens!~WorldMapTutorial");

        Assert.Equal(1, closings);
        game.Do(_ => Assert.Equal(seen, ApplicationController.Instance!.GetOpenedTutorialFlag((int)TutorialKind.WORLD_MAP)));
        game.Do(_ => Assert.False(PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.Tutorial)));
    }

    [Theory]
    [InlineData(LanguageType.JP)]
    [InlineData(LanguageType.FR)]
    [InlineData(LanguageType.GR)]
    [InlineData(LanguageType.IT)]
    [InlineData(LanguageType.SP)]
    public void Every_page_and_every_sign_has_room_for_its_text(LanguageType language)
    {
        using var game = Start(language);
        game.Do(_ => ConnectingDisplay.Display(isDialog: false));
        game.Do(_ => SavingDisplay.Instance!.Display(isDialog: true));
        for (var kind = TutorialKind.ADVENTURE; kind < TutorialKind.Max; kind++)
        {
            Open(game, kind, canClose: true);
            game.Play("wait 2\npress R\nwait 2\npress R\nwait 2");
            game.Do(_ => UIController.TutorialUI!.CloseTutorial());
            game.Play("wait 2");
        }
        Assert.Equal((int)TutorialKind.Max, closings);
    }

    static GameRun Start(LanguageType language = LanguageType.US)
    {
        var game = new GameRun(language);
        game.Play($"start village_0\nopen {Address}");
        return game;
    }

    void Open(GameRun game, TutorialKind kind, bool canClose) =>
        game.Do(_ => UIController.TutorialUI!.OpenTutorial(kind, canClose, () => closings++));
}
