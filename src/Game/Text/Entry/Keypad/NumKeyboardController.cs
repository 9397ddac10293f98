using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Text.KeypadCursor;

namespace Velmor.Game.Text;

/// <summary>The keypad on the screen, for amounts and codes. After OK or back it is blocked until its caller opens it again.</summary>
public sealed class NumKeyboardController : EntryPanel
{
    const string numTbl = "789456123";
    const string zeroNumChar = "0";
    const int NoLimit = -1;

    readonly KeypadCursor cursor = new();

    /// <summary>The nine digit keys, row by row.</summary>
    [Setting] Button[] btns = [];
    [Setting] Button zeroBtn = null!;
    [Setting] Button deleteBtn = null!;

    bool isNumInput;
    bool isInputWait = true;
    int numberLimit = NoLimit;

    protected override bool IsOpen => isInputWait && endCallback is not null;

    protected override Button? Selected => cursor.IsOnOk ? Ok : cursor.At switch
    {
        Place.Digit => btns[cursor.Key],
        Place.Zero => zeroBtn,
        Place.Delete => deleteBtn,
        _ => null,
    };

    /// <summary>Opens the keypad without a limit and with nothing selected. The text stays.</summary>
    /// <param name="isNumInput">The text is a value: a lone zero gives way to the next digit.</param>
    public void Init(int maxNum, Action? backCallback, Action<string> endCallback, Action? androidBackKeyCallback, bool isNumInput)
    {
        MaxNum = maxNum;
        this.isNumInput = isNumInput;
        isInputWait = true;
        numberLimit = NoLimit;
        cursor.Clear();
        SetCallback(backCallback, endCallback, androidBackKeyCallback);
    }

    public void SetCallback(Action? backCallback, Action<string> endCallback, Action? androidBackKeyCallback)
    {
        this.backCallback = backCallback;
        this.endCallback = endCallback;
        androidBackCallback = androidBackKeyCallback;
        PadHelpControllerFast.Instance?.SetText(PadHelpText.CreateChara_InputName, isAnim: false, isMobile: false);
        Refresh();
    }

    /// <summary>Fills the field and, unless it is empty, selects OK.</summary>
    public void SetDefultText(string text)
    {
        cursor.Clear();
        if (text.Length > 0) cursor.SelectOk();
        SetText(WithinLimit(text));
    }

    public void SetText(string str)
    {
        Typed = str;
        Refresh();
    }

    public void SetNum(int iNum) => SetText(iNum.ToString(CultureInfo.InvariantCulture));

    /// <summary>From now on a greater value is replaced by this one; a negative one sets no limit.</summary>
    public void SetNumberLimit(int iLimit) => numberLimit = Math.Max(iLimit, NoLimit);

    /// <summary>False blocks the keypad, for as long as its caller checks a value.</summary>
    public void SetInputWait(bool flag)
    {
        isInputWait = flag;
        Refresh();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (number, key) in btns.Index())
            ListenToKey(key, () =>
            {
                cursor.SelectDigit(number);
                TypeDigit(numTbl[number]);
            });
        ListenToKey(zeroBtn, () =>
        {
            cursor.Select(Place.Zero);
            TypeDigit(zeroNumChar[0]);
        });
        ListenToKey(deleteBtn, () =>
        {
            cursor.Select(Place.Delete);
            TextDelete();
        });
    }

    protected override void OnButtons(PadController pad)
    {
        if (Selected is null && pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A))
        {
            Do(cursor.SelectMiddle);
            PlayCursorSE();
            return;
        }
        base.OnButtons(pad);
    }

    protected override bool CursorMove(MoveDirection direction) => cursor.Move(direction, HasText, hasDelete: deleteBtn.Owner.Active);

    protected override void Type(char c)
    {
        if (!char.IsAsciiDigit(c)) return;
        TypeDigit(c);
        if (HasText) cursor.SelectOk();
    }

    protected override void TextDelete()
    {
        Play(SE.CANCEL);
        if (!HasText) return;
        Typed = WithinLimit(Typed[..^1]);
        if (!HasText) cursor.LeaveOk();
    }

    protected override void SelectOk() => cursor.SelectOk();

    protected override void OkEnter()
    {
        if (!cursor.IsOnOk) cursor.SelectOk();
        Play(HasText ? SE.DECISION : SE.BEEP);
        if (!HasText) return;
        Block();
        HandOver();
    }

    protected override void BackEnter()
    {
        if (backCallback is null) return;
        Block();
        GoBack(backCallback);
    }

    void Block()
    {
        SetInputWait(false);
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
    }

    void TypeDigit(char digit)
    {
        Play(IsFull ? SE.BEEP : SE.DECISION);
        if (IsFull) return;
        Typed = WithinLimit(isNumInput && Typed == zeroNumChar ? $"{digit}" : Typed + digit);
        if (!IsFull) return;
        cursor.SelectOk();
        PlayCursorSE();
    }

    // What is too big to be read as a number is over every limit.
    string WithinLimit(string text)
    {
        if (numberLimit == NoLimit || text.Length == 0) return text;
        var fits = int.TryParse(text, CultureInfo.InvariantCulture, out var value) && value <= numberLimit;
        return fits ? text : numberLimit.ToString(CultureInfo.InvariantCulture);
    }
}
