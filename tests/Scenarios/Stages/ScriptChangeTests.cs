using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

public sealed class ScriptChangeTests : IDisposable
{
    readonly GameRun game = new();

    public ScriptChangeTests() => game.Play("start village_0");

    public void Dispose() => game.Dispose();

    [Fact]
    public void On_the_way_into_a_dungeon_the_game_is_saved_behind_the_saving_sign()
    {
        var sign = game.Find<SavingDisplay>();
        EnterRiver();
        var signFrames = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            game.Play("wait 1");
            if (sign.Owner.IsActive) signFrames++;
        }

        Assert.InRange(signFrames, 1, 59);
        Assert.False(sign.Owner.IsActive);
        Assert.Equal("river_0", game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.scriptName));
    }

    [Fact]
    public void A_full_disk_is_told_and_play_goes_on()
    {
        game.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        EnterRiver();
        game.Play("""
            allow not saved
            until stage=23 300
            until loading=false 300
            expect screens~Dialog
            tap Accept
            until screens!~Dialog 30
            """);
    }

    [Fact]
    public unsafe void After_a_change_of_language_the_core_speaks_it_and_the_caravan_keeps_what_it_has()
    {
        const int Stone = OrvelConstValue.MAGIC_STONE_FIRE;
        game.Do(_ => QuendPluginIF.Orvel_AddItem(Stone, 3, playerId: 0));
        var (nameBefore, countBefore) = Look();

        game.Do(_ => ApplicationController.Instance!.Set_OptTextLanguage(LanguageType.JP));
        game.Complete(() => GameTextManager.LoadAllText());
        EnterRiver();
        game.Play("until stage=23 300");

        var (name, count) = Look();
        Assert.NotEqual(nameBefore, name);
        Assert.True(countBefore >= 3);
        Assert.Equal(countBefore, count);

        (string, int) Look() => game.Client.Ask(_ => (
            OrvelEngine.Instance!.GetName(OrvelEngine.NameType.ItemName, Stone, false, 1, false),
            (int)QuendPluginIF.Orvel_GetCaravanWorkPtr(0)->m_item_array[Stone]));
    }

    [Theory]
    [InlineData("Accept", "world", "no")]
    [InlineData("Decline", "qarn_8", "yes")]
    public void Who_does_not_want_to_join_the_room_again_comes_to_the_world_map(string button, string script, string answer)
    {
        List<string> answers = [];
        game.Do(_ => OrvelEngine.Instance!.ChangeScript(OrvelScriptFile.qarn_8, 0, 0));
        game.Play("until loading=false 300");
        game.Do(_ => OrvelEngine.ShowNetworkReconnectDialog(() => answers.Add("yes"), () => answers.Add("no")));
        game.Play($"""
            wait 15
            press Back
            wait 60
            tap {button}
            wait 120
            expect script={script}
            """);
        Assert.Equal([answer], answers);
    }

    [Fact]
    public void Without_any_script_to_go_to_the_game_says_so_and_ends()
    {
        game.Do(_ => AssetsPath.IsOrvelLoadFromAssetBundle = true);
        EnterRiver();
        game.Play("""
            allow 未実装
            allow can't be read
            until screens~Dialog 120
            wait 15
            press A
            """);
        for (var frame = 0; frame < 30; frame++) game.Client.StepFrame(draw: false);
        Assert.True(game.Client.IsOver);
    }

    [Fact]
    public void Turning_to_another_window_stops_the_clock_until_the_player_goes_on()
    {
        game.Play("wait 60");
        game.Do(world => world.ReportFocus(false));
        game.Play("wait 31");
        Assert.Equal(0, game.Client.Ask(world => world.Clock.Scale));

        game.Do(world => world.ReportFocus(true));
        game.Play("press Y\nwait 30");
        Assert.Equal(1, game.Client.Ask(world => world.Clock.Scale));
    }

    [Fact]
    public void A_return_to_the_title_ends_the_pause()
    {
        game.Play("wait 60");
        game.Do(world => world.ReportFocus(false));
        game.Play("wait 2");
        Assert.Equal(0, game.Client.Ask(world => world.Clock.Scale));

        game.Do(_ => OrvelEngine.Instance!.RequestGoToTitle());
        game.Play("until screens~Prompt 300");
        Assert.Equal(1, game.Client.Ask(world => world.Clock.Scale));
    }

    void EnterRiver() => game.Do(_ => OrvelEngine.Instance!.ChangeScript("river_0", isNewGame: 0, stageId: 230));
}
