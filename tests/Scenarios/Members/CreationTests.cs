/*
 * Walks the creation of a member page by page on a running client and checks what reaches the
 * core, the save and the opener. A test opens the selection through the menu, or with
 * OpenSelectionForTest when it needs Answers, then fills the pages for slot 3 and varies the steps
 * around that. Reach has to stand between a change of page and the next input, because a page
 * takes input only after its wait.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Title;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Members;

public sealed class CreationTests : MembersRun
{
    [Fact]
    public void A_new_member_is_chosen_and_the_opener_hears_it_once_after_all_detours()
    {
        OpenSelectionForTest();
        Run.Play("tap Slot5");
        Reach("RacePage");
        Run.Play("press B\nuntil screens~CharaSelect 60\nwait 25");
        Assert.False(Slot(5).IsInUse);

        FillPages();
        // The B pressed during the closing must change nothing: the confirm page is still there,
        // and the opener has no answer until the selection is gone too.
        Run.Play("press A\nwait 80\npress B\nexpect screens~ConfirmPage\nuntil screens~CharaSelect 50");
        Assert.Empty(Answers);
        Run.Play("until screens!~CharaSelect 100");
        var member = Slot(3);
        // Key1 and Key14 count from A as 0, which gives B and O. The model is 100 * (2 * tribe +
        // gender + 1) + look, here 100 * (4 + 0 + 1) + 4 = 504.
        Assert.Equal(("BO", 504, 7, 1), (member.CharaName, member.Model, member.Job, member.VoiceType));
        Assert.Equal(3, Chosen);
        Assert.Equal([true], Answers);
        Run.Play("expect focus=null");
    }

    [Fact]
    public void A_new_member_who_leads_a_caravan_without_a_leader_is_saved_at_once()
    {
        OpenSelection(() =>
        {
            // Deleting the chosen member leaves the caravan without a leader, the condition under
            // which the new one takes over.
            new CharaData(Chosen).DeleteCaravan(Chosen);
            ClosingSave.Forget();
        });
        FillPages();
        Run.Play("press A\nwait 10");
        // Reads the save back from the folder rather than the live state, so only a save that was
        // really written passes.
        var saved = Run.Client.Ask(world => world.Get<SaveFolder>().Read().Data?.slot![SaveDataConst.RESUME_SLOT_NO]);
        Assert.Equal((3, 1), (saved?.game!.Player![0], saved?.caravan![3]!.Use));
    }

    // The core answers that notice by giving everybody his strength back.
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_for_the_first_member_the_core_hears_that_loading_has_ended(int others, bool hears)
    {
        OpenSelection(() => Work(1).m_bUse = Work(2).m_bUse = 0);
        // Slot 0 is changed only after the selection has opened with it in use. With 0 the new
        // member is the only one, with 1 there is another.
        Do(() => Work(0).m_bUse = others);
        FillPages();
        Press("A");
        // Strength is lowered after the member exists but before the screens have closed. A value
        // above 1 at the end can then only come from the core's answer to the notice.
        Do(() => Work(3).m_base.m_hpNow = 1);
        Run.Play("until screens~CharaSelect 150\nwait 30");
        Assert.Equal(hears, Slot(3).NowHp > 1);
    }

    [Fact]
    public void What_a_member_has_is_refused()
    {
        // Takes look 4 of tribe 2 and gender 0, and trade 5, so that both are refused to the
        // member made below.
        OpenSelection(() => new CharaMakeData(1).SetPlayerInfo("A", 0, 2, 4, 5, 1, 0));
        Run.Play("tap Slot3");
        Reach("RacePage");
        Run.Play("tap Gender0\ntap Tribe2\ntap Look4");
        Sounds.Clear();
        Run.Play("press A\ntap Next\npress Right\npress A\npress A");
        // One sound for each of the five inputs: the taken look is refused to A and to Next, then
        // Right wraps from look 4 to look 0, which is accepted. That is why the model ends as 500.
        Assert.Equal([SE.BEEP, SE.BEEP, SE.CURSOR, SE.DECISION, SE.DECISION], Sounds);
        Reach("VoicePage");
        Press("A A");
        Reach("JobPage");
        Sounds.Clear();
        Run.Play("tap Trade5\ntap Trade4\npress Right\npress A\ntap Next\npress Right\npress A\npress A");
        // Trade 5 is refused by tap, by A and by Next, while trade 4 is accepted in between. The
        // last Right moves on to trade 6, the one that is kept.
        Assert.Equal([SE.BEEP, SE.DECISION, SE.CURSOR, SE.BEEP, SE.BEEP, SE.CURSOR, SE.DECISION, SE.DECISION], Sounds);
        Assert.Equal((500, 6), (Creation.Data.ModelNo, Creation.Data.JobNo));
    }

    [Fact]
    public void Another_gender_needs_the_voice_again_and_another_look_does_not()
    {
        OpenSelection();
        FillPages();
        ChangeLook("tap Look3\ntap Next");
        Run.Play("expect screens!~Dialog");
        ChangeLook("tap Tribe0\ntap Common/Back");
        // Leaving by Back drops the tribe just tapped: the figure still has look 3 of the earlier
        // change, 503 and not 103.
        Assert.Equal(503, Ask(() => Creation.Get<MenuFigure>()!.ObjAdapter!.CharacterId));

        // R switches the gender, which turns 503 into 603 and makes the chosen voice invalid.
        // Joining is then answered by a dialog until a voice is chosen again.
        ChangeLook("press R\ntap Next");
        Run.Play("until screens~Dialog 5\nwait 10\npress A\nwait 10\ntap Join\nuntil screens~Dialog 5\nwait 10\npress A\nwait 10");
        Assert.False(Slot(3).IsInUse);
        Run.Play("tap VoiceLine");
        Reach("VoicePage");
        Press("A A");
        Reach("ConfirmPage");
        Press("Down Down A");
        Assert.Equal(603, Slot(3).Model);

        void ChangeLook(string lines)
        {
            Run.Play("tap LookLine");
            Reach("RacePage");
            Run.Play(lines);
            Reach("ConfirmPage");
        }
    }

    [Fact]
    public void The_way_back_leads_through_all_pages()
    {
        OpenSelection();
        FillPages();
        foreach (var page in (string[])["NamePage", "JobPage", "VoicePage", "RacePage"])
        {
            Press("Back");
            Reach(page);
        }
        Run.Play("press Back\nuntil screens~CharaSelect 60\nwait 25\npress Back\nuntil world.step=SELECT 90");
    }

    [Fact]
    public void Destroyed_in_the_middle_of_a_fade_it_leaves_the_pad_on_and_tells_the_opener()
    {
        OpenSelectionForTest();
        Run.Play("tap Slot3\nuntil screens~RacePage 90");
        // Creation searches the client at each use, so the controller is fetched while its screen
        // still exists.
        var creation = Creation;
        Do(() => creation.Owner.Root.Destroy());
        Run.Play("wait 2\nexpect focus=null");
        Assert.True(Ask(() => PadController.Instance!.IsInputActive));
        Assert.Equal([false], Answers);
    }
}
