using Velmor.Game.Save;
using Velmor.Game.Ui;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The menu is closed and the caravan travels. The core's flags are read in a fixed order, or the end of a fade is lost.</summary>
public sealed class WorldMapMenuWaitState : WorldMapMenuState
{
    Step next = Step.NONE;
    bool nextWait;

    public override void OnStateEnter()
    {
        if (ctr.DiaryAutoOpen)
        {
            uiCtr.WorldMenuOpen = false;
            next = Step.SELECT;
            GoTo(Step.SELECT);
            return;
        }
        nextWait = false;
        next = Step.NONE;
        if (WorldMapMenuController.IsFirstPlay) PadController.Instance?.DeactivateInput();
        if (!ctr.SaveLoadAutoOpen) uiCtr.WorldMenuUIClose = false;
    }

    public override void OnStateExecute()
    {
        // The caravan enters the place where it stands, and the tutorial would stay bright on the dark screen.
        if (nextWait && WorldMapMenuController.IsFirstPlay && uiCtr.WorldMenuUIClose) UIController.TutorialUI?.BreakOff();
        if (nextWait) return;
        // A fade that opens the menu is not the one that the tutorial waits for: that would lie over the ring for good.
        var isMenuComing = next != Step.NONE || uiCtr.WorldMenuOpen;
        if (WorldMapMenuController.IsFirstPlay && uiCtr.FadeFinished && !isMenuComing) OpenTutorial();

        if (next == Step.NONE && !Carousel.IsCarouselMoving())
        {
            if (uiCtr.WorldMenuOpen) BeginMenu();
            else if (uiCtr.WorldMapOpen) OpenMap();
        }

        if (next != Step.NONE && uiCtr.FadeFinished)
        {
            uiCtr.FadeFinished = false;
            nextWait = true;
            ctr.AfterFrames(1, HandOver);
        }

        if (uiCtr.WorldMenuUIClose)
        {
            uiCtr.WorldMenuUIClose = false;
            uiCtr.CloseFukidashi();
            ctr.ShowPadHelp(false);
        }
    }

    void BeginMenu()
    {
        uiCtr.WorldMenuOpen = false;
        uiCtr.FadeFinished = false;
        next = Step.SELECT;
        if (WorldMapMenuController.IsFirstPlay) PadController.Instance?.ActivateInput();
        if (ctr.SaveLoadAutoOpen) return;
        ctr.ShowPadHelp(false);
        Play(SE.WM_MENU_OPEN);
        ctr.ChangeWorldMapIconGrayScale();
        Carousel.SetActiveObjects(true, skipDiary: false);
        Panel.Show(() => ctr.TitleObjsSetActive(true));
    }

    void OpenMap()
    {
        uiCtr.WorldMapOpen = false;
        uiCtr.FadeFinished = false;
        next = Step.MAP;
        GoTo(Step.MAP);
    }

    void HandOver()
    {
        ctr.ReadNewFollower();
        ctr.UpdateNewFriendIcon();
        GoTo(next);
        nextWait = false;
    }

    void OpenTutorial()
    {
        var app = ApplicationController.Instance!;
        nextWait = true;
        app.SetTutorialLoadingFlag(true);
        PadController.Instance?.SetTutorialPlayMode(true);
        ctr.WithTutorials(tutorials =>
        {
            PadController.Instance?.ActivateInput();
            app.SetTutorialLoadingFlag(false);
            if (tutorials is null) EndTutorial();
            else tutorials.OpenTutorial(TutorialController.TutorialKind.WORLD_MAP, canClose: false, EndTutorial);
        });
    }

    // One that was seen before is never shown, so the core can't close it: the first play ends here in any case.
    void EndTutorial()
    {
        nextWait = false;
        PadController.Instance?.SetTutorialPlayMode(false);
        ApplicationController.Instance?.SetTutorialFlag(false);
        if (IsRunning) ctr.ShowPadHelp(true);
    }
}
