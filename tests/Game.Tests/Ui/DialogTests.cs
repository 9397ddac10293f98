/*
 * Checks the dialog box through its whole life: opening, choosing, closing and being interrupted
 * on the way. Sounds and chosen actions go into one list, so a test sees their order as well as
 * their number. Opening and closing take several frames, and most tests differ in what happens
 * during them. The constructor builds the dialog by hand from the parts that its settings name.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Back = Velmor.Game.Ui.DialogBoxController.AndroidBackButtonAssign;

namespace Velmor.Game.Tests.Ui;

public class DialogTests : HandsRun
{
    /// <summary>Frames until the dialog has opened or closed.</summary>
    const int Growth = 9;

    readonly List<string> events = [];
    readonly DialogBoxController dialog;

    public DialogTests()
    {
        World.AddObject("Audio").Add<AudioManager>().Asked += sound => events.Add(sound.ToString());
        var owner = AddArea("Dialog");
        // Inactive until all settings are in place, so that the dialog does not start without its
        // parts.
        owner.Active = false;
        dialog = owner.Add<DialogBoxController>();
        var content = AddPart<Image>(owner, "Content").Owner;
        Set("canvasGroup", owner.Add<CanvasGroup>());
        Set("content", content.Get<UiRect>()!);
        Set("messageText", AddPart<Label>(content, "Message"));
        // The setting names are made from these two words, as in "acceptButton".
        foreach (var name in new[] { "accept", "decline" })
        {
            var button = AddPart<Button>(content, name);
            Set(name + "Button", button);
            Set(name + "Text", AddPart<Label>(button.Owner, "Text"));
            Set(name + "OptionCursor", button.Owner.AddChild("Cursor"));
        }
        owner.Active = true;
        Frames(1);
    }

    [Fact]
    public void The_chosen_action_runs_after_the_dialog_has_closed()
    {
        Ask();
        // The dialog is still opening, so this key is ignored and does not count later either.
        Tap(Key.Space);
        Assert.Empty(events);
        Frames(Growth);
        Tap(Key.Space);
        // The sound comes with the key, but the action waits until the dialog has closed.
        Assert.Equal(["DECISION"], events);
        Frames(Growth);
        Assert.Equal(["DECISION", "declined"], events);
    }

    [Fact]
    public void The_back_key_first_moves_the_cursor_and_then_presses()
    {
        Ask();
        Frames(Growth);
        // Moves away from the decline button, which the dialog starts on and which the back key
        // stands for.
        Tap(Key.Right);
        events.Clear();
        Hold(Key.Escape);
        // Holding the key must not count as a second press, which would answer already.
        Frames(5);
        Assert.Equal(["CURSOR"], events);
        LetGo(Key.Escape);
        Frames(1);
        Tap(Key.Escape);
        Frames(Growth);
        Assert.Equal(["CURSOR", "DECISION", "declined"], events);
    }

    [Theory]
    [InlineData(Key.X)]
    [InlineData(Key.Escape)]
    public void With_one_button_leaving_is_accepting(Key key)
    {
        // Both keys run the only action, even with no button assigned to the back key, but with
        // the sound of a cancel.
        DialogBoxController.EasyShow("Saved.", "OK", () => events.Add("accepted"), Back.None);
        Frames(Growth);
        Tap(key);
        Frames(Growth);
        Assert.Equal(["CANCEL", "accepted"], events);
    }

    /// <summary>
    /// Three frames catch the dialog while it opens, and twenty when it is open.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(false, 20)]
    [InlineData(true, 20)]
    public void Loading_a_scene_closes_it_without_an_answer_unless_told_otherwise(bool stays, int frames)
    {
        Ask();
        DialogBoxController.ChangeDisableForceCloseFlag(stays);
        Frames(frames);
        World.ReportLoaded(World.ActiveScene, additive: false);
        Frames(Growth);
        Assert.Equal(stays ? 1 : 0, dialog.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(stays, FocusStacker.Instance!.IsFocused(dialog));
        Assert.Empty(events);
    }

    [Fact]
    public void An_answer_stands_when_a_scene_comes_while_the_dialog_closes()
    {
        Ask();
        Frames(Growth);
        Tap(Key.Space);
        // The choice is already made, so the scene may not swallow its action, unlike a dialog
        // that has no answer yet.
        World.ReportLoaded(World.ActiveScene, additive: false);
        Frames(Growth);
        Assert.Equal(["DECISION", "declined"], events);
        Assert.False(dialog.IsShown);
    }

    [Fact]
    public void Shown_again_while_it_closes_it_runs_the_old_action_and_stays()
    {
        Ask();
        Frames(Growth);
        Tap(Key.Space);
        var count = dialog.OpenDlgCount;
        DialogBoxController.EasyShow("Again?", "OK", null, Back.Accept);
        // Time enough for the rest of the closing and for the new opening.
        Frames(2 * Growth);
        Assert.Equal(["DECISION", "declined"], events);
        // The count tells the second dialog from the first, though both use the same object.
        Assert.NotEqual(count, dialog.OpenDlgCount);
        Assert.Equal(1, dialog.Get<CanvasGroup>()!.Alpha);
        // The back key must belong to the new dialog's only button, not to the old decline.
        Assert.Equal(Back.Accept, dialog.GetAndroidBackButtonObject() == dialog.GetActiveButton() ? Back.Accept : Back.None);
    }

    /// <summary>
    /// All of these frames are fewer than Growth, so each change of direction comes in the middle
    /// of a movement or before it starts.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 2)]
    [InlineData(3, 5)]
    public void Hidden_while_it_opens_and_shown_while_it_closes_it_opens_and_answers(int framesOpening, int framesClosing)
    {
        Ask();
        Frames(framesOpening);
        dialog.Hide(() => events.Add("hidden"));
        Frames(framesClosing);
        Ask();
        Frames(Growth);
        Tap(Key.Space);
        Frames(Growth);
        // The callback of Hide still runs, once and before the new answer.
        Assert.Equal(["hidden", "DECISION", "declined"], events);
        // The interrupted rounds must not leave an entry behind, or whatever lies below would stay
        // deaf.
        Assert.True(FocusStacker.Instance!.IsStackEmpty());
    }

    void Ask() => DialogBoxController.EasyShow(
        "Leave?", "Yes", "No", () => events.Add("accepted"), () => events.Add("declined"), Back.Decline);

    void Set(string setting, object value) => Set(dialog, setting, value);

    static T AddPart<T>(SceneObject parent, string name) where T : Component, new()
    {
        var part = parent.AddChild(name);
        // Every part needs a rect, and the dialog's "content" setting is read from one.
        part.GetOrAdd<UiRect>();
        return part.Add<T>();
    }
}
