/*
 * Drives the dialogue windows through MessageProxy and MessageFactory inside a complete game run.
 * A test hands Display a text with control codes, lets run.Play pass frames, presses and
 * expectations written as lines, and then reads the newest window on the client through Window,
 * Words and Alphas. The constructor boots the game and listens for sounds before a test displays
 * anything. The window number ties the helpers together: Display and IsInUse take number 6 by
 * default, and SetValue and ValueOf are bound to it.
 */
using System.Numerics;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Menus;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Sound;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageAttributes;

namespace Velmor.Scenarios;

/// <summary>The real dialogue windows, called as the core calls them.</summary>
public sealed unsafe class DialogueTests : IDisposable
{
    const int No = 6;
    /// <summary>
    /// Frames after Display at which the opening is over and the state has become START; a closing
    /// is given the same number to finish.
    /// </summary>
    const int AnimationFrames = 8;

    /// <summary>
    /// Each code is U+00FF and a second character, which Display writes as two bytes, so Line
    /// arrives as FF A0. Some take digits directly behind them in the text, as in 05 after Wait or
    /// 0002 after Choose.
    /// </summary>
    const string Line = "\u00FF\u00A0", End = "\u00FF\u00A1", Close = "\u00FF\u00A2", Wait = "\u00FF\u00A3", Choose = "\u00FF\u00A7";
    const string Count = "\u00FF\u00AB", Page = "\u00FF\u00C4", FadeOut = "\u00FF\u00C7", Turn = "\u00FF\u00C8", AutoEnd = "\u00FF\u00C9";
    const string Value = "\u00FF\u00D0", Until = "\u00FF\u00D6", ButtonA = "\u00FF\u00FB";
    /// <summary>
    /// Three choices under one line of text. Their answers, read from value 0, are 0, 1 and -1 from
    /// top to bottom.
    /// </summary>
    const string Question = $"Well?{Line}{Choose}0002Yes{Line}No{Line}Never mind{End}";

    readonly GameRun run = new();
    readonly List<SE> sounds = [];

    public DialogueTests()
    {
        run.Boot();
        // Must follow Boot, since the audio manager has to exist by then. Sounds of the boot
        // itself are therefore not in the list, and a test can compare the whole list.
        run.Do(_ => AudioManager.Instance!.Asked += sounds.Add);
    }

    /// <summary>
    /// Looked up anew at each use, so after another Display it gives the later window. A test that
    /// needs an earlier one has to keep it in a variable.
    /// </summary>
    MessageWindow Window => run.Client.Ask(_ => MessageFactory.Instance!.Newest!);

    Label Words => Window.Owner.Find("Text")!.Get<Label>()!;

    /// <summary>
    /// One number for each character of the text, blanks and brackets included, from 0 for unseen
    /// to 255 for fully shown. The array is made inside Ask, so it belongs to a single moment on
    /// the client.
    /// </summary>
    int[] Alphas
    {
        get
        {
            var words = Words;
            return run.Client.Ask(_ => words.Characters.ToArray().Select(sign => (int)sign.Alpha).ToArray());
        }
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void A_shows_the_page_then_turns_it_then_ends_and_the_window_is_in_use_until_it_has_closed()
    {
        Display($"One long page{Page}Two{End}");
        run.Play($"wait {AnimationFrames}");
        Assert.Equal(WIN_STATE.START, Window.WinState);
        // This press comes while the letters are still fading in. It completes the page instead of
        // turning it, which is why it has no sound in the list below.
        run.Play("until message~One 3\npress A");
        Assert.All(Alphas, alpha => Assert.Equal(255, alpha));
        // After the last press the window is still in use at 5 frames and free at 8, the length of
        // the closing.
        run.Play("wait 20\nexpect message~One\npress A\nuntil message=Two 2\nuntil awaits=A 6\npress A\nwait 5");
        Assert.True(IsInUse());
        run.Play("wait 3");
        Assert.False(IsInUse());
        Assert.Equal([SE.WIN_OPEN, SE.PAGE, SE.WIN_CLOSE], sounds);
    }

    [Fact]
    public void A_button_in_a_text_is_that_of_the_device_in_use()
    {
        Display($"{ButtonA} strikes.{Page}Two{End}");
        run.Play("until message~strikes 20");
        var words = Words;
        var button = words.Sprites!.Atlas.Find("A")!;
        // The same button in three forms: for the pad, as a key cap and for touch. SignAfter
        // answers with the index in this order.
        Sprite[] signs = [button, button.KeyCap!, words.Sprites.Atlas.Find("タップ")!];
        int SignAfter(string lines)
        {
            run.Play(lines);
            var shape = run.Client.Ask(_ => words.GetShape());
            // A sign counts as drawn when some vertex of the label has the upper or lower corner
            // of its picture that TextureArea.Min names. The result is -1 if none of the three is
            // drawn.
            return Array.FindIndex(signs, sign => Enumerable.Range(0, shape.PartCount)
                .Any(part => shape[part].Vertices.Exists(vertex => vertex.Texture == sign.TextureArea.Min)));
        }

        // Without input the key cap stands there, a drag brings the touch sign and a pad press the
        // pad's. The label exists throughout, so it has to change its sign while the page is open.
        Assert.Equal(1, SignAfter("wait 1"));
        Assert.Equal(2, SignAfter("drag 1200 20 1210 30 2"));
        Assert.Equal(0, SignAfter("use pad\npress Left"));
    }

    [Fact]
    public void A_last_page_that_waits_can_be_skipped_and_stays_while_its_window_goes()
    {
        // Nothing stands between the page turn and the automatic end, so the last page is empty.
        // The old text must still be there three frames after the second press, while the window
        // is already on its way out.
        Display($"{FadeOut}09One rather long page{Page}{AutoEnd}");
        run.Play("until message~One 20\npress A\nuntil awaits=A 3\npress A\nwait 3\nexpect message~One\nuntil message=null 30");
    }

    [Fact]
    public void A_message_that_breaks_into_a_fight_takes_no_press_at_first()
    {
        run.Play("start river_0\nwait 60");
        Display($"One{Page}Two{End}");
        // Both presses fall before the message awaits one, and they must be lost rather than kept
        // for later: a remembered press would turn the page as soon as the wait begins.
        run.Play("until message=One 20\npress A\nwait 2\npress A\nwait 2\nexpect message=One");
        run.Play("until awaits=A 20\npress A\nuntil message=Two 10");
    }

    [Fact]
    public void A_choice_takes_the_ring_away_and_a_lesson_keeps_it_away_only_until_the_next_stage()
    {
        const int LessonsQuestion = 3;
        run.Play("start tutorial_0\nread 300\nread 300");
        var ring = run.Find<RingMenuController>().Owner.Find("Group")!.Get<CanvasGroup>()!;
        // The ordinary question comes first because the ring has to return after it. After the
        // lesson's question it stays at 0, and that state would hide the return if the order were
        // changed.
        foreach (var (tag, alphaAfter) in new[] { (0, 1), (LessonsQuestion, 0) })
        {
            Display(Question, tag: tag);
            run.Play("until awaits=choice 30");
            Assert.Equal(0, ring.Alpha);
            run.Play("tap Choice0\nuntil message=null 10");
            Assert.Equal(alphaAfter, ring.Alpha);
        }
        // Starting another stage ends the lesson's hold, so the HUD has to show its guide again.
        run.Play("start river_0\nuntil hud~Guide 120");
    }

    [Fact]
    public void In_a_room_a_final_question_has_a_gauge_of_fifteen_seconds_and_the_wait_after_it_a_crystal()
    {
        run.Play("start last_0\nuntil hud~Portrait0 200");
        run.Do(_ => FakeRoom.Join(OrvelEngine.Instance!.Owner, seat: 0));
        Display(Question, no: 4, tag: MessageTag.MES_LastQuestionMin);
        // 225 frames are half of 450, which is fifteen seconds at 30 frames a second, hence the
        // 0.5 below. The tolerance of 0.01 allows about 4.5 frames either way.
        run.Play("wait 225");
        var gauge = Window.Owner.Find("Gauge/Groove/Fill")!;
        Assert.True(gauge.IsActive);
        Assert.Equal(0.5f, gauge.Get<Image>()!.FillAmount, 0.01f);

        // The same number 4 is used again, and gauge is still the object found for the question.
        // It has to go off when the crystal comes on, and a mere wait must not take the focus.
        Display($"a{Close}", no: 4, tag: MessageTag.MSG_NaeviWaitSelect);
        run.Play("until message=a 20\nexpect focus=null");
        Assert.Equal((false, true), (gauge.IsActive, Window.Owner.Find("Crystal")!.IsActive));
    }

    [Fact]
    public void Letters_fade_in_one_after_another_and_blanks_and_brackets_keep_their_places()
    {
        Display($"ab <b>{End}");
        run.Play("until message~ab 20");
        // One row a frame, one column for each of a, b, blank, <, b and >. The first letter climbs
        // by 85, a third of 255; the second joins a frame later at 170. The blank still has 0 here
        // but holds its column, and <b> is three characters, not markup.
        int[][] frames = [[85, 0, 0, 0, 0, 0], [170, 170, 0, 0, 0, 0], [255, 255, 0, 85, 0, 0], [255, 255, 0, 170, 170, 0]];
        foreach (var expected in frames)
        {
            run.Play("wait 1");
            Assert.Equal(expected, Alphas);
        }
    }

    [Fact]
    public void A_fast_message_stands_complete_in_its_first_frame()
    {
        Display($"abc{End}", MAINMES_FASTMES | MAINMES_FASTOPEN);
        // Three frames are fewer than the eight of a usual opening, so this also fails if the flag
        // for fast opening has no effect.
        run.Play("until message=abc 3");
        Assert.Equal([255, 255, 255], Alphas);
    }

    /// <summary>
    /// The last choice and B both give -1. In the fifth case a click beside the choices comes
    /// between Down and A, and the selection must survive it for the answer to be 1.
    /// </summary>
    [Theory]
    [InlineData("tap Choice1", 1)]
    [InlineData("tap Choice2", -1)]
    [InlineData("press A", 0)]
    [InlineData("use pad\npress Down\npress A", 1)]
    [InlineData("press Down\nclick 10 10\nwait 1\npress A", 1)]
    [InlineData("press B", -1)]
    public void A_choice_gives_its_answer_and_closes(string way, int answer)
    {
        Display(Question);
        // The panel has the focus before it awaits a choice. These early presses must neither
        // choose nor cancel, or the question would be gone when the next line expects it.
        run.Play("until focus=ChoicePanel 30\npress A\npress B\npress A");
        run.Play($"until awaits=choice 30\nexpect message=Well?\n{way}\nuntil message=null 10\nexpect focus=null\nexpect selected=null");
        // Read after the window has closed: the answer outlives it in value 0.
        Assert.Equal(answer, ValueOf(0));
    }

    [Theory]
    [InlineData("read the value")]
    [InlineData("close all")]
    [InlineData("destroy")]
    [InlineData("switch off")]
    [InlineData("change scene")]
    public void A_choice_that_is_interrupted_gives_all_back(string way)
    {
        Display(Question);
        run.Play("until awaits=choice 30");
        // Reading the value while the question is open is enough to end it, although no choice was
        // made.
        if (way == "read the value") ValueOf(0);
        else if (way == "close all") run.Do(_ => MessageProxy.CloseMessage(-1));
        else if (way == "destroy") run.Do(_ => MessageFactory.Instance!.DestroyAllWindows());
        else if (way == "switch off") run.Do(_ => MessageFactory.Instance!.GetParentTransform().Active = false);
        else run.Do(_ => SceneLoader.RegisterChangeSceneAsync("stg999map000", null, LoadSceneMode.Single));
        // The checks are the same for each way: text gone, focus and selection released, and the
        // number free for the next message. A leftover focus would keep the player's presses from
        // the game.
        run.Play("until message=null 30\nexpect focus!=ChoicePanel\nexpect selected!=Choice0");
        Assert.False(IsInUse());
    }

    [Fact]
    public void A_close_during_the_opening_takes_effect_once_the_window_is_open()
    {
        Display($"a{End}");
        // Sent before a single frame has passed. The request is held while the window opens, shows
        // as OPEN_WAIT_THEN_CLOSE at frame 8 and turns into CLOSING within two more.
        run.Do(_ => MessageProxy.CloseMessage(No));
        run.Play($"wait {AnimationFrames}");
        Assert.Equal(WIN_STATE.OPEN_WAIT_THEN_CLOSE, Window.WinState);
        run.Play("wait 2");
        Assert.Equal(WIN_STATE.CLOSING, Window.WinState);
        run.Play($"until message=null {AnimationFrames}");
    }

    [Fact]
    public void A_page_that_the_core_is_to_close_stays_but_is_not_in_use()
    {
        Display($"a{Close}");
        // The press is without effect on this page. The text stays visible, yet the number counts
        // as free, so visibility and use must not be taken for the same thing.
        run.Play("wait 20\npress A\nwait 20\nexpect message=a");
        Assert.False(IsInUse());
    }

    [Fact]
    public void Pages_turn_by_themselves_fade_out_and_none_is_lost()
    {
        Display($"{FadeOut}04a{Wait}05{Turn}b{Wait}05{Turn}c{AutoEnd}", MAINMES_TRANSPARENT);
        run.Play("until message=a 5\npress A\nwait 5");
        // Neither 0 nor 255: the first letter is caught partway through a fade. The press before
        // it must not cost a page, so b and c have to follow in order.
        Assert.InRange(Alphas[0], 1, 254);
        run.Play("until message=b 10\nuntil message=c 20\nuntil message=null 20");
    }

    [Fact]
    public void In_the_ending_the_page_of_the_third_turn_hangs_from_its_place_and_the_last_one_stands_around_it()
    {
        run.Play("start kq44_3\nwait 30");
        Display($"a{Wait}05{Turn}b{Wait}05{Turn}c{Wait}05{Turn}d{Wait}05{Turn}{Wait}05{AutoEnd}", MAINMES_TRANSPARENT);
        // A pivot of 1 lets the text hang down from its place, 0.5 centres it there. Just c of
        // these three has 1, so the pivot must be set for a page and then set back.
        foreach (var (page, pivot) in new[] { ("b", 0.5f), ("c", 1f), ("d", 0.5f) })
        {
            run.Play($"until message={page} 60");
            Assert.Equal(pivot, Words.Rect.Pivot.Y);
        }
    }

    [Fact]
    public void A_value_that_is_set_while_the_message_waits_lets_it_go_on()
    {
        Display($"{Count}01{Line}a{Until}03{AutoEnd}");
        // Sixty frames pass without the message going on, so it is value 3 that releases it and
        // not time.
        run.Play("wait 60\nexpect message~a");
        SetValue(3, 1);
        run.Play("until message=null 12");
        // The digits behind a code are the index of a value: Count with 01 has left 1 in value 1.
        Assert.Equal(1, ValueOf(1));

        // Set before the message is displayed, so the value must outlast the opening of the
        // window; Value with 00 then writes it as 7.
        SetValue(0, 7);
        Display($"{Value}00{End}");
        run.Play("until message=7 20");
    }

    [Fact]
    public void An_English_location_name_is_neither_shown_nor_in_use()
    {
        Display($"a{End}", no: 10, tag: MessageTag.MES_LocationName);
        // Checked directly after the display without a frame between, so the text must not appear
        // even for a moment.
        run.Play("expect message=null");
        Assert.False(IsInUse(10));
    }

    [Fact]
    public void A_chat_line_stands_beside_its_seat_as_it_was_written_and_goes_by_itself()
    {
        // No stage is running yet, so this line must be dropped and not appear later when the
        // village has started.
        run.Do(_ => MessageFactory.Instance!.OpenWindow(2, padmask: 4, "Too early", isChatMessage: true));
        run.Play("expect message=null\nstart village_0\nuntil hud~Portrait0 60");
        run.Do(_ => MessageFactory.Instance!.OpenWindow(2, padmask: 4, "Hi <b>", isChatMessage: true));
        // A press neither closes nor hastens a chat line: it is still complete 20 frames later and
        // leaves within the 25 after that.
        run.Play("until message~Hi 20\npress A\nwait 20");
        Assert.Equal([255, 255, 255, 255, 255, 255], Alphas);
        // 0.325 is counted from the top, which makes 0.675 from the bottom. The pair belongs to
        // number 2, the seat that speaks.
        Assert.Equal(new Vector2(0.15f, 1 - 0.325f), Window.Get<UiRect>()!.AnchorMin);
        run.Play("until message=null 25");
    }

    [Fact]
    public void A_chat_line_leaves_the_hearts_of_its_speaker_in_sight()
    {
        run.Play("start village_0\nuntil hud~Portrait0 60\nwait 30");
        run.Do(_ => MessageFactory.Instance!.OpenWindow(0, padmask: 1, "Over here!", isChatMessage: true));
        run.Play("until message~here 20\nwait 20");
        var window = Window.Get<UiRect>()!;
        var hearts = run.Client.Ask(world => world.FindFirst<PlayersUI>()!.EndOfHearts(0)!.Value);
        // Both points are compared in world space, since window and hearts have different parents.
        // The window's left edge has to lie right of the last heart.
        Assert.True(window.Transform.TransformPoint(new(window.Area.Min, 0)).X > hearts.X);
    }

    [Theory]
    [InlineData(false, "click 640 700")]
    [InlineData(true, "click 640 700")]
    [InlineData(true, "press A")]
    public void The_phrases_stand_above_what_somebody_says_and_what_reads_on_says_none(bool areOpenBefore, string way)
    {
        run.Play("start village_0\nuntil hud~Portrait0 60\nwait 30");
        run.Do(_ => FakeRoom.Join(OrvelEngine.Instance!.Owner, seat: 0));
        if (areOpenBefore) OpenPhrases();
        Display($"Not yet!{End}");
        run.Play("until message~yet 20\nwait 20");
        // Phrases and message are opened in both orders, because whichever comes second has to
        // make the other give way.
        if (!areOpenBefore) OpenPhrases();
        run.Play("wait 2");
        List<ChatItemController> phrases = [];
        run.Find<UIChatController>().Owner.Collect(phrases);
        var phrase = phrases[4].Get<UiRect>()!;
        var window = Window.Get<UiRect>()!;
        var top = window.Transform.TransformPoint(new(window.Area.Max, 0)).Y;
        Assert.True(phrase.Transform.TransformPoint(new(phrase.Area.Min, 0)).Y > top);
        // The click or the press has to go to the message alone. Had it chosen a phrase, the chat
        // would not be open any more.
        run.Play($"until awaits=A 20\n{way}\nuntil message=null 30\nexpect screens~Chat");

        void OpenPhrases() => run.Do(world =>
        {
            List<UIChatController> chats = [];
            // The controller may be inactive before its list has been opened, so inactive objects
            // are searched too.
            world.FindAll(chats, includeInactive: true);
            chats[0].OpenChatList();
        });
    }

    [Fact]
    public void Higher_numbers_lie_above_lower_ones()
    {
        int[] numbers = [9, 2, 5];
        // Each window is kept right after its display, while it is still the newest. Opening 9, 2,
        // 5 must give the sibling indexes 2, 0, 1: sorted by number and not by time.
        var windows = Array.ConvertAll(numbers, no =>
        {
            Display($"a{End}", no: no);
            return Window;
        });
        Assert.Equal([2, 0, 1], windows.Select(window => window.Owner.Parent!.SiblingIndex));
    }

    [Fact]
    public void A_thousand_messages_use_the_records_of_the_first()
    {
        // Same number, no frames between: each message replaces one that is still opening. If
        // records were not returned, the count after the last window is destroyed would grow with
        // the thousand rounds.
        for (var i = 0; i < 1000; i++) Display($"abc{End}");
        run.Do(_ => MessageFactory.Instance!.DestroyAllWindows());
        Assert.Equal(4, run.Client.Ask(_ => CharacterPool.Shared.Count));
    }

    // The bytes are wiped afterwards: a window must not read them later.
    void Display(string written, MessageAttributes attr = 0, int no = No, int tag = 0) => run.Do(_ =>
    {
        // Latin1 makes one byte of each character up to U+00FF, which keeps the codes intact. The
        // zero marks the end of the text.
        var bytes = Encoding.Latin1.GetBytes(written + "\0");
        // The address is good just inside this block, where the array cannot be moved; info
        // likewise lives on the stack for the length of the call.
        fixed (byte* first = bytes)
        {
            var info = new MessageInfo
            {
                no = no, x = 320, y = 300, attr = (int)(attr | MAINMES_CENTER), padmask = 1, face = -1, msg = (nint)first, tag = tag,
            };
            MessageProxy.DisplayMessage((nint)(&info));
        }
        Array.Clear(bytes);
    });

    bool IsInUse(int no = No) => run.Client.Ask(_ => MessageProxy.IsWindowUsing(no)) == 1;

    void SetValue(int index, int value) => run.Do(_ =>
    {
        var set = new MessageValueSet { no = No, idx = index, value = value };
        MessageProxy.SetMessageValue((nint)(&set));
    });

    /// <summary>
    /// Also closes a choice that is still open, so a test should read an answer after the choice
    /// has been made.
    /// </summary>
    int ValueOf(int index) => run.Client.Ask(_ =>
    {
        var get = new MessageValueGet { no = No, idx = index };
        return MessageProxy.GetMessageValue((nint)(&get));
    });
}
