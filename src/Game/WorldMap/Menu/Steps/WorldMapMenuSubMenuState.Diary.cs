/*
 * Takes the diary from the ring to the reader and back. OpenDiary sends the book up, and once it
 * has arrived and the screen is loaded, DisplayDiaryUI hands over control; OnDiaryClose sends the
 * book back, and OnBookReturned ends the state. A press of B on the way back is kept for the
 * select state. In a first game the tutorial follows, and the ring is then turned to the adventure
 * entry.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Ui;
using static Velmor.Game.WorldMap.WorldMapMenuController;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

// The diary is the ring's own book, which flies up and opens. In a first game the menu's tutorial follows it.
partial class WorldMapMenuSubMenuState
{
    const int AutoOpenFrames = 2;

    /// <summary>The book flies back to the ring, which is seen already.</summary>
    bool isBookReturning;

    /// <summary>B was pressed meanwhile.</summary>
    bool leavesRing;

    /// <summary>Calls something once the tutorial windows are loaded, unless a tutorial is under way.</summary>
    public void OpenTutorial(Action<TutorialController?> callback)
    {
        if (ctr.IsTutorial) return;
        ctr.IsTutorial = true;
        ctr.WithTutorials(callback);
    }

    public override void OnStateExecute()
    {
        const PadStatusFlag Back = PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK;
        leavesRing |= isBookReturning && PadController.Instance?.IsButtonDown(Back) == true;
    }

    void OpenDiary()
    {
        Carousel.SetDiaryCameraCulling();
        Panel.DiaryShow(() => Carousel.SetActiveObjects(false, skipDiary: true));
        if (!ctr.DiaryAutoOpen)
        {
            OpenDiaryMenu(openToLatest: false, skipMove: false);
            return;
        }
        // Cleared at once, because the select state leads back here as long as the wish stands.
        ctr.DiaryAutoOpen = false;
        uiCtr.WorldMenuOpen = false;
        ctr.AfterFrames(AutoOpenFrames, AutoOpenDiaryMenu);
    }

    void AutoOpenDiaryMenu()
    {
        Carousel.SetDiaryAnimatorWorldMenuForceFlg();
        OpenDiaryMenu(openToLatest: true, skipMove: true);
    }

    void OpenDiaryMenu(bool openToLatest, bool skipMove)
    {
        World.Log.Info($"OpenDiaryMenu openToLatest:{openToLatest} skipMove:{skipMove}");
        // The callback is given with the move only if the screen exists; otherwise it is set after
        // loading, so that Display finds a controller.
        var isLoaded = UIController.diaryController is not null;
        Carousel.MoveDiaryModel(true, skipMove, isLoaded ? Display : null);
        if (!isLoaded) Loader.InitDiary(Parent, () => Carousel.SetAnimationFinishedCallback(Display));

        void Display() => DisplayDiaryUI(openToLatest);
    }

    void DisplayDiaryUI(bool openToLatest)
    {
        if (UIController.diaryController is not { } diary)
        {
            // Without a screen the diary counts as closed, so the book still returns and the state
            // still ends.
            OnDiaryClose();
            return;
        }
        // A screen that has outlasted a replayed memory belongs to this world map from now on.
        diary.Owner.SetParent(Parent, keepWorldPlacement: false);
        diary.SetDiaryAnimator(Carousel.GetDiaryAnimator());
        Carousel.RemoveWMenuCameraCullingDiary();
        diary.ActivateDiaryController(OnDiaryClose, openToLatest);
    }

    void OnDiaryClose()
    {
        if (!IsRunning) return;
        ctr.HoldsHandsForDiary = false;
        PadController.Instance?.ActivateInput();
        // The ring stays stopped through the tutorial; TurnToAdventure lets it go.
        if (IsFirstPlay) Carousel.IsStop = true;
        Carousel.AddWMenuCameraCullingDiary();
        Carousel.SetActiveObjects(true, skipDiary: false);
        Panel.DiaryHide(Carousel.ResetDiaryCameraCulling);
        Play(SE.MENU_CLOSE);
        (isBookReturning, leavesRing) = (true, false);
        Carousel.MoveDiaryModel(false, skipMove: false, OnBookReturned);
    }

    void OnBookReturned()
    {
        uiCtr.WorldMenuOpen = false;
        ctr.ChangeWorldMapIconGrayScale();
        ctr.TitleObjsSetActive(true);
        isBookReturning = false;
        CloseState();
        if (!IsFirstPlay)
        {
            // Entering the select state clears its pending press, so the wish counts only when set
            // after that.
            if (leavesRing) (ctr.Fsm.GetUIState(Step.SELECT) as WorldMapMenuSelectState)?.LeaveWhenReady();
            return;
        }
        World.Log.Info("The tutorial of the world map's menu begins");
        OpenTutorial(tutorials =>
        {
            if (tutorials is null) TurnToAdventure();
            else tutorials.OpenTutorial(TutorialController.TutorialKind.ADVENTURE, canClose: false, TurnToAdventure);
        });
    }

    void TurnToAdventure()
    {
        ctr.IsTutorial = false;
        Carousel.IsStop = false;
        // In the select state's table the diary is entry 2 and the adventure entry 0, so two turns
        // back bring the adventure to the front.
        Carousel.RotateLeft();
        Carousel.RotateLeft();
    }
}
