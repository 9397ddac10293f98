using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.WorldMap.WorldMapMenuController;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The player turns the ring and chooses an entry.</summary>
public sealed class WorldMapMenuSelectState : WorldMapMenuState
{
    /// <summary>How long A and B have no effect after the ring has come up.</summary>
    const float DeafSeconds = 1;

    /// <summary>By <see cref="MenuKind"/>.</summary>
    static readonly (MenuText Detail, ScreenSource Screen)[] Entries =
    [
        (MenuText.GoAdventureDetail, ScreenSource.CharacterSelect),
        (MenuText.FriendDetail, ScreenSource.Friend),
        (MenuText.DiaryDetail, ScreenSource.Diary),
        (MenuText.LetterDetail, ScreenSource.Letter),
        (MenuText.OptionDetail, ScreenSource.Options),
        (MenuText.SaveLoadDetail, ScreenSource.SaveLoad),
        (MenuText.MultiplayDetail, ScreenSource.MatchingSelect),
    ];

    [Setting] Label bottomText = null!;

    int describedSlot = -1;
    bool wait;

    /// <summary>Was pressed too early or while the ring turned, and counts when it may: A to choose, B to leave.</summary>
    PadStatusFlag due;

    MenuKind AutoOpenKind => ctr switch
    {
        { SaveLoadAutoOpen: true } => MenuKind.SAVE_LOAD,
        { DiaryAutoOpen: true } => MenuKind.DIARY,
        { MatchingSelectRoomAutoOpen: true } => MenuKind.MULTIPLAYER,
        _ => MenuKind.NONE,
    };

    public override void OnStateEnter()
    {
        OnStateSysEnter();
        wait = false;
        due = 0;
        ctr.UI3DCameraDisable();
    }

    public override void OnStateExecute()
    {
        if (wait || !Carousel.Owner.IsActive) return;
        if (AutoOpenKind is not MenuKind.NONE and var kind)
        {
            ctr.SelectMenuKind = kind;
            Carousel.SetPos((int)kind);
            GoTo(Step.SUBMENU);
            return;
        }
        if (UIController.TutorialUI is { IsDisplay: true }) return;
        Describe();
        if (PadController.Instance is { } pad && DialogBoxController.Instance is not { IsShown: true }) ReadPad(pad);
    }

    public override void OnStateExit() => wait = false;

    /// <summary>Leaves the menu as soon as the ring takes presses.</summary>
    public void LeaveWhenReady() => due = PAD_BUTTON_B;

    public void SelectMenu()
    {
        if (wait || ctr.IsTutorial) return;
        due = 0;
        var kind = (MenuKind)Carousel.GetSelectedObject();
        ctr.SelectMenuKind = kind;
        var needsService = kind is MenuKind.FRIENDS or MenuKind.MULTIPLAYER;
        var isOutdated = needsService && NetworkManager.WebApi?.ForcedUpdateClient == true;
        var isClosed = needsService && NetworkManager.IsClosed;
        if (IsRefused(kind) || !(Entries[(int)kind].Screen.IsInstalled || isOutdated || isClosed))
        {
            Play(SE.BEEP);
            return;
        }

        SetWaiting(true);
        ctr.ShowPadHelp(false);
        Play(SE.DECISION);
        if (isOutdated) Excuse(SystemText.A15);
        else if (isClosed) NetworkManager.ServiceCheck(OnServiceChecked);
        else Open();
    }

    protected override void OnCreated() => bottomText.Text = "";

    void Describe()
    {
        var guide = IsFirstPlay ? PadHelpText.Worldmap_MenuTutorial : PadHelpText.Worldmap_Menu;
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: true);
        if (describedSlot == Carousel.GetSelectedObject()) return;
        describedSlot = Carousel.GetSelectedObject();
        bottomText.SetGameText(Entries[describedSlot].Detail);
    }

    void ReadPad(PadController pad)
    {
        // The next slot stands to the left of the one in front.
        if (pad.IsButtonDown(PAD_BUTTON_LEFT)) Turn(Carousel.RotateRight);
        else if (pad.IsButtonDown(PAD_BUTTON_RIGHT)) Turn(Carousel.RotateLeft);
        else Press(pad, isDeaf: elapsedTime <= DeafSeconds);
    }

    void Press(PadController pad, bool isDeaf)
    {
        // Who comes from a screen and goes on pressing B wants to leave. Who comes from the road has only opened the ring twice.
        var hearsB = !isDeaf || ctr.Fsm.GetPreviousState() == Step.SUBMENU;
        if (!ctr.IsTutorial && pad.IsButtonDown(PAD_BUTTON_A)) due = PAD_BUTTON_A;
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) due = hearsB ? PAD_BUTTON_B : 0;
        if (isDeaf || due == 0 || Carousel.IsCarouselMoving()) return;
        var leaves = due == PAD_BUTTON_B;
        due = 0;
        if (!leaves) SelectMenu();
        else if (CheckCaravan()) GoTo(Step.CLOSE);
    }

    // Who turns on has not meant what was on its way to the front.
    void Turn(Action rotate)
    {
        due = 0;
        rotate();
    }

    void SetWaiting(bool waits) => wait = Carousel.IsStop = waits;

    void Excuse(TextId reason) => WorldMapDialogs.Tell(this, reason, () => SetWaiting(false));

    void OnServiceChecked(ErrorCode code)
    {
        if (IsDestroyed) return;
        if (code == ErrorCode.None) Open();
        else Excuse(NetworkManager.CheckNetwork() ? NetworkManager.Unreachable : SystemText.A12);
    }

    void Open() => Carousel.SelectTargetAnime(() =>
    {
        Play(SE.MENU_NEXT);
        GoTo(Step.SUBMENU);
        Carousel.IsStop = false;
    });
}
