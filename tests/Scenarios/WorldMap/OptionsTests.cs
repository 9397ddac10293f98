/*
 * Plays through the options menu on the world map and checks what is only tried out, what is
 * applied and what reaches the save. Open travels to the map and enters the menu on its sound
 * page; from there R and L turn the pages. A change takes effect in the settings at once, but
 * leaving the page unapplied brings up a question, and No restores the last applied value. The
 * tests answer these dialogs by their text, so a wrong or missing dialog fails too.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.WorldMap;

namespace Velmor.Scenarios;

public sealed class OptionsTests : WorldMapRun
{
    OptionSettings Settings => Ask(() => ApplicationController.Instance!.optionSettings);

    [Fact]
    public void Every_step_of_a_gauge_shows_again_as_itself()
    {
        // Step n is n * 255 / 12 with the fraction dropped: step 1 is 21.25 and gives 21, step 6
        // is 127.5 and gives 127. The way back must round up, or 21 would show as step 0. Hence
        // 200, which lies between 191 (step 9) and 212 (step 10), shows as 10.
        byte[] volumes = [0, 21, 42, 63, 85, 106, 127, 148, 170, 191, 212, 233, 255];
        Assert.Equal(volumes, Enumerable.Range(0, 13).Select(OptionsMenuPage01State.VolumeOf));
        Assert.Equal(Enumerable.Range(0, 13), volumes.Select(OptionsMenuPage01State.StepsOf));
        Assert.Equal(10, OptionsMenuPage01State.StepsOf(200));
    }

    [Fact]
    public void A_volume_is_heard_at_once_and_stays_only_when_applied()
    {
        Open();
        // Leads back into the options after the menu was left: the world waits at its menu
        // selection, and A enters the options again.
        const string Reopen = "until world.step=SELECT 90\nwait 35\npress A\nwait 60";
        (string, string)[] ways = [("press R", "press L"), ("tap TabChat", "tap TabSound"), ("press B", Reopen), ("tap Back", Reopen)];
        foreach (var (leave, comeBack) in ways)
        {
            // The steps in the names count from 0, so Step5 is the sixth mark and gives 127.
            Run.Play("tap Music/Contents/Gauge/Step5");
            Assert.Equal(127, Settings.m_OptBGM_Vol);
            // Whoever closes the window now has confirmed nothing.
            Assert.Equal(255, Ask(() => SaveManager.TakeResumeRecord()!.game!.SoundVolOpt![0]));
            // Each way of leaving raises the same question, and No brings back 255. So the next
            // round starts from the same state as this one.
            Run.Play(leave);
            Run.Answer(OptionText.KeepChanges, MenuText.No);
            Run.Play($"{comeBack}\nwait 2");
            Assert.Equal(255, Settings.m_OptBGM_Vol);
        }

        // The back key means No, and who confirms in a hurry keeps what he has chosen.
        foreach (var (answer, volume) in new[] { ("press Back\nwait 2\npress Back", 255), ("press A", 127) })
        {
            // The first Back raises the question. A second Back refuses, after which the volume is
            // 255 again, while A accepts and keeps 127. The accepting round comes last, because
            // its 127 is the applied value from then on.
            Run.Play($"tap Music/Contents/Gauge/Step5\npress Back\nwait 15\n{answer}\n{Reopen}");
            Assert.Equal(volume, Settings.m_OptBGM_Vol);
        }
        // After Apply, one key to the left is one step down, from 127 to 106, and the drag goes to
        // 0. Neither is applied, so No leads back to 127 and not to the 255 of the beginning.
        Run.Play("tap Music/Contents/Gauge/Step5\ntap Apply\nwait 2\npress Left\nwait 2");
        Assert.Equal(106, Settings.m_OptBGM_Vol);
        Run.Play("drag 930 207 600 207 10");
        Assert.Equal(0, Settings.m_OptBGM_Vol);
        Run.Play("press B");
        Run.Answer(OptionText.KeepChanges, MenuText.No);
        Assert.Equal(127, Settings.m_OptBGM_Vol);
    }

    [Fact]
    public void Another_language_is_announced_and_waits_for_the_next_start()
    {
        Open();
        Run.Play("tap German\ntap Apply");
        Run.Answer(OptionText.ChangeLanguageConfirm, MenuText.Close);
        // The language in use stays US until the next start. The chosen one is kept apart from it
        // and is already in the save.
        Assert.Equal((LanguageType.US, LanguageType.GR), (Settings.m_OptTextLanguage, Settings.m_LocalOptTextLanguage));
        Assert.Equal(LanguageType.GR, Run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.DspLangType));
        Run.Play("press R\nexpect screens~BattlePage");

        // No choice stands for Japanese, so each of them can be clicked.
        Do(() => ApplicationController.Instance!.Set_LocalOptTextLanguage(LanguageType.JP));
        // Turning the page away and back shows the choices anew for the language set above.
        // English must then count as a change, although it is the language in use.
        Run.Play("press L\nwait 3\ntap English\ntap Apply\nwait 2");
        Assert.Equal(LanguageType.US, Settings.m_LocalOptTextLanguage);
    }

    [Fact]
    public void A_save_that_fails_is_told_when_the_dialog_is_free()
    {
        Open();
        Run.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        // The save fails while the announcement of the language is open. Even after 30 frames that
        // announcement must be the dialog on top, and the error follows once it is closed.
        Run.Play("allow not saved\ntap German\ntap Apply\nwait 30");
        Run.Answer(OptionText.ChangeLanguageConfirm, MenuText.Close);
        Run.Answer(SystemText.Save_AutoSaveSpaceError, MenuText.Close);
    }

    [Fact]
    public void Another_quality_is_taken_behind_the_cover_while_the_pad_rests()
    {
        Open();
        var cover = Run.Find<OutOptionMenuController>().Owner.Find("Sheet/Body/Menu/Cover")!.Get<CanvasGroup>()!;
        // The change of the minimap is refused here. The last line of the test reads the value
        // again, to see that applying the quality on the same tab didn't bring the refused choice
        // along.
        Run.Play("tap TabBattle\ntap Minimap/Contents/Choices/Second\ntap TabChat");
        Run.Answer(OptionText.KeepChanges, MenuText.No);
        Run.Play("tap TabBattle\ntap Quality/Contents/Choices/First");
        // R and B come right after Apply, and neither may have an effect: at the end the battle
        // page is still open. After 20 frames the cover is opaque with the old quality 1, after 34
        // still opaque with the new 0, so the change itself is never seen.
        Run.Play("tap Apply\npress R\npress B\nwait 20");
        Assert.Equal((1f, 1), (cover.Alpha, (int)Settings.m_OptDrawingQuality));
        Run.Play("wait 14");
        Assert.Equal((1f, 0), (cover.Alpha, (int)Settings.m_OptDrawingQuality));
        Run.Play("wait 30\nexpect screens~BattlePage");
        Assert.Equal((0f, 1), (cover.Alpha, (int)Settings.m_OptMiniMap));
    }

    [Fact]
    public void The_pages_go_on_after_a_failure_and_after_another_s_dialog_in_place_of_their_own()
    {
        Open();
        Run.Play("allow the page is broken");
        var menu = Run.Find<OptionsMenuController>();
        // The callback throws inside Apply. Two turns to the right must still lead from the sound
        // page over the battle page to the chat page, so the failure may not leave the menu
        // locked.
        Do(() =>
        {
            menu.SetApplyCallBack(static () => throw new InvalidOperationException("the page is broken"));
            menu.Apply();
        });
        Press("R R");
        Run.Play("expect screens~ChatPage");

        Do(menu.ResetChat);
        Run.Play("until screens~Dialog 30\nwait 20");
        // Takes the place of the reset's question before it is answered. The page waits for an
        // answer that won't come, and must still obey L once the other dialog is closed.
        Do(() => WorldMapDialogs.Tell(SystemText.A12, static () => { }));
        Run.Answer(SystemText.A12, MenuText.Close);
        Press("L");
        Run.Play("expect screens~BattlePage");
    }

    [Fact]
    public void Keys_give_a_place_another_phrase_and_the_reset_needs_no_apply()
    {
        Open();
        Press("R R Right Right A Up Up Up Up Up Up Up A");
        Assert.Equal(6, Settings.m_OptFixedFormChatTBL[6]);
        // B gives up the first choice, and only the second A sets a phrase: place 6 goes from 6 to
        // 29.
        Press("A B Up A");
        Assert.Equal(29, Settings.m_OptFixedFormChatTBL[6]);
        Press("Left A");
        // Yes alone turns 29 back into 6; nothing here presses Apply.
        Run.Answer(OptionText.ResetConfig, MenuText.Yes);
        Assert.Equal(6, Settings.m_OptFixedFormChatTBL[6]);
    }

    [Fact]
    public void The_page_rests_under_a_legal_text_and_leads_to_the_title()
    {
        Travel();
        // A place that the caravan has come to has a resume point.
        Do(() => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 330));
        // Waits for the loading to begin before it waits for the end. The second wait alone could
        // pass at once, before the loading has started.
        Run.Play("until loading=true 60\nuntil loading=false 300\nwait 60");
        OpenOptions();
        Press("R R R Down Down Right A");
        Run.Play("until focus=TermsController 30\nwait 2");
        // These keys must reach the legal text and close it, not move the page below.
        Press("Down A");
        Run.Play("expect focus=OutOptionMenuController");
        // Whose last moments can't be saved stays, and loses them only when he asks again.
        Run.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        Run.Play("allow not saved");
        Press("Down A");
        Run.Answer(OptionText.ReturnToTitleConfirm, MenuText.Yes);
        Run.Answer(SystemText.Save_AutoSaveSpaceError, MenuText.Close);
        // The failed save has left the menu open. The second request raises a different question,
        // ReturnToTitleLosing, and its Yes leads to the title although the disk still fails.
        Run.Play("expect focus=OutOptionMenuController\ntap GoToTitle");
        Run.Answer(OptionText.ReturnToTitleLosing, MenuText.Yes);
        Run.Play("until scene=Title 300\nuntil screens~Prompt 200\nexpect screens!~Dialog");
    }

    /// <summary>
    /// Turns "R A" into two presses with three frames after each, so that one key is dealt with
    /// before the next comes.
    /// </summary>
    void Press(string buttons) => Run.Play(string.Join('\n', buttons.Split(' ').Select(button => $"press {button}\nwait 3")));

    void Open()
    {
        Travel();
        OpenOptions();
    }

    /// <summary>
    /// Needs a caravan that already stands on the world map, so Travel or a change of script to the
    /// world comes first.
    /// </summary>
    void OpenOptions()
    {
        OpenMenu(WorldMapMenuController.MenuKind.OPTIONS);
        Run.Play("wait 5\npress A\nuntil screens~SoundPage 120\nwait 3");
    }
}
