using System.Collections;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Scenarios;

public sealed class AutoSaveTests : IDisposable
{
    const string No = "wait 20\ntap Accept\nwait 20";
    const string Yes = "wait 20\ntap Decline\nwait 20";
    const string Close = No;

    readonly GameRun game = new();
    readonly List<SaveLoadErrCode> reports = [];
    readonly FailingDisk disk = new();
    IAutoSaveSequenver sequencer = null!;

    public AutoSaveTests()
    {
        game.Play(Launch.ToTitle);
        game.Complete(CreateFile);
        game.Do(world => world.Get<SaveFolder>().Disk = disk);
        Create();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_failed_save_is_tried_again_and_its_success_is_kept()
    {
        disk.Error = new IOException();
        game.Do(_ => sequencer.Save());
        game.Do(_ => sequencer.Save());
        game.Play(Yes);
        Assert.Equal((2, 0), (disk.Writes, reports.Count));
        disk.Error = null;
        game.Play(Yes);
        Assert.Equal([OK], reports);

        game.Do(_ => sequencer.Save());
        Assert.Equal([OK, OK], reports);
        Assert.Equal(3, disk.Writes);
        Assert.Equal("MultiModeSave", game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.scriptName));
    }

    [Theory]
    [InlineData(false, DataWriteError)]
    [InlineData(true, SaveSpaceError)]
    public void Giving_up_reports_the_failure_and_lack_of_space_offers_nothing_else(bool isFull, SaveLoadErrCode expected)
    {
        disk.Error = isFull ? FailingDisk.Full : new IOException();
        game.Do(_ => sequencer.Save());
        game.Play("wait 20");
        Assert.Equal(isFull ? "Accept" : "Decline", game.Client.Ask(_ => DialogBoxController.Instance!.GetActiveButton().Name));
        game.Play(No);
        Assert.Empty(reports);
        game.Play(Close);
        Assert.Equal([expected], reports);
    }

    [Theory]
    [InlineData(-1, false)] // before it has begun
    [InlineData(0, false)] // while it reads
    [InlineData(1, false)] // while it writes
    [InlineData(20, true)] // while it asks
    public void A_cancel_is_reported_at_the_next_update_and_the_next_save_runs(int frames, bool fails)
    {
        if (fails) disk.Error = new IOException();
        if (frames >= 0) game.Do(_ => sequencer.Save());
        if (frames > 0) game.Play($"wait {frames}");
        game.Do(_ => sequencer.Cancel());
        game.Play("wait 1");
        Assert.Equal([UnKnownError], reports);
        Assert.False(game.Client.Ask(_ => DialogBoxController.Instance!.IsShown));
        AssertThatTheNextSaveRuns();
    }

    [Fact]
    public void A_question_that_a_scene_change_takes_away_counts_as_given_up()
    {
        disk.Error = new IOException();
        game.Do(_ => sequencer.Save());
        game.Play("wait 20");
        game.Do(world => world.ReportLoaded(world.ActiveScene, additive: true));
        game.Play("wait 2");
        Assert.Equal([DataWriteError], reports);
    }

    [Fact]
    public void A_sequencer_destroyed_in_mid_write_lets_the_next_save_run()
    {
        game.Do(_ => sequencer.Save());
        game.Play("wait 1");
        game.Do(_ => ((AutoSaveSequencer)sequencer).DestroyNow());
        AssertThatTheNextSaveRuns();
    }

    static IEnumerator CreateFile()
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        yield return save.CreateSaveFile();
        save.Finish();
    }

    void Create() => game.Do(_ =>
    {
        sequencer = NetworkManager.Sequencer!.CreateAutoSave(isNewStart: true);
        sequencer.OnSaved += (code, _) => reports.Add(code);
    });

    void AssertThatTheNextSaveRuns()
    {
        game.Play("wait 1");
        disk.Error = null;
        reports.Clear();
        Create();
        game.Do(_ => sequencer.Save());
        game.Play("wait 10");
        Assert.Equal([OK], reports);
    }
}
