using Velmor.Game.CoreBridge;
using Velmor.Game.Title;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// While a memory plays, the screen waits outside all scenes: the core asks it whether this is a replay.
partial class DiaryController
{
    bool exitedToCutScene;

    public bool CutscenePlaying() => exitedToCutScene;

    public void OnExitToCutSceneCallback()
    {
        exitedToCutScene = true;
        UIController.SetInMenu(false);
    }

    protected override void OnFrame()
    {
        if (OrvelEngine.Instance?.IsWorldMap() != true) HideViews();
    }

    // Taken away before its page is there, it must not leave the pad switched off.
    protected override void OnDisabled() => EndAutoOpen();

    protected override void OnDestroyed() => TitleController.onAwake -= AbandonReplay;

    void OutlastScene()
    {
        Owner.SetParent(null, keepWorldPlacement: false);
        Owner.KeepAcrossScenes();
        TitleController.onAwake += AbandonReplay;
    }

    void AbandonReplay()
    {
        DiaryProxy.SetRecallDiary(0);
        Owner.Destroy();
    }

    /// <summary>The world map is back and has opened its book.</summary>
    void ReturnFromCutScene()
    {
        exitedToCutScene = false;
        openDiaryWait = true;
        TitleController.onAwake -= AbandonReplay;
        DiaryProxy.SetRecallDiary(0);
        Turn(DiaryAnimationState.DIARY_LAST_L, () =>
        {
            OpenWindow(DiaryWindowType.CONTENT);
            ShowPage(currentPage);
            EndAutoOpen();
        });
    }
}
