using System.Collections;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>One dialogue window, from the message that opens it to its closing. It is used again for each message of its number.</summary>
public sealed partial class MessageWindow : Component
{
    const int WINDOW_FADE_SPEED = 8;

    /// <summary>How long a message that breaks into a fight takes no press: that one was meant for a foe.</summary>
    const int DeafFrames = 12;

    /// <summary>What follows sooner belongs to the same talk.</summary>
    const int TalkPause = 10;

    /// <summary>The topmost object of the template, which is on while the window is.</summary>
    [Setting] SceneObject holder = null!;

    /// <summary>Covers the screen, so that a tap anywhere does what A does.</summary>
    [Setting] Graphic tapTarget = null!;

    [Setting] MessageFrame frame = null!;
    [Setting] Label messageText = null!;
    [Setting] ChoicePanel choices = null!;

    /// <summary>The materials of the message colours, for paper and for all other ground.</summary>
    [Setting] Material[] darkInks = [];

    [Setting] Material[] lightInks = [];

    ParsedMessage message = new([]);
    bool blockInput;
    bool chooseSelected;
    bool breaksIntoFight;
    long hearsFromFrame;
    long? closedInFrame;

    public enum WIN_STATE
    {
        STB,
        START,
        OPENED,
        CLOSING,
        /// <summary>It was asked to close before it was open.</summary>
        OPEN_WAIT_THEN_CLOSE,
    }

    public WIN_STATE WinState { get; private set; }

    public MessageKind Kind { get; private set; } = new();

    /// <summary>What the core waits for. A page that the core is to close itself ends it while the window still stands.</summary>
    public bool InUse { get; private set; }

    public bool IsChoice => message.chooseOptions;

    internal SceneObject Holder => holder;

    internal int[] vars => message.vars;

    public int GetWindowNo() => Kind.no;

    public void SetBlockInput(bool block) => blockInput = block;

    public void SetRoot(SceneObject parent)
    {
        if (holder.Parent != parent) holder.SetParent(parent, keepWorldPlacement: false);
    }

    public int GetMessageValue(int index) => message.GetMessageValue(index);

    public void SetMessageValue(int index, int value) => message.SetMessageValue(index, value);

    /// <summary>Shows a message of the core. Its bytes are read inside this call.</summary>
    public unsafe void Init(in MessageInfo info, int[] values, bool isDiary)
    {
        Begin(values, NewKind() with
        {
            no = info.no,
            x = info.x,
            y = info.y,
            attr = (MessageAttributes)info.attr,
            padmask = info.padmask,
            face = info.face,
            npcName = info.name,
            messageTag = info.tag,
            isDiary = isDiary,
        });
        if (Kind.CheckIgnoreMessage)
        {
            DeactivateWindow();
            return;
        }
        Show(MessageParser.Parse(MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)info.msg), Kind, values));
        MessageHud.OnOpening(Kind);
    }

    /// <summary>Shows a ready text, which goes by itself.</summary>
    public void Init(int windowId, int padmask, string text, int[] values, bool isChatMessage)
    {
        Begin(values, NewKind() with
        {
            no = windowId,
            attr = MessageAttributes.MAINMES_SYSMES | MessageAttributes.MAINMES_FASTMES,
            padmask = padmask,
            isChatMessage = isChatMessage,
        });
        Show(MessageParser.ParseMessageUTF8(text, Kind, values));
    }

    /// <summary>Lays the message out and opens the window, from the beginning.</summary>
    public void StartMessage()
    {
        if (WinState is not (WIN_STATE.START or WIN_STATE.OPENED)) return;
        StopRoutines();
        WinState = WIN_STATE.START;
        StartRoutine(StartMessageCo());
    }

    public void CloseWindow()
    {
        if (WinState == WIN_STATE.OPENED) CloseWindowOperation();
        else if (WinState == WIN_STATE.START) WinState = WIN_STATE.OPEN_WAIT_THEN_CLOSE;
        else blockInput = false;
    }

    protected override void OnCreated()
    {
        foreach (var ink in darkInks.Concat(lightInks)) TextLibrary.Of(World).Add(ink);
        choices.Chosen.Add(OnChosen);
    }

    // Its routines end with its object, and the core must not wait for them.
    protected override void OnDisabled() => DeactivateWindow();

    static MessageKind NewKind() => new()
    {
        Script = OrvelEngine.Instance?.GetCurrentScriptName() ?? "",
        isJapanese = LanguageManager.IsJapanese,
        IsEnglishVersion = ApplicationController.Instance?.GetTextLanguage() is LanguageType.US or LanguageType.UK,
    };

    void Begin(int[] values, MessageKind kind)
    {
        Abandon();
        breaksIntoFight = OrvelEngine.Instance?.IsBattleStage == true && !(World.Clock.Frame - closedInFrame <= TalkPause);
        Kind = kind;
        message = new ParsedMessage(values);
        blockInput = false;
        chooseSelected = false;
        currentPageNo = 0;
    }

    void Show(ParsedMessage parsed)
    {
        message = parsed;
        holder.Active = true;
        tapTarget.TakesTouches = Kind.IsPlayerInputAllowed && !Kind.IsInGamePlayerMessage;
        InUse = true;
        WinState = WIN_STATE.START;
        StartMessage();
    }

    IEnumerator StartMessageCo()
    {
        ClearMessageWindow();
        choices.Hide();
        BuildTextMeshMessageText();
        frame.Prepare(Kind, pages.Select(page => page.Markup));
        // A canvas that is new has its size from the next frame on.
        yield return null;

        frame.SetPosition(message);
        if (IsChoice) frame.Lift(choices.Place(Kind, frame));
        if (Kind.fastOpen || !Kind.HasBackground)
        {
            frame.SetOpenness(1);
        }
        else
        {
            Play(SE.WIN_OPEN);
            yield return AnimateWindow(from: 0, to: 1);
        }

        var closesAtOnce = WinState == WIN_STATE.OPEN_WAIT_THEN_CLOSE;
        WinState = WIN_STATE.OPENED;
        hearsFromFrame = World.Clock.Frame + (breaksIntoFight ? DeafFrames : 0);
        blockInput = false;
        if (closesAtOnce) CloseWindowOperation();
        else StartRoutine(PrepareMessage());
    }

    void CloseWindowOperation()
    {
        StopMessage();
        WinState = WIN_STATE.CLOSING;
        if (IsChoice && Kind.fastClose)
        {
            DeactivateWindow();
            return;
        }
        if (Kind.HasBackground) Play(SE.WIN_CLOSE);
        StartRoutine(CloseWindowCo());
    }

    IEnumerator CloseWindowCo()
    {
        yield return AnimateWindow(from: 1, to: 0);
        DeactivateWindow();
    }

    IEnumerator AnimateWindow(float from, float to)
    {
        for (var passed = 0; passed < WINDOW_FADE_SPEED; passed++)
        {
            frame.SetOpenness(float.Lerp(from, to, (float)passed / WINDOW_FADE_SPEED), isAtRest: false);
            yield return null;
        }
        frame.SetOpenness(to);
    }

    void DeactivateWindow()
    {
        Abandon();
        holder.Active = false;
    }

    /// <summary>Ends the message wherever it stands. Its values and its answer stay readable.</summary>
    void Abandon()
    {
        if (WinState == WIN_STATE.STB) return;
        if (WinState != WIN_STATE.CLOSING) StopMessage();
        StopRoutines();
        message.ReturnRecords();
        InUse = false;
        closedInFrame = World.Clock.Frame;
        WinState = WIN_STATE.STB;
    }

    /// <summary>Takes away the words and the answers, and gives back what the message has taken from the HUD.</summary>
    void StopMessage()
    {
        StopRoutines();
        ClearMessageWindow();
        choices.Hide();
        MessageHud.OnClosing(Kind, wasLeftUnanswered: IsChoice && !chooseSelected);
    }

    void ClearMessageWindow()
    {
        World.Routines.Stop(textMeshFadeCo);
        messageText.Text = "";
        ShownText = "";
        isShowed = false;
        frame.ShowsPrompt = false;
        AudioManager.Instance?.StopMessageVoice(Kind.messageTag, currentPageNo, Kind.npcName);
    }

    void Play(SE sound)
    {
        if (!Kind.noSound) AudioManager.Instance?.PlaySE(sound);
    }
}
