/*
 * Plays whole visits to the letter menu in the running game and checks what they leave behind in
 * the letters, the purse, the bag and the pad's mode. Tests prepare the player's record, open the
 * menu, mostly through Visit, and send key and tap lines through run. They then read the state
 * back through Letters, whose rows stand newest first, so row 0 is letter 6. A reply is first
 * stored as given and is marked as sent only when the visit ends, so the tests look at both flags.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Scenarios.Menus;

namespace Velmor.Scenarios.Caravan;

/// <summary>The veteran holds the letters 6 to 1, the newest first. 5 brings bread, 3 money; only 2 is not from the family.</summary>
public sealed class LetterTests : MenuRun
{
    const int Bread = 632, Artifact = 339;
    /// <summary>
    /// Has to stay a constant, because the InlineData attributes below build their lines from it.
    /// </summary>
    const string OpenFirst = "press A\nwait 18";
    /// <summary>
    /// The first question opens on the answer that reads on, so Right has to come before A to end
    /// the visit.
    /// </summary>
    const string EndVisit = "press B\nuntil screens~Dialog 30\nwait 15\npress Right\npress A\nwait 15";

    /// <summary>
    /// Asks the game anew at each use, so an index such as Letters[0] shows the state of that
    /// moment and not of an earlier read.
    /// </summary>
    List<LetterUtils.Letter> Letters => Ask(() => LetterUtils.GetLetters(LetterUtils.LocalMember));

    bool IsPadInMenu => Ask(() => PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.Menu));

    /// <summary>
    /// The purse holds 300 and the keys type 500, so the reply can enclose no more than 300 and
    /// leaves 0. The menu is opened once more by Visit while the first call is still under way, and
    /// one ending must still close it. A alone answers the first question with reading on, so the
    /// reply stays unsent until EndVisit. The second letter is closed with NoReply and must keep
    /// both flags false.
    /// </summary>
    [Fact]
    public void A_visit_asks_whether_to_read_on_and_hands_over_the_replies_at_its_end()
    {
        Change((ref member) => member.m_wuz = 300);
        run.Do(_ => LetterProxy.OpenLetterMenu());
        Visit();
        run.Play($"{OpenFirst}\ntap Reply\ntap Words1\ntap Money\ntap Key5\ntap Key0\ntap Key0\ntap Decide\ntap Next\ntap Seal");
        run.Play("expect player.money=0\nuntil selected=Rows 60");
        run.Play($"press Down\n{OpenFirst}\ntap Reply\ntap NoReply\nuntil selected=Rows 60");
        run.Play("press B\nuntil screens~Dialog 30\nwait 15\npress A\nuntil selected=Rows 60");
        Assert.Equal((true, false, 1, 300), (Letters[0].reply, Letters[0].sent, Letters[0].response, Letters[0].EnclosedWuz));
        Assert.True(IsPadInMenu);

        run.Play($"{EndVisit}\nexpect focus=null\nexpect screens!~LetterControllerMobile");
        Assert.Equal([(true, true), (false, false)], Letters[..2].Select(letter => (letter.reply, letter.sent)));
        // Nothing may be left to send once the visit has ended, hence the count of 0.
        Assert.Equal(0, Ask(() => UIController.letterMenu!.SendAllUnsentLetters()));
        Assert.False(IsPadInMenu);
    }

    /// <summary>
    /// One of two apples goes into the reply and leaves the bag at once. After loading, the reply
    /// must still hold the apple and be unsent. The next visit sends it, and the count of 1 shows
    /// that the apple isn't taken a second time.
    /// </summary>
    [Fact]
    public void A_reply_from_the_world_map_is_paid_at_once_and_waits_in_the_save_for_the_next_visit()
    {
        Own((Apple, 2));
        Visit();
        run.Do(_ => UIController.letterMenu!.OnWorldMapMenuOpen(null));
        run.Play("until selected=Rows 60");
        run.Play($"{OpenFirst}\npress A\npress A\npress A\nuntil screens~ReplyBag 5\nwait 3\npress A\nwait 3\npress A");
        run.Play("until selected=Seal 10\npress A\nuntil selected=Rows 60\npress B\nuntil focus=null 30");
        Assert.Equal(1, CountOf(Apple));

        run.Complete(SaveForgetAndLoad);
        Assert.Equal((true, false, Apple), (Letters[0].reply, Letters[0].sent, Letters[0].EnclosedItem));
        Visit();
        run.Play(EndVisit);
        Assert.Equal((true, 1), (Letters[0].sent, CountOf(Apple)));
    }

    /// <summary>
    /// Bread stops at 99, so 98 leaves room for one more. The money in row 3 fits on top of
    /// 99,999,499 but not of 99,999,500, which makes it 500 under a limit of 99,999,999. The
    /// refused case of a row comes before the accepted one, because a gift that is taken is gone
    /// for the cases after it.
    /// </summary>
    [Fact]
    public void A_gift_is_taken_only_when_there_is_room_for_it()
    {
        (int Row, int Held, int Money, bool IsTaken)[] cases =
            [(1, 99, 0, false), (1, 98, 0, true), (3, 0, 99_999_500, false), (3, 0, 99_999_499, true), (0, 0, 0, false)];
        // Puts the artifact into the newest letter, row 0. The item number begins at bit 23, and
        // 339 needs nine bits, so it reaches the top bit of the word; hence the cast to uint.
        Change((ref member) => member.m_letter_array[0].m_flags |= (uint)Artifact << 23);
        Visit();
        foreach (var (row, held, money, isTaken) in cases)
        {
            Own((Bread, held));
            Change((ref member) => member.m_wuz = money);
            run.Play($"tap Rows/{row}/Slip\nwait 18\npress X\nwait 15\npress A\nwait 15\npress B\nuntil selected=Rows 60");
            Assert.Equal(isTaken, Letters[row].itemRemoved);
            // Bag and purse are compared with the amounts set just before, so a refused gift must
            // not have added anything.
            Assert.Equal(isTaken, CountOf(Bread) > held || Ask(() => LetterUtils.Record().m_wuz) > money);
        }
    }

    /// <summary>
    /// The purse starts at 0, so its final amount equals the gift only if it was paid exactly once.
    /// The second press of X must bring up no notice, since the gift already counts as taken.
    /// </summary>
    [Fact]
    public void A_gift_is_taken_as_soon_as_the_notice_says_so()
    {
        Change((ref member) => member.m_wuz = 0);
        Visit();
        run.Play("tap Rows/3/Slip\nwait 18\npress X\nuntil screens~Dialog 30");
        var gift = Letters[3].wuz;

        // As when the room goes on to the result: the notice goes without an answer, then the menu.
        run.Do(_ => DialogBoxController.CloseForce());
        run.Play("press X\nwait 15\nexpect screens!~Dialog");
        run.Do(_ => UIController.letterMenu!.CloseLetterController());
        Assert.Equal((true, gift), (Letters[3].itemRemoved, Ask(() => LetterUtils.Record().m_wuz)));
    }

    /// <summary>
    /// Order goes from newest first to oldest first, then to a third order, and back. Others hides
    /// letter 2; turning Family off as well would leave no group, so Others comes back on and only
    /// 2 is listed. Unanswered takes the place of Unread: letter 1 returns, and letter 4 goes.
    /// </summary>
    [Fact]
    public void Filters_and_orders_work_together_and_one_group_of_senders_stays_on()
    {
        (string Control, string Listed)[] steps =
        [
            ("Order", "123456"), ("Order", "432516"), ("Unread", "43256"), ("Others", "4356"), ("Family", "2"), ("Family", "43256"),
            ("Order", "65432"), ("Unanswered", "65321"),
        ];
        // Index 2 is letter 4, and the bit of value 4 marks it as answered, which the last step
        // depends on.
        Change((ref member) => member.m_letter_array[2].m_flags |= 4);
        Visit();
        foreach (var (control, listed) in steps)
        {
            run.Play($"tap {control}");
            // The control stands on both sides only so that a failure names the step.
            Assert.Equal((control, listed), (control, string.Concat(run.Find<LetterListView>().Listed.Select(letter => letter.messageID))));
        }
    }

    /// <summary>
    /// Each case stops the visit in another state: the list, the question, a gift's notice, or a
    /// reply at some stage. Only a reply that has been sealed counts, and the end of the time then
    /// sends it as well.
    /// </summary>
    [Theory]
    [InlineData("wait 1", false)]
    [InlineData("press B\nuntil screens~Dialog 30", false)]
    [InlineData($"press Down\n{OpenFirst}\npress X", false)]
    [InlineData($"{OpenFirst}\ntap Reply\ntap Words0\ntap Money\ntap Key5", false)]
    [InlineData($"{OpenFirst}\ntap Reply\ntap Words0\ntap Item\nwait 3\npress Down\npress A", false)]
    [InlineData($"{OpenFirst}\ntap Reply\ntap Words0\ntap Nothing", false)]
    [InlineData($"{OpenFirst}\ntap Reply\ntap Words0\ntap Nothing\ntap Seal", true)]
    public void In_a_room_the_time_limit_closes_the_menu_from_any_state(string lines, bool isReplied)
    {
        JoinRoom();
        Visit();
        run.Play(lines);
        // The clock runs faster only after the lines have been played, so that the limit strikes
        // in the state they lead to.
        run.Do(world => world.Clock.Scale = 20);
        run.Play("until screens~LetterEnd 100\nuntil screens!~LetterControllerMobile 20\nexpect focus=null\nexpect screens!~Dialog");

        Assert.Equal((isReplied, isReplied), (Letters[0].reply, Letters[0].sent));
        Assert.False(IsPadInMenu || run.Find<LetterWaitController>().Owner.Active);
    }

    /// <summary>
    /// Opens the menu without Visit, so that the first case can change the script before the list
    /// is ready. The other cases wait for the list themselves.
    /// </summary>
    [Theory]
    [InlineData("wait 0")]
    [InlineData($"until selected=Rows 60\n{OpenFirst}\ntap Reply\ntap Words0\ntap Money")]
    [InlineData("until selected=Rows 60\npress B\nuntil screens~Dialog 30")]
    public void Another_script_ends_the_visit_and_gives_the_pad_back(string lines)
    {
        run.Do(_ => LetterProxy.OpenLetterMenu());
        run.Play(lines);
        run.Do(_ => OrvelEngine.Instance!.ChangeScript("port_0", isNewGame: 0, stageId: 0));
        run.Play("until script=port_0 300\nuntil loading=false 300\nwait 30\nexpect screens!~LetterControllerMobile\nexpect focus=null");
        Assert.False(IsPadInMenu);
    }

    /// <summary>
    /// The other dialog takes the place of the question about reading on, and its own callback must
    /// still run. At pace 1 the list is selected again afterwards; at pace 20 the room's time runs
    /// out and the menu has to close after the answer.
    /// </summary>
    [Theory]
    [InlineData(1, "until selected=Rows 60")]
    [InlineData(20, "until screens!~LetterControllerMobile 100")]
    public void Another_dialog_in_place_of_the_question_gets_its_answer_and_the_visit_goes_on(int pace, string afterwards)
    {
        var isAnswered = false;
        JoinRoom();
        Visit();
        run.Play("press B\nuntil screens~Dialog 30\nwait 15");
        run.Do(_ =>
            DialogBoxController.EasyShow("Lost", "Close", () => isAnswered = true, DialogBoxController.AndroidBackButtonAssign.None));
        run.Do(world => world.Clock.Scale = pace);
        run.Play($"wait 120\npress A\nwait 15\n{afterwards}\nexpect screens!~Dialog");
        Assert.True(isAnswered);
    }

    /// <summary>
    /// The same keys are played twice. The first question opens on reading on, the second on
    /// ending, so a player who only confirms gets out the second time.
    /// </summary>
    [Fact]
    public void A_hasty_press_reads_on_once_and_then_ends_the_visit()
    {
        const string CloseAndConfirm = "press B\nuntil screens~Dialog 30\nwait 15\npress A";
        Visit();
        run.Play($"{CloseAndConfirm}\nuntil selected=Rows 60");
        run.Play($"{CloseAndConfirm}\nuntil screens!~LetterControllerMobile 60\nexpect focus=null");
    }

    static IEnumerator SaveForgetAndLoad()
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        yield return save.CreateSaveFile();
        yield return save.SaveResumeData("village_0", isNewGame: false, stageId: 1, bgmNo: 0);
        // Wipes the flags in memory, so that the letters found after loading can only come from
        // the save.
        LetterUtils.SetLetterFlags(0, 0, 0, 0, 0, 0, 0, 0);
        Assert.Equal(0, save.LoadResumeData());
        save.Finish();
    }

    void Visit()
    {
        run.Do(_ => LetterProxy.OpenLetterMenu());
        run.Play("until selected=Rows 60");
    }
}
