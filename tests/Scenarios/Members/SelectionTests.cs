/*
 * Tests the screen on which a member is chosen, deleted or freed from an imitation. Most tests
 * prepare the core's slots in OpenSelection, before the screen reads them, then play buttons and
 * look at the slots, the sounds or the chosen number. The test of a script change uses
 * OpenSelectionForTest, because it has to see what the opener is told.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Members;

public sealed class SelectionTests : MembersRun
{
    /// <summary>
    /// Goes from the member under the cursor through the actions to the question about deleting;
    /// Accept is left to the test.
    /// </summary>
    const string AskToDelete = "press A\npress Up\npress A\nuntil screens~Dialog 5\nwait 10";

    [Fact]
    public void The_cursor_stays_in_its_row_and_the_member_under_it_sets_out()
    {
        OpenSelection();
        var slots = "Left Right Down Left Left Up".Split(' ').Select(direction =>
        {
            Press(direction);
            return Selection.SelectSlotIdx;
        });
        // Rows are 0 to 3 and 4 to 7, starting at 0: Left wraps to 3, Right back to 0, Down gives
        // 4, Left wraps to 7, then 6, and Up gives 2. The query is lazy, so ToList is what plays
        // the presses, once and in order.
        Assert.Equal([3, 0, 4, 7, 6, 2], slots.ToList());
        Run.Play("press A\npress Left\npress A\nuntil world.step=WAIT 200");
        Assert.Equal(2, Chosen);
    }

    [Fact]
    public void Friends_see_who_has_taken_the_leader_s_place_and_look()
    {
        OpenSelection(() => new CharaMakeData(0).SetPlayerInfo("A", 0, 0, 0, 0, 0, 0));
        // The second member has the same slot and look as the first and differs only in name, so a
        // comparison by look would miss the change.
        Do(() => new CharaMakeData(0).SetPlayerInfo("B", 0, 0, 0, 0, 0, 0));
        Run.Play("press A\npress A\nuntil world.step=WAIT 200");
        var shown = Ask(() => Run.Find<UserUpdateSequencer>().CurrentSyncCaravanParam!);
        Assert.Equal("B", CoreNames.Read(shown.name));
    }

    [Fact]
    public void Deleting_takes_thirty_seconds_without_a_break_and_then_somebody_else_must_be_chosen()
    {
        OpenSelection(() => Work(0).m_evtWord_array[21] = 5);
        // Each hold of 880 steps is just too short, and the release between them starts the count
        // anew, or the two together would be enough.
        Run.Play($"{AskToDelete}\ntap Accept\nuntil screens~Gauge 15\nhold A 880\nwait 1\nhold A 880\npress B\nwait 15");
        Run.Play("expect screens!~Gauge\nexpect screens~CharaSelect");
        Assert.True(Slot(0).IsInUse);

        // A drag that stays on one point is a long press by pointer, and 905 steps are enough to
        // delete.
        Run.Play($"{AskToDelete}\ntap Accept\nuntil screens~Gauge 15\ndrag 640 100 640 100 905\nwait 15\npress A\nwait 15");
        Assert.False(Slot(0).IsInUse);
        Assert.Equal((-1, 0), (Chosen, Ask(() => (int)Work(0).m_evtWord_array[21])));
        Assert.Null(Ask(() => Selection.CharaSpaces[0].ObjAdapter));
        // With nobody chosen, Back brings a dialog instead of leaving, and the selection stays.
        Run.Play("press B\nuntil screens~Dialog 5\nwait 10\npress A\nwait 30\nexpect screens~CharaSelect");
    }

    [Fact]
    public void The_only_member_stays()
    {
        OpenSelection(() => Work(1).m_bUse = Work(2).m_bUse = 0);
        Run.Play($"{AskToDelete}\ntap Accept\nwait 15\nexpect screens!~Gauge\npress B\nuntil world.step=SELECT 90");
        Assert.True(Slot(0).IsInUse);
    }

    [Fact]
    public void An_imitation_is_stopped_in_the_core_and_none_begins_while_none_is_open()
    {
        OpenSelection(() => Work(0).m_model_VAL = 120);
        Press("A Down A");
        Assert.False(Slot(0).IsMonomane);

        Do(() => ApplicationController.Instance!.ResetImitation());
        // Entering the step again lets the screen take up the reset imitation. The same presses
        // are then refused, and the actions stay open.
        Do(() => Selection.Fsm.ChangeState(CharaSelectStateRunner.Step.SELECT));
        Press("A Down A");
        Assert.Equal(SE.BEEP, Sounds[^1]);
        Run.Play("expect screens~Actions");
    }

    [Fact]
    public void Eight_members_stand_at_once_with_a_heart_for_two_points()
    {
        OpenSelection(() =>
        {
            for (var slot = 0; slot < 8; slot++) new CharaMakeData(slot).SetPlayerInfo("A", slot % 2, slot / 2, 0, slot, slot, 0);
            Work(7).m_base.m_hpMax = 9;
        });
        // Gender is slot % 2 and race is slot / 2, so the slots give 100 to 800 in order.
        Assert.Equal([100, 200, 300, 400, 500, 600, 700, 800], Selection.CharaSpaces.Select(space => space.ObjAdapter!.CharacterId));
        var hearts = Selection.CharaSpaces[7].Owner.Find("Seat/Hearts")!.Children.Where(heart => heart.Active).ToList();
        // Nine points need five hearts, the last one half used. The row is centred, so the third
        // of the five stands at 0.
        Assert.Equal(5, hearts.Count);
        Assert.Equal(0, hearts[2].Get<UiRect>()!.AnchoredPosition.X, tolerance: 0.01);
    }

    [Fact]
    public void A_change_of_script_ends_the_screen_and_its_question()
    {
        OpenSelectionForTest();
        Run.Play(AskToDelete);
        Do(() => OrvelEngine.Instance!.ChangeScript("village_0", 0, 0));
        Run.Play("until stage=1 200\nuntil loading=false 200\nexpect focus=null");
        Assert.Equal([false], Answers);
    }
}
