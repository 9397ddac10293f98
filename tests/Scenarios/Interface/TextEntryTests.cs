/*
 * Types into the name keyboard, the keypad and the village name entry with taps, pad presses and
 * the machine's own keys, and compares what they hand over on confirming. OpenKeyboard and
 * OpenKeypad build on OpenPanel, which creates the game run in the wanted language and puts the
 * panel on a canvas. The panels report through answers.Add, so the list shows both the text and
 * how often it was confirmed. Tap and Press turn a row of names into lines for run.Play.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

/// <summary>The real keyboards in the real game.</summary>
public sealed class TextEntryTests : IDisposable
{
    /// <summary>From OK above the I to the T, and back to OK.</summary>
    const string TakeTByCursor =
        "press Up\npress Up\npress Up\npress Up\npress Left\npress A\npress Down\npress Down\npress Down\npress Down\npress A";

    readonly List<string> answers = [];
    /// <summary>
    /// Set by OpenPanel or by the test itself, because the language is fixed when the run is
    /// created. A test has to open its panel before it uses run, and Dispose relies on that too.
    /// </summary>
    GameRun run = null!;

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Key19 is the voicing mark: it makes か into が, stays separate after う and joins ウ to ヴ. Seven
    /// characters are the limit, so in the third case Key0 adds nothing, while the mark still fits
    /// because it joins か. After a seventh あ it can neither join nor be added.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.JP, "", "Key1 Key19", "が")]
    [InlineData(LanguageType.JP, "", "Key24 Key19 Tabs/1 Key24 Key19 Key5 Key43", "う゛ヴパ")]
    [InlineData(LanguageType.JP, "ああああああか", "Key0 Key19", "ああああああが")]
    [InlineData(LanguageType.JP, "あああああああ", "Key19", "あああああああ")]
    [InlineData(LanguageType.FR, "", "Tabs/1 Key23 Tabs/2 Key33 Key1 Key18 Delete Key34", "x[1]")]
    public void Keys_type_and_marks_join_their_kana_and_enter_confirms_what_was_clicked(
        LanguageType language, string text, string taps, string expected)
    {
        OpenKeyboard(language, text);
        Tap(taps);
        // The last key was tapped, not selected for A. The press must confirm and not type that
        // key once more.
        run.Play("press A");
        Assert.Equal([expected], answers);
    }

    /// <summary>
    /// In the first case the leading blank, the Cyrillic letter and &lt; are dropped, and seven
    /// characters are reached at s. In the second A, blank and 1 become wide, 漢 is dropped, the
    /// marks join their kana, and the last mark finds neither a partner nor a place.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.US, " Ex\u0416 qé<Ash!", "Ex qéAs")]
    [InlineData(LanguageType.JP, "がハ゛A 1漢ホ゜コ゛゜", "がバＡ　１ポゴ")]
    public void The_machines_keyboard_types_what_the_keys_offer_and_its_letters_are_no_buttons(
        LanguageType language, string typed, string expected)
    {
        OpenKeyboard(language, "");
        // Key events without text. If they still acted as buttons, they would move the cursor,
        // type or confirm, and the answer would differ.
        foreach (var key in new[] { Key.Space, Key.X, Key.E, Key.V, Key.S })
        {
            run.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = key });
            run.Client.Input.Post(new(WindowEventKind.KeyUp) { Key = key });
        }
        run.Play("wait 6\ntype z");
        // Takes back the z typed before, so Backspace has to work on the text while it is no
        // button.
        run.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.Backspace });
        run.Client.Input.Post(new(WindowEventKind.TextEntered) { Text = typed });
        run.Play("wait 2\npress A");
        Assert.Equal([expected], answers);
        Assert.False(run.Client.Input.IsTyping);
    }

    [Fact]
    public void What_is_typed_takes_the_place_of_a_proposed_name()
    {
        OpenKeyboard(LanguageType.US, "Lurrow");
        run.Play("type Fern\npress A");
        Assert.Equal(["Fern"], answers);
    }

    [Fact]
    public void A_name_that_is_proposed_after_the_opening_is_taken_by_the_first_press_too()
    {
        var keyboard = OpenKeyboard(LanguageType.US, "");
        // Comes after Init, unlike the default text in OpenKeyboard, and must still let the first
        // press confirm.
        run.Do(_ => keyboard.SetDefaultText("Fern"));
        run.Play("press A");
        Assert.Equal(["Fern"], answers);
    }

    [Fact]
    public void Digits_are_typed_into_the_keypad_and_the_keys_are_buttons_again_once_it_is_gone()
    {
        var keypad = OpenKeypad(isValue: true);
        // The leading 0 falls away because this is a value, and x is no digit.
        run.Play("type 04x2\npress A");
        Assert.Equal(["42"], answers);
        // Started again and then destroyed without confirming, so that the end of typing must come
        // from the destruction itself.
        run.Do(_ => keypad.Init(10, null, answers.Add, null, isNumInput: true));
        run.Play("wait 2");
        run.Do(_ => keypad.Owner.DestroyNow());
        Assert.False(run.Client.Input.IsTyping);
    }

    [Fact]
    public void At_the_seventh_character_the_cursor_jumps_to_OK_and_nothing_typed_is_logged()
    {
        OpenKeyboard(LanguageType.US, "");
        var log = new List<string>();
        run.Do(world => world.Log.Written += (_, line) => log.Add(line));
        // Seven presses type l, the eighth confirms on OK and the ninth must do nothing more. One
        // answer in the list proves both.
        Press("Left R A A A A A A A A A");
        Assert.Equal(["lllllll"], answers);
        Assert.DoesNotContain(log, line => line.Contains("lll"));
        run.Play("expect focus=null");
    }

    [Theory]
    [InlineData("  ", false, "can’t be used")]
    [InlineData("123", true, "can’t be used")]
    [InlineData("Mirel", true, "already has")]
    [InlineData("Twit", true, "can’t be used")]
    public void A_refused_text_stays_even_when_its_notice_is_closed_by_force(string text, bool needsLetter, string notice)
    {
        // With the flag a text needs a letter, which refuses 123; two blanks are refused without
        // it.
        OpenKeyboard(LanguageType.US, text).SetCheckIncludedFlg(needsLetter);
        run.Play("tap Decide\nwait 2\nexpect focus=DialogBoxController");
        run.Do(world =>
            Assert.Contains(notice, world.FindFirst<DialogBoxController>()!.Owner.Find("Background/Content/Message")!.Get<Label>()!.Text));
        run.Do(_ => DialogBoxController.CloseForce());
        run.Play("wait 2");
        Tap("Key0 Decide");
        // The refused text is still there and gets an A: 123 becomes 123A, and the two blanks
        // before the A are trimmed away.
        Assert.Equal([(text + "A").Trim()], answers);
    }

    [Theory]
    [InlineData("press A")]
    [InlineData("press Back")]
    public void An_improper_word_is_refused_with_a_notice_and_can_be_changed(string closing)
    {
        OpenKeyboard(LanguageType.US, "Twit");
        run.Play($"tap Decide\nwait 15\nexpect focus=DialogBoxController\n{closing}\nwait 15\nexpect focus=KeyboardController");
        Assert.Empty(answers);
        Tap("Key0 Decide");
        Assert.Equal(["TwitA"], answers);
    }

    [Theory]
    [InlineData("tap Key19\ntap Key22\ntap Key8\ntap Key19\npress A", "TWIT")]
    [InlineData("tap Key19\ntap Key22\ntap Key8\n" + TakeTByCursor, "TW")]
    [InlineData("type Twit\npress A", "Twit")]
    public void Confirming_once_too_often_adds_nothing_to_a_refused_name(string entry, string left)
    {
        OpenKeyboard(LanguageType.US, "");
        run.Play($"{entry}\nwait 15\nexpect focus=DialogBoxController\npress A\nwait 15\nexpect focus=KeyboardController");
        // The two presses confirm the refused text again and close the notice again. A letter
        // typed by either would show in the answer before the final a.
        run.Play("press A\nwait 15\npress A\nwait 15\ntap Tabs/1\ntap Key0\ntap Decide");
        Assert.Equal([left + "a"], answers);
    }

    [Fact]
    public void The_names_of_the_cores_people_and_of_the_caravan_are_taken_unless_the_player_has_that_name_already()
    {
        var keyboard = OpenKeyboard(LanguageType.US, "", script: "village_0");
        // Asked of the engine, so the test follows whatever name the stage gives. The padded form
        // in the loop shows that blanks around a name do not make it free.
        var member = run.Client.Ask(_ => OrvelEngine.Instance!.GetCaravanMemberName(0));
        foreach (var name in new[] { "Old Pell", member, $" {member} " })
        {
            run.Do(_ => keyboard.SetDefaultText(name));
            run.Play("tap Decide\nwait 15\nexpect focus=DialogBoxController\npress A\nwait 15\nexpect focus=KeyboardController");
        }
        Assert.Empty(answers);
        // The text is still the padded name from the last round. With the own name set it is
        // accepted, and the answer comes without the blanks.
        run.Do(_ => keyboard.OwnName = member);
        Tap("Decide");
        Assert.Equal([member], answers);
    }

    /// <summary>
    /// As a value 005 becomes 5; otherwise the zeros stay. 999 is cut to a limit of 500. Ten nines
    /// exceed int.MaxValue and must end at 2147483647 instead of overflowing, and a further key
    /// changes nothing. With -1 these entries are not cut.
    /// </summary>
    [Theory]
    [InlineData(true, -1, "Key0 Key0 Key5", "5")]
    [InlineData(false, -1, "Key0 Key0 Key5", "005")]
    [InlineData(true, 500, "Key9 Key9 Key9", "500")]
    [InlineData(true, int.MaxValue, "Key9 Key9 Key9 Key9 Key9 Key9 Key9 Key9 Key9 Key9 Key1", "2147483647")]
    public void The_keypad_keeps_values_within_their_limit(bool isValue, int limit, string taps, string expected)
    {
        OpenKeypad(isValue).SetNumberLimit(limit);
        Tap(taps);
        run.Play("press A");
        Assert.Equal([expected], answers);
    }

    [Fact]
    public void The_keypad_survives_A_at_once_B_without_a_way_back_and_zero_while_it_is_blocked()
    {
        var keypad = OpenKeypad(isValue: true);
        Press("A B A");
        // False blocks the keys, so the tapped 0 must leave no trace: the answer would otherwise
        // be 50. The second Decide must not give a second answer.
        run.Do(_ => keypad.SetInputWait(false));
        Tap("Key0");
        run.Do(_ => keypad.SetInputWait(true));
        Tap("Decide Decide");
        Assert.Equal(["5"], answers);
    }

    [Theory]
    [InlineData(LanguageType.JP, "Key1", "82A900")]
    [InlineData(LanguageType.GR, "Key31", "8C00")]
    public void The_village_name_stands_in_the_game_block(LanguageType language, string key, string bytes)
    {
        run = new GameRun(language);
        var entry = run.Open<VillageNameInputController>("ui/keyboard:VillageNameInput");
        run.Do(_ => entry.Init(() => answers.Add("closed")));
        run.Play("press A\nwait 20");
        // None of these presses may close the entry or leave a character in the name, since the
        // block has to begin with the bytes of the key tapped next.
        Press("B Back Y Y Y Y Y Y Y");
        Tap($"{key} Decide");
        run.Play("wait 20");
        // Destroying the entry after it has closed must not report the closing a second time.
        run.Do(_ => entry.Owner.DestroyNow());
        // Compared inside Do because a span cannot be handed out of the lambda. Just the beginning
        // is checked, up to the zero that ends the name.
        run.Do(_ => Assert.StartsWith(bytes, Convert.ToHexString(Village)));
        Assert.Equal(["closed"], answers);
    }

    static unsafe ReadOnlySpan<byte> Village => GameProxy.gameWork->m_village_top;

    T OpenPanel<T>(LanguageType language, string template, string? script = null) where T : Component
    {
        run = new GameRun(language);
        // The stage has to run before the panel opens, so that its names are known when a text is
        // checked.
        if (script is not null) run.Play($"start {script}");
        var panel = run.Open<T>($"ui/keyboard:{template}");
        run.Do(world =>
        {
            var canvas = world.AddObject("Canvas");
            canvas.Add<Canvas>().SortingOrder = 500;
            canvas.Add<CanvasScaler>();
            // The panel takes its placement relative to the canvas, whose order of 500 puts it
            // above canvases with lower ones.
            panel.Owner.SetParent(canvas, keepWorldPlacement: false);
        });
        return panel;
    }

    KeyboardController OpenKeyboard(LanguageType language, string text, string? script = null)
    {
        var keyboard = OpenPanel<KeyboardController>(language, "InputPanelMB", script);
        run.Do(_ =>
        {
            // Word check and default text are set before Init, all in one Do, so no frame shows a
            // half prepared keyboard.
            keyboard.SetNameNgWordFlg(true);
            keyboard.SetDefaultText(text);
            keyboard.Init(null, answers.Add, null, language);
        });
        run.Play("wait 2");
        return keyboard;
    }

    NumKeyboardController OpenKeypad(bool isValue)
    {
        var keypad = OpenPanel<NumKeyboardController>(LanguageType.US, "InputPanelNum");
        run.Do(_ => keypad.Init(10, null, answers.Add, null, isValue));
        run.Play("wait 2");
        return keypad;
    }

    /// <summary>
    /// "Key1 Key19" becomes the lines "tap Key1" and "tap Key19". A blank separates, so a name must
    /// not contain one; a slash as in Tabs/1 leads to a child.
    /// </summary>
    void Tap(string controls) => run.Play(string.Join('\n', controls.Split(' ').Select(control => $"tap {control}")));

    void Press(string buttons) => run.Play(string.Join('\n', buttons.Split(' ').Select(button => $"press {button}")));
}
