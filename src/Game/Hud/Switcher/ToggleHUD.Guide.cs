using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// The button guide comes when the player rests; the menu button goes while the player talks.
partial class ToggleHUD
{
    /// <summary>What counts as playing: directions, sticks and all buttons but the shoulders, Start and the back key.</summary>
    internal const PadStatusFlag ANY_KEY = (PadStatusFlag)0x0FCF0F0F;

    const float GuideDelay = 2;

    /// <summary>A talk is over after this many frames without a message.</summary>
    const int TalkEndFrames = 30;

    const int TalkEndFramesInNest = 60;

    /// <summary>A message is shown while any of its children is.</summary>
    [Setting] Transform? messageWindowRect;

    CommandType actionA;
    CommandType actionB;
    bool isShowHelp;
    bool isShowShop;
    bool isTalk;
    int talkFrameCount;

    /// <summary>Seconds since the last key.</summary>
    float timer;

    bool IsCovered => isShowShop || (IsZibLetter && !isZib) || IsWorldMapDialogShown
        || UIController.worldMap2D is { Owner.Active: true };

    bool IsMessageShown
    {
        get
        {
            var windows = messageWindowRect?.Owner.Children;
            for (var i = 0; i < windows?.Count; i++)
                if (windows[i].Active) return true;
            return isZib && LayerFactory.Instance?.AnyLayer() == true;
        }
    }

    /// <summary>A scene or a game is on: nothing of what the guide names can be done.</summary>
    static bool IsHeld => OrvelEngine.Instance is { UserControl: false };

    public bool IsTalkCommand() => actionA.IsTalk() || actionB.IsTalk();

    /// <summary>Tells that a shop or the storage is open, which have guides of their own.</summary>
    public void ShowShop(bool display)
    {
        isShowShop = display;
        if (display) timer = 0;
    }

    public void HidePadHelp()
    {
        ForgetGuide();
        PadHelpControllerFast.Instance?.Hide(isAnim: true);
    }

    /// <summary>The guide for the running script; only the touch forms are ever shown.</summary>
    internal static (PadHelpText Guide, bool IsMobile) ChooseGuide(CommandType actionA, bool isBattle, bool isCarrying, bool isChatOpen)
    {
        var isAlone = RoomManager.IsSingleMode;
        if (actionA == CommandType.COMMAND_JUNBI)
        {
            if (isAlone) return (PadHelpText.Standby_Single, false);
            return (isChatOpen ? PadHelpText.Standby_Multi : PadHelpText.CommandList_PrepareCommandClassic, false);
        }
        if (isCarrying) return (isAlone ? PadHelpText.Battle_Carrying_MB : PadHelpText.Battle_CarryingMulti_MB, true);
        if (!isAlone) return (PadHelpText.Battle_Multi_MB, true);
        if (HudScripts.IsTutorial) return (PadHelpText.Battle_Tutorial_MB, true);
        if (HudScripts.IsStream) return (PadHelpText.Battle_Stream_MB, true);
        if (HudScripts.IsLastArea || (isBattle && !HudScripts.HasWorkForZib)) return (PadHelpText.Battle_SingleNoZib_MB, true);
        return (isBattle ? PadHelpText.Battle_Single_MB : PadHelpText.Battle_Field_MB, true);
    }

    protected override void OnFrame()
    {
        if (IsCovered || hidingPartsOfHUD || OrvelEngine.isPausing || !displayed || FallenNotice.IsFallen)
        {
            if (isShowHelp && !IsCovered) WithdrawGuide();
            talkFrameCount = 0;
            return;
        }
        if (Player.GetMyPlayer() is not { } player) return;

        actionA = player.CheckCommand(0);
        actionB = player.CheckCommand(1);
        if (isShowHelp) WaitForKey();
        else WaitForRest();
    }

    static bool IsPressed(PadStatusFlag buttons) =>
        PadController.Instance is { } pad && (pad.IsButtonDown(buttons) || pad.IsButtonRepeat(buttons));

    void WithdrawGuide()
    {
        ForgetGuide();
        if (hidingPartsOfHUD) PadHelpControllerFast.Instance?.Hide(isAnim: true);
        // An open menu has put its own guide there.
        // The notice of a fall comes to stand there at once.
        else if (!IsMenuOpen) PadHelpControllerFast.Instance?.Hide(isAnim: !OrvelEngine.isPausing && !FallenNotice.IsFallen);
    }

    void ForgetGuide()
    {
        timer = 0;
        isShowHelp = false;
    }

    void WaitForKey()
    {
        talkFrameCount = 0;
        if (!IsPressed(ANY_KEY) && !IsHeld) return;
        TryBeginTalk();
        HidePadHelp();
    }

    void WaitForRest()
    {
        if (!isTalk || IsMessageShown) talkFrameCount = 0;
        else if (talkFrameCount++ >= (isZib ? TalkEndFramesInNest : TalkEndFrames)) EndTalk();

        if (IsPressed(ANY_KEY))
        {
            timer = 0;
            if (TryBeginTalk()) return;
        }
        else if (isTalk && IsTalkCommand())
        {
            // The core offers a talk again, so the last one is over.
            EndTalk();
        }

        timer += World.Clock.Delta;
        if (timer < GuideDelay) return;
        if (IsHeld || (IsMessageShown && isTalk)) timer = 0;
        else if (!isTalk) ShowGuide();
        else EndTalk();
    }

    void ShowGuide()
    {
        var (guide, isMobile) = ChooseGuide(actionA, isBattle, Player.GetReadyPlayer()?.IsCarryingItem() == true, IsChatOpen);
        isShowHelp = true;
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: true, isMobile);
    }

    bool TryBeginTalk()
    {
        var begins = (actionA.IsTalk() && IsPressed(PadStatusFlag.PAD_BUTTON_A))
            || (actionB.IsTalk() && IsPressed(PadStatusFlag.PAD_BUTTON_B));
        if (!begins) return false;
        isTalk = true;
        DisplayMobileMenuButton(false);
        return true;
    }

    void EndTalk()
    {
        isTalk = false;
        DisplayMobileMenuButton(showMobileUI);
    }
}
