using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>The keyboard on the screen, for names and passwords. Its caller closes it by switching it off.</summary>
public sealed partial class KeyboardController : EntryPanel
{
    readonly KeyboardCursor cursor = new();

    /// <summary>Holds the 60 keys, row by row.</summary>
    [Setting] SceneObject keys = null!;

    LanguageType currentLanguageType = LanguageType.US;
    bool isMute;

    /// <summary>The text stands as it was proposed, so the first letter that is typed takes its place.</summary>
    bool isProposal;

    /// <summary>The last character came from the machine's keyboard or from a click, and not from the cursor.</summary>
    bool isTyped;

    /// <summary>The entry can't be cancelled.</summary>
    public bool isVillage { get; set; }

    protected override bool IsOpen => endCallback is not null;

    protected override bool TakesInput => IsOpen && phase == Phase.Typing;

    protected override bool CanGoBack => !isVillage && base.CanGoBack;

    protected override Button Selected => cursor.IsOnOk ? Ok : btns[cursor.Key];

    Button[] btns => field ??= [.. keys.Children.Select(key => key.Get<Button>()!)];

    /// <summary>Opens the keyboard with the text and the checks that were set before.</summary>
    /// <param name="languageType">Chooses the input modes; NONE keeps those that were added.</param>
    public void Init(Action? backCallback, Action<string> endCallback, Action? androidBackKeyCallback, LanguageType languageType)
    {
        this.backCallback = backCallback;
        this.endCallback = endCallback;
        androidBackCallback = androidBackKeyCallback;
        phase = Phase.Typing;
        isTyped = false;
        AddInputModes(languageType);
        ShowInputMode(0);
        cursor.SelectKey(0);
        Propose(Typed);
    }

    /// <summary>Fills the field, even beyond <see cref="EntryPanel.MaxNum"/>.</summary>
    public void SetDefaultText(string text)
    {
        isProposal = true;
        Propose(text);
    }

    public void SetVillageMode() => isVillage = true;

    public void SetSeMute() => isMute = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (number, key) in btns.Index()) ListenToKey(key, () => InputChar(number));
        foreach (var (number, tab) in toggles.Index()) tab.Changed.Add(isOn => OnTabChanged(number, isOn));
    }

    protected override void OnFrame()
    {
        ResumeAfterNotice();
        base.OnFrame();
    }

    protected override void OnButtons(PadController pad)
    {
        if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_L)) ChangeInputMode(-1);
        else if (pad.IsButtonRepeat(PadStatusFlag.PAD_TRIGGER_R)) ChangeInputMode(1);
        else base.OnButtons(pad);
    }

    protected override bool CursorMove(MoveDirection direction) => cursor.Move(direction, HasText);

    // The space bar confirms everywhere else, and may still be held from there.
    protected override void Type(char c)
    {
        if (c == ' ' && (!HasText || isProposal)) return;
        var offered = KeyTables.Offered(inputModes, c);
        // A password is opened to change a part of it.
        if (isProposal && offered is not null && currentLanguageType != LanguageType.NONE) Typed = "";
        isProposal = false;
        var text = TypedWith(offered);
        if (offered is null || text.Length > MaxNum)
        {
            Play(SE.BEEP);
            return;
        }
        Play(SE.DECISION);
        isTyped = true;
        Typed = text;
        cursor.SelectOk();
    }

    protected override void TextDelete()
    {
        isProposal = false;
        Play(SE.CANCEL);
        if (!HasText) return;
        Typed = Typed[..^1];
        if (!HasText) cursor.LeaveOk();
    }

    protected override void SelectOk() => cursor.SelectOk();

    protected override void BackEnter()
    {
        if (!isVillage) GoBack(backCallback);
    }

    protected override void OnAndroidBackKey()
    {
        if (!isVillage) base.OnAndroidBackKey();
    }

    protected override void Play(SE sound)
    {
        if (!isMute) base.Play(sound);
    }

    // A name that stands there already is taken by the first press; a password is opened to change it.
    void Propose(string text)
    {
        Typed = text;
        if (HasText && (IsFull || currentLanguageType != LanguageType.NONE)) cursor.SelectOk();
        else cursor.LeaveOk();
        Refresh();
    }

    void InputChar(int bn)
    {
        isProposal = false;
        isTyped = World.Get<InputState>().LastDevice == InputDevice.Pointer;
        if (bn >= KeyboardCursor.DeleteKey)
        {
            TextDelete();
            cursor.SelectKey(bn);
            return;
        }
        var c = KeyTables.Of(CurrentMode, bn);
        if (Voicing.IsMark(c)) TypeMark(c);
        else if (IsFull) Play(SE.BEEP);
        else TypeCharacter(bn, c);
    }

    void TypeCharacter(int bn, char c)
    {
        cursor.SelectKey(bn);
        if (c == KeyTables.Dead)
        {
            Play(SE.BEEP);
            return;
        }
        Play(SE.DECISION);
        Typed += c;
        if (!IsFull) return;
        cursor.SelectOk();
        PlayCursorSE();
    }

    // The machine's keyboard has a semi-voiced mark of its own, which stays as it is where it joins nothing.
    string TypedWith(char? c)
    {
        if (currentLanguageType != LanguageType.JP) return Typed + c;
        var joined = Voicing.ConvertSonantMark(Typed + (c == '゜' ? '°' : c));
        return joined.Length > Typed.Length ? Typed + c : joined;
    }

    // A mark may be typed into a full field, since it can join the character before it. The cursor doesn't follow it.
    void TypeMark(char mark)
    {
        Typed += mark;
        if (currentLanguageType == LanguageType.JP) Typed = Voicing.ConvertSonantMark(Typed);
        Play(Typed.Length > MaxNum ? SE.BEEP : SE.DECISION);
        if (!IsFull) return;
        Typed = Typed[..MaxNum];
        cursor.SelectOk();
    }
}
