using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>
/// What keyboard and keypad share: title, field, OK, the cursor, and how the pad is read. A panel has the focus for as long as it
/// is open. Nothing that is typed is ever logged.
/// </summary>
public abstract class EntryPanel : FocusObject
{
    static readonly int GrayscaleAmount = ShaderProperty.Id("_GrayscaleAmount");

    [Setting] Label titleText = null!;
    [Setting] EntryField entryField = null!;
    [Setting] Button okBtn = null!;

    /// <summary>Does for the pointer what B does; it shows when B leads anywhere.</summary>
    [Setting] Button backBtn = null!;

    /// <summary>Lies on the control that A presses, while the player plays with keys or pad.</summary>
    [Setting] UiRect cursorObj = null!;

    Material? okMaterial;
    long focusedInFrame;
    long cursorSoundFrame = -1;

    /// <summary>The most characters that can be typed.</summary>
    [Setting] public int MaxNum { get; set; }

    protected Action? backCallback { get; set; }

    protected Action? androidBackCallback { get; set; }

    /// <summary>Null once it has been called.</summary>
    protected Action<string>? endCallback { get; set; }

    protected string Typed { get; set; } = "";

    protected bool HasText => Typed.Length > 0;

    protected bool IsFull => Typed.Length >= MaxNum;

    /// <summary>Whether the panel waits for a text.</summary>
    protected abstract bool IsOpen { get; }

    protected virtual bool TakesInput => IsOpen;

    protected virtual bool CanGoBack => backCallback is not null;

    /// <summary>The control under the cursor.</summary>
    protected abstract Button? Selected { get; }

    protected Button Ok => okBtn;

    public void SetTitle(string title)
    {
        titleText.Text = title;
        titleText.Owner.Parent!.Active = title.Length > 0;
    }

    /// <summary>Moves the field away from its place in the template. The panel is flat: z changes nothing.</summary>
    public void SetInputTextLocalPos(float x, float y, float z) => entryField.SetOffset(new Vector2(x, y));

    // A panel that was closed below a dialog couldn't let go then.
    public override void OnGrabFocus(bool refocus)
    {
        focusedInFrame = World.Clock.Frame;
        if (IsOpen && IsRunning) World.Get<UserInterface>().Events.Select(null);
        else ReleaseFocus();
    }

    /// <summary>Takes what is typed while the panel still fades in.</summary>
    public void TypeAhead()
    {
        var input = World.Get<InputState>();
        input.SetTyping(this, true);
        if (input.TypedText is { Length: > 0 } text) TypeAll(text);
    }

    /// <summary>False when the direction means nothing where the cursor stands.</summary>
    protected abstract bool CursorMove(MoveDirection direction);

    /// <summary>Takes a character from the machine's own keyboard.</summary>
    protected abstract void Type(char c);

    protected abstract void TextDelete();

    protected abstract void SelectOk();

    protected abstract void OkEnter();

    protected abstract void BackEnter();

    protected virtual void OnAndroidBackKey() => GoBack(androidBackCallback);

    protected virtual void OnButtons(PadController pad)
    {
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) Selected?.Press();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B)) Do(BackEnter);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_ANDROID_BACK)) Do(OnAndroidBackKey);
        // Held, it empties the field and falls silent there.
        else if (HasText ? pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_Y) : pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) Do(TextDelete);
    }

    protected virtual void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected void PlayCursorSE()
    {
        if (cursorSoundFrame != World.Clock.Frame) Play(SE.CURSOR);
        cursorSoundFrame = World.Clock.Frame;
    }

    protected void GoBack(Action? callback)
    {
        if (callback is null) return;
        Play(SE.CANCEL);
        callback();
    }

    /// <summary>Closes the panel before the caller hears of the text, so that he may open it again at once.</summary>
    protected void HandOver()
    {
        var callback = endCallback;
        endCallback = null;
        Refresh();
        callback?.Invoke(Typed);
    }

    protected void Listen(Button button, Action pressed) => button.Clicked.Add(() => Do(pressed));

    /// <summary>Listens to a key that changes the text. Whoever clicks it sees no cursor, and means OK by the enter key.</summary>
    protected void ListenToKey(Button key, Action pressed) => Listen(key, () =>
    {
        pressed();
        if (HasText && World.Get<InputState>().LastDevice == InputDevice.Pointer) SelectOk();
    });

    /// <summary>Does what the player asks for, if the panel takes input now, and shows what came of it.</summary>
    protected void Do(Action asked)
    {
        if (!IsRunning || !TakesInput) return;
        asked();
        if (this.Exists()) Refresh();
    }

    /// <summary>Brings the picture and the focus in line with the state.</summary>
    protected void Refresh()
    {
        entryField.Show(Typed, MaxNum);
        okMaterial ??= okBtn.Target!.Material = new Material("UI/Default");
        okMaterial.SetFloat(GrayscaleAmount, HasText ? 0 : 1);
        backBtn.Owner.Active = CanGoBack;
        if (Selected is { } selected)
        {
            cursorObj.Owner.SetParent(selected.Owner, keepWorldPlacement: false);
            cursorObj.Owner.SiblingIndex = 0;
            cursorObj.Fill();
        }
        if (IsOpen && IsRunning) GrabFocus();
        else ReleaseFocus();
    }

    protected override void OnCreated()
    {
        Listen(okBtn, OkEnter);
        Listen(backBtn, BackEnter);
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled()
    {
        World.Get<InputState>().SetTyping(this, false);
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        // The press that opened the panel is not meant for it.
        if (!TakesInput || !CanControl() || focusedInFrame == World.Clock.Frame || PadController.Instance is not { } pad) return;
        if (World.Get<InputState>().TypedText is { Length: > 0 } text) TypeAll(text);
        if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_UP | PadStatusFlag.PAD_BUTTON_DIGIT_UP)) Move(MoveDirection.Up);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_DOWN | PadStatusFlag.PAD_BUTTON_DIGIT_DOWN)) Move(MoveDirection.Down);
        if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_LEFT | PadStatusFlag.PAD_BUTTON_DIGIT_LEFT)) Move(MoveDirection.Left);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_BUTTON_RIGHT | PadStatusFlag.PAD_BUTTON_DIGIT_RIGHT)) Move(MoveDirection.Right);
        OnButtons(pad);
    }

    protected override void OnLateFrame()
    {
        var input = World.Get<InputState>();
        input.SetTyping(this, TakesInput && CanControl());
        cursorObj.Owner.Active = TakesInput && Selected is not null && input.LastDevice != InputDevice.Pointer;
    }

    void TypeAll(string text)
    {
        foreach (var c in text) Type(c);
        Refresh();
    }

    void Move(MoveDirection direction)
    {
        if (!CursorMove(direction)) return;
        PlayCursorSE();
        Refresh();
    }
}
