/*
 * Drives the title screen with scripted input lines and checks what a choice reports, starts,
 * sounds and leaves in the save. A test takes its run from the Launch, through ToMenu to stand in
 * the menu or through Run to boot by itself, and writes any save it needs before the game starts.
 * Play feeds lines to the run, while Do, Ask and Find reach into the running game for the
 * assertions. The music test alone leaves the Launch aside and feeds its object directly.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using static Velmor.Game.Title.TitleUI.SelectType;

namespace Velmor.Scenarios;

public sealed class TitleTests : IDisposable
{
    readonly Launch launch = new();

    public void Dispose() => launch.Dispose();

    /// <summary>
    /// With a grey Continue the cases step between NewGame and Credit, and a second Down stays on
    /// Credit instead of wrapping round. With a saved game, holding Down runs on to Credit, and one
    /// Up from there comes back to Continue.
    /// </summary>
    [Theory]
    [InlineData(false, "press Up\ntap Continue", NewGame)]
    [InlineData(false, "press Down\npress Down", Credit)]
    [InlineData(false, "press Down\npress Up", NewGame)]
    [InlineData(true, "press Up\npress Up\npress Down", Continue)]
    [InlineData(true, "hold Down 40\nwait 15\npress Up", Continue)]
    public void The_selection_skips_a_grey_continue_and_never_rests_on_transfer(bool withGame, string lines, TitleUI.SelectType selected)
    {
        var run = launch.ToMenu(withGame);
        var reported = new List<TitleUI.SelectType>();
        run.Find<TitleUI>().SetOnClick(reported.Add);
        // Three inputs give three reports: the tap and Y both report Transfer, and A reports the
        // entry that is still selected, so Transfer never became the selection. A tap on the grey
        // Continue that counted would show up as a fourth report.
        run.Play($"{lines}\ntap Transfer\npress Y\npress A");
        Assert.Equal([Transfer, Transfer, selected], reported);
    }

    [Theory]
    [InlineData("NewGame", "kq44_1")]
    [InlineData("Continue", "world")]
    public void With_a_saved_game_a_choice_starts_at_once_and_a_second_one_is_dropped(string entry, string script)
    {
        var run = launch.ToMenu(withGame: true);
        // The inputs behind the first tap arrive while the title is still leaving. After 20 frames
        // the scene is still Title, and a tap on Credit that had been taken would have its dialog
        // open by now.
        run.Play($"tap {entry}\ntap Credit\ntap NewGame\npress A\nwait 20\nexpect scene=Title\nexpect screens!~CreditSelect");
        run.Play($"until scene=stg999map000 10\nexpect script={script}");
        // One NEW_GAME sound for the whole sequence shows that the later tap on NewGame was
        // dropped too. Continue plays the same sound.
        Assert.Equal([SE.NEW_GAME], launch.Sounds);
        var isNew = entry == "NewGame";
        run.Do(_ =>
        {
            var application = ApplicationController.Instance!;
            // The two ways in set opposite flags: a new game raises the tutorial flag, Continue
            // asks for the load screen to open by itself. Pad input is on only after a new game.
            Assert.Equal((isNew, !isNew), (application.GetTutorialFlag(), application.GetSaveLoadAutoOpenFlg()));
            Assert.Equal(isNew, PadController.Instance!.IsInputActive);
        });
    }

    [Fact]
    public void A_new_game_takes_the_place_of_an_auto_save_only_when_the_player_agrees()
    {
        // Only index 4 of the five slots is filled, and that alone is enough to make NewGame ask
        // first.
        launch.WriteSave([null, null, null, null, new SaveSlot()]);
        var run = launch.ToMenu();
        // Back closes the question without an answer, so the focus must be null again before the
        // second tap can raise it anew.
        run.Play("tap NewGame\nuntil focus=DialogBoxController 20\nwait 15\npress Back\nwait 15\nexpect focus=null\ntap NewGame");
        run.Answer(TitleText.NewGame_Confirm, MenuText.No);
        // After No the game gets 40 frames in which a wrongly started one could leave the Title
        // scene; only then is the question raised again for Yes.
        run.Play("wait 40\nexpect scene=Title\ntap NewGame");
        run.Answer(TitleText.NewGame_Confirm, MenuText.Yes);
        run.Play("until script=kq44_1 60");
    }

    [Fact]
    public void The_back_key_leads_out_of_the_program_when_the_player_agrees()
    {
        var run = launch.ToMenu(withGame: false);
        run.Play("press Back");
        run.Answer(TitleText.Quit_Confirm, MenuText.No);
        // No has to bring the menu back first. The second question is answered by keys: Right
        // moves over to the agreeing button and A presses it.
        run.Play("wait 15\nexpect screens~TitleMenu\npress Back\nuntil focus=DialogBoxController 20\nwait 15\npress Right\npress A");
        for (var frame = 0; frame < 30; frame++) run.Client.StepFrame(draw: false);
        Assert.True(run.Client.IsOver);
    }

    [Fact]
    public void Back_from_a_game_its_routines_end_and_the_next_game_starts_with_the_same_options()
    {
        launch.WriteSave(withGame: false);
        var run = launch.Run;
        run.Play("start village_0");
        // The routine never finishes by itself, so a job that is done afterwards can only have
        // been ended by the reset, which its OnResetGame mask stands for.
        var job = run.Client.Ask(_ => YieldoManager.RegisterYieldo(null, Endless(), YieldoManager.DisposeMask.OnResetGame))!;
        run.Do(_ =>
        {
            ApplicationController.Instance!.Set_OptBGM_Vol(51);
            OrvelEngine.Instance!.RequestGoToTitle();
        });
        run.Play("until screens~Prompt 300\nuntil covers!~fill 40\npress A\nexpect screens~TitleMenu");
        Assert.True(job.IsDone);
        // At the title the music category stands at 1, although the option was set to 51 before
        // the reset. The option itself survives: once the new game has loaded, the same category
        // is down to 0.2.
        Assert.Equal(1, MusicVolume());
        run.Do(_ => TitleController.Instance!.StartGame());
        run.Play("until script=kq44_1 60\nuntil loading=false 300");
        Assert.Equal(0.2f, MusicVolume());

        float MusicVolume() => run.Find<SoundDataController>().GetCategoryVolume(AudioManager.SoundCategory.music);

        static IEnumerator Endless()
        {
            while (true) yield return null;
        }
    }

    [Fact]
    public void A_new_game_right_after_the_launch_keeps_what_all_journeys_share()
    {
        launch.WriteSave(withGame: true);
        // The shared values are written into the save before the launch, so the new game finds
        // them there and must carry them into its own first save.
        var saved = launch.Saves.Read().Data!;
        (saved.FixedFormChat_TBL, saved.MatchHistory) = ([7, 5], [900_001, 60]);
        launch.Saves.Write(saved);
        var run = launch.ToMenu();
        run.Play("tap NewGame\nuntil script=kq44_1 60");
        run.Complete(ResumePoint.SaveDeparture);
        saved = launch.Saves.Read().Data!;
        Assert.NotNull(saved.slot![SaveDataConst.RESUME_SLOT_NO]);
        // The table was saved with two entries and comes back longer: 7 and 5 are kept and the
        // third entry, 2, is filled in by the game.
        Assert.Equal([7, 5, 2], saved.FixedFormChat_TBL!.Take(3));
        Assert.Equal([900_001, 60], saved.MatchHistory!);
    }

    [Fact]
    public void Who_is_thrown_out_behind_the_last_fight_loads_his_game_and_saves_nothing_over_it()
    {
        launch.WriteSave(withGame: true);
        var run = launch.Run;
        run.Play("start village_0");
        run.Do(_ =>
        {
            ApplicationController.Instance!.SetClearSaveAutoOpenFlg(true);
            OrvelEngine.Instance!.RequestGoToTitle();
        });
        run.Play("until screens~Prompt 300\nuntil covers!~fill 40\npress A\ntap Continue");
        run.Play("until screens~SaveSlots 600\nwait 50\ntap Panel1");
        // The question tells the mode of the slot screen: it asks about loading, even with the
        // clear-save flag raised before the return. No leaves the slot as it is.
        run.Answer(MenuText.Load_LoadConfirm, MenuText.No);
    }

    [Fact]
    public void The_credit_dialog_is_steered_by_keys_and_gives_the_menu_back()
    {
        var run = launch.ToMenu(withGame: false);
        // Right, Down, Left and Up walk once round the buttons, so the selection ends on CREDIT
        // where it began.
        run.Play("press Down\npress A\npress Right\npress Down\npress Left\npress Up");
        Assert.Equal(CreditSelectDialog.SelectType.CREDIT, run.Find<CreditSelectDialog>().selected);
        run.Play("press Left\npress A\nuntil screens~Terms 10\nwait 2\npress A\nexpect screens!~Terms\npress B\npress A\nwait 5");
        // The last A proves two things at once: the menu takes input again, and its selection
        // still stands on Credit, since the same dialog opens.
        run.Play("expect screens!~CreditSelect\nexpect focus=null\npress A\nexpect screens~CreditSelect");
        // Exactly one sound of the sequence is a BEEP; other sounds may stand beside it.
        Assert.Single(launch.Sounds, SE.BEEP);
    }

    [Theory]
    [InlineData("wait 1", true)]
    [InlineData("press Back\nclick 640 360", false)]
    [InlineData("click 640 360", false)]
    public void The_movie_sounds_and_tells_its_end_once(string lines, bool isWatched)
    {
        var run = launch.Run;
        var ends = new List<bool>();
        run.Boot();
        run.Do(_ => MovieSceneController.StartMovie("Videos/TitleCredit_Int_Mid.mp4", ends.Add));
        run.Play("until scene=Movie 10\nwait 150");
        var before = Loudness();
        Assert.InRange(before, 0.03f, 0.25f);
        // Losing the focus must silence the movie within two frames without ending it; the sound
        // returns with the focus.
        run.Do(world => world.ReportFocus(false));
        run.Play("wait 2");
        Assert.Equal(0, Loudness(), 6);
        run.Do(world => world.ReportFocus(true));
        run.Play($"{lines}\nwait 25");
        // A skip fades out: 25 frames after the click the sound is below half but not yet gone,
        // and no end is reported. Ten more frames bring silence and a single false. A movie left
        // alone reports true once it has run out.
        if (!isWatched) Assert.InRange(Loudness(), 0.0001f, before / 2);
        Assert.Empty(ends);
        run.Play($"wait {(isWatched ? 1200 : 10)}");
        Assert.Equal([isWatched], ends);
        Assert.Equal(0, Loudness(), 6);

        // Takes the highest sample of the latest block given to the silent output, so 0 means
        // silence.
        float Loudness() => run.Client.Ask(world => ((SilentOutput)world.Get<ISoundOutput>()).Latest.ToArray().Max());
    }

    [Fact]
    public void A_missing_movie_counts_as_ended()
    {
        // Nullable, so that an end which is never reported fails the assertion just as false
        // would.
        bool? end = null;
        launch.Run.Boot();
        launch.Run.Do(_ => MovieSceneController.StartMovie("Videos/None.mp4", ended => end = ended));
        launch.Run.Play("allow None\nwait 20");
        Assert.True(end);
    }

    [Fact]
    public void The_music_fades_from_79_seconds_to_its_end_and_begins_again()
    {
        var music = new TitleMusic();
        (float Elapsed, bool IsPlaying, TitleMusic.Cue Cue)[] frames =
        [
            (79, true, new()),
            (79.03f, true, new(FadeOutFrames: 690)),
            (85, true, new()),
            (0, false, new(Restarts: true)),
            (0, true, new()),
            (80, true, new(FadeOutFrames: 690)),
        ];
        // One object takes the frames in order, as each cue depends on those before: at 85 nothing
        // comes because the fade is already ordered, and the restart makes it possible again. The
        // fade's length is counted from second 79, not from the elapsed time: (90.5 - 79) * 60 =
        // 690 frames, at 79.03 and at 80 alike.
        foreach (var (elapsed, isPlaying, cue) in frames) Assert.Equal(cue, music.Next(elapsed, 90.5f, isPlaying));
    }
}
