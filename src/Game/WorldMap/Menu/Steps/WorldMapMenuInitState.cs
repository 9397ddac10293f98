/*
 * Decides on arrival whether the save/load screen or the diary is to open by itself. Entering
 * copies the application's wishes to the controller and starts loading the diary rows if they are
 * missing. Executing then goes on once: to INFORMATION when nothing is wanted, otherwise to WAIT,
 * after the core has been told to open the menu.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The arrival: finds out whether a screen is to open by itself.</summary>
public sealed class WorldMapMenuInitState : WorldMapMenuState
{
    const int LoadWindowMusic = 105;
    const int AutoOpenFrames = 2;

    bool initialized;
    bool nextWait;

    bool autoOpenCheckFlg => ctr.SaveLoadAutoOpen || ctr.DiaryAutoOpen;

    public override void OnStateEnter()
    {
        var app = ApplicationController.Instance!;
        UIController.SetInMenu(true);
        ctr.MakePictures();
        ctr.ChangeWorldMapIconGrayScale();
        nextWait = false;

        ctr.SaveLoadAutoOpen = app.GetSaveLoadAutoOpenFlg() || app.GetClearSaveAutoOpenFlg();
        if (ctr.SaveLoadAutoOpen && AudioManager.Instance is { } audio)
        {
            audio.LoadFile(LoadWindowMusic, AudioManager.SoundType.BGM);
            audio.PlayBGM(LoadWindowMusic, 0, 0, 0);
        }

        ctr.DiaryAutoOpen = app.GetDiaryAutoOpenFlg();
        app.SetDiaryAutoOpenFlg(false);
        if (!ctr.DiaryAutoOpen) Carousel.SetActiveObjects(false, skipDiary: false);

        var hasDiaryRows = MasterDataManager.Instance?.DiaryEntryData is not null;
        // A screen that opens by itself doesn't wait for the diary rows; without one, the state
        // holds until the loader's callback sets this.
        initialized = autoOpenCheckFlg || hasDiaryRows;
        if (!hasDiaryRows) WorldMapAssetLoader.Instance!.LoadDiaryMasterData(() => initialized = true);
    }

    public override void OnStateExecute()
    {
        if (nextWait || !initialized) return;
        // Set before the delay, as this method runs again during the two frames and would schedule
        // the step twice.
        nextWait = true;
        if (!autoOpenCheckFlg)
        {
            ctr.ReadNewFollower();
            GoTo(Step.INFORMATION);
            return;
        }
        WorldMapMenuController.SetWorldParam_WM_MENU_STATE(OrvelFunctionCode.WMARG_WM_MENU_OPEN);
        ctr.AfterFrames(AutoOpenFrames, () =>
        {
            if (ctr.DiaryAutoOpen) ctr.ReadNewFollower();
            GoTo(Step.WAIT);
        });
    }

    public override void OnStateExit() => UIController.SetInMenu(false);
}
