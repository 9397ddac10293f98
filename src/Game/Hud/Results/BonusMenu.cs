using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud.BonusUI;
using Velmor.Game.Menus;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Hud;

/// <summary>The result screen of a stage: the members' points and ranks, then the pick of a reward.</summary>
public sealed partial class BonusMenu : FocusObject
{
    const int Seats = 4;

    /// <summary>Seconds for which a room looks at its points.</summary>
    const int OPEN_RESULT_WINDOW_INTERVAL = 5;

    const int TIMER_MESSAGE_ID = 99;
    const int FinalStage = 31;

    [Setting] BonusMenuPlayerScore[] scores = [];
    [Setting] BonusMenuPlayerFrame[] playerFrames = [];
    [Setting] BonusArtifacts artifactScreen = null!;
    [Setting] SceneObject pointsScreen = null!;

    /// <summary>The four places in which frames stand.</summary>
    [Setting] CanvasGroup[] freamPosGroup = [];

    [Setting] Button nextButton = null!;
    [Setting] DeedList? deeds;
    [Setting] SceneObject? cursolObj;
    [Setting] BonusMenuAnime anim = null!;

    /// <summary>Null in single play.</summary>
    IMultiScoreController? syncController;

    CanvasGroup mainCanvasGroup = null!;

    /// <summary>The core waits for this screen.</summary>
    internal bool IsOpen { get; private set; }

    bool scoreAnimeEnd;
    bool pointScreenShowEnd;

    /// <summary>The room has gone on to the pick.</summary>
    bool artifactShow;

    // By night the same place is a stage like any other.
    internal static bool IsClearSaveReserved => OrvelEngine.Instance is { IsCoreRunning: true } core && core.GetNowStageNo() == FinalStage
        && !WorldMapDungeonStageIDGetter.IsSpecialStage(WorldMapDungeonStageIDGetter.GetStageID(core.GetCurrentScriptName()));

    bool IsRoomPicking => syncController is { } room && room.IsOpenArtifactWindows() && !room.IsCloseResultWindows();

    public void Init() => Open();

    public void Open() => Open(MultiScoreController.Instance);

    /// <param name="room">Null in single play.</param>
    public void Open(IMultiScoreController? room)
    {
        // From here on the core waits, also for a result that can't be shown.
        IsOpen = true;
        // Who has won needs no guidance to the weir. It would switch his input off on the way home.
        ApplicationController.Instance?.SetTutorialFlag(false);
        try
        {
            Prepare(room);
        }
        catch
        {
            Abandon();
            throw;
        }
        TakeControl();
        anim.BgShow(() => anim.PlayerScoreShowAnime(OnScoresShown));
    }

    public void OnNextClick() => NextArtifact();

    /// <summary>Fades the screen out when the pick is over.</summary>
    public void CloseAnime()
    {
        anim.BgHide(null);
        anim.PlayerFrameMoveLeftHide(null);
        syncController?.Clear();
        if (IsClearSaveReserved) ApplicationController.Instance?.SetClearSaveAutoOpenFlg(true);
        QuendPluginIF.Orvel_DeleteBattleItems();
        RingMenuController.Instance?.UpdateCommandListUI(isForce: true);
        ShowActionTouchArea(true);
    }

    protected override void OnCreated()
    {
        mainCanvasGroup = Owner.GetOrAdd<CanvasGroup>();
        UIController.bonusMenu = this;
        nextButton.Clicked.Add(OnNextClick);
        artifactScreen.Ended.Add(PutAway);
        OrvelEngine.onChangeScript += Abandon;
    }

    protected override void OnFrame()
    {
        if (!IsOpen)
        {
            // A dialog that lay above the screen at its end may have handed the focus back to it.
            ReleaseFocus();
            return;
        }
        MarkTheAbsent();
        var isPressed = CanControl() && PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_A) == true;
        if (scoreAnimeEnd && isPressed) NextArtifact();

        if (artifactShow || artifactScreen.Owner.Active || !IsRoomPicking) return;
        artifactShow = true;
        SwitchArtifactScreen();
    }

    protected override void OnDisabled()
    {
        Abandon();
        mainCanvasGroup.BlocksTouches = false;
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        OrvelEngine.onChangeScript -= Abandon;
        UIController.Leave(this);
        base.OnDestroyed();
    }

    static void ShowActionTouchArea(bool show) => UIController.toggleHUD?.actionTouchArea?.Active = show;

    void Prepare(IMultiScoreController? room)
    {
        DialogBoxController.CloseForce();
        StageFlagMessages.Send();
        ClearHud();
        syncController = room;
        BonusMenuReset();
        deeds?.Owner.Active = false;
        pointsScreen.Active = true;

        if (room is null)
        {
            CalculateScores();
            CalculateRanks();
        }
        else
        {
            CalculateScoresForMulti(room);
        }
        SetupArtifacts();
        artifactScreen.SetCloseAction(CloseAnime);
        LoadBonusData();
        StartRoutine(PositionArtifacts());

        PadHelpControllerFast.Instance?.Init();
    }

    void ClearHud()
    {
        UIController.toggleHUD?.ShowLetterWaitGauge(false);
        if (UIController.letterMenu is { Owner.Active: true } letters) letters.CloseLetterController();
        PlayersUI.Instance?.HideZibLetterWait();
        cursolObj?.Active = false;
    }

    void TakeControl()
    {
        GrabFocus();
        UIController.SetInMenu(true);
        ShowActionTouchArea(false);
    }

    void OnScoresShown()
    {
        scoreAnimeEnd = true;
        mainCanvasGroup.BlocksTouches = true;
        deeds?.Owner.Active = syncController is null;
        if (pointScreenShowEnd || (syncController is not null && !RoomManager.IsHost)) return;
        PadHelpControllerFast.Instance?.SetText(PadHelpText.Result_Bonus, isAnim: false, isMobile: true);
        nextButton.Owner.Active = true;
        nextButton.Select();
    }

    void NextArtifact()
    {
        if (pointScreenShowEnd) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        LeavePoints();
        if (syncController is { } room) room.OpenArtifactWindows();
        else SwitchArtifactScreen();
    }

    void LeavePoints()
    {
        nextButton.Owner.Active = false;
        pointScreenShowEnd = true;
    }

    /// <summary>False: no turn of the pick has ended.</summary>
    bool OnTimeup(int messageId)
    {
        if (messageId == TIMER_MESSAGE_ID && !pointScreenShowEnd) syncController?.OpenArtifactWindows();
        return false;
    }

    void SwitchArtifactScreen()
    {
        // A room also goes on without this player's press.
        LeavePoints();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        anim.PlayerFrameMoveLeftHide(() =>
        {
            anim.RankSortPlayerFrame();
            anim.ArtifactBgShow(ShowPick);
        });
    }

    void ShowPick()
    {
        AudioManager.Instance?.PlaySE(SE.AF_ANIM);
        artifactScreen.ShowArtifact(() =>
        {
            sequence?.Kill();
            mainCanvasGroup.BlocksTouches = true;
        });
    }

    /// <summary>The screen goes before its end. The core must not go on waiting for it.</summary>
    void Abandon()
    {
        if (!IsOpen) return;
        DialogBoxController.CloseForce();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        ShowActionTouchArea(true);
        PutAway();
        OrvelEngine.Instance?.EndBonus();
    }

    void PutAway()
    {
        IsOpen = false;
        BonusMenuReset();
        ReleaseFocus();
        UIController.SetInMenu(false);
    }

    void BonusMenuReset()
    {
        scoreAnimeEnd = false;
        artifactShow = false;
        pointScreenShowEnd = false;
        ClearStaging();

        foreach (var place in freamPosGroup) place.Alpha = 1;
        mainCanvasGroup.Alpha = 0;
        mainCanvasGroup.BlocksTouches = false;
        pointsScreen.Get<CanvasGroup>()!.Alpha = 1;
        anim.BonusMenuReset();
        foreach (var frame in playerFrames) frame.BonusMenuReset();
        artifactScreen.BonusMenuReset();

        artifactScreen.Owner.Active = false;
        pointsScreen.Active = false;
        nextButton.Owner.Active = false;
        foreach (var frame in playerFrames)
        {
            frame.Get<CanvasGroup>()?.BlocksTouches = false;
            frame.Owner.Parent?.Get<CanvasGroup>()?.BlocksTouches = false;
        }
    }
}
