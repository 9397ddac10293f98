using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.GlobalWord;

namespace Velmor.Game.WorldMap;

// Loading a slot, after which the world map goes on, and resuming, which starts the stored script.
partial class SaveLoadWindow
{
    const string WorldScript = "world";
    const int MusicFadeFrames = 100;

    string ResumedScript => Store.GetScriptName() is { Length: > 0 } script ? script : WorldScript;

    static bool HoldsNews(SaveSlot record) =>
        record.script is { } words && (words.ElementAtOrDefault(WonDungeons) | words.ElementAtOrDefault(UnheardSplinters)) != 0;

    void LoadBtnClick()
    {
        if (GetSlotData(selectSlotNo) is null)
        {
            Refuse();
            return;
        }
        Play(SE.DECISION);
        var replaces = selectSlotNo != ResumePanel && Store.IsResumeDataOnlyCopy();
        WorldMapDialogs.Ask(replaces ? MenuText.Load_ConfirmReplacing : MenuText.Load_LoadConfirm, LoadExec, DialogCancel);
        if (!replaces && !EndsRunningGame) DialogBoxController.Instance?.BeginOnAccept();
    }

    void LoadExec()
    {
        var result = (SaveLoadErrCode)(selectSlotNo == ResumePanel ? Store.LoadResumeData() : Store.Load(SelectedFileSlot));
        if (result != SaveLoadErrCode.OK)
        {
            var message = result == SaveLoadErrCode.SaveDataError ? MenuText.Load_LoadFailed_DataBroken : MenuText.Load_LoadFailed;
            WorldMapDialogs.Offer(message, MenuText.Back, DialogCancel, MenuText.Load_Delete, DeleteSaveData);
            // A press too many must not delete anything.
            if (DialogBoxController.Instance is { } dialog) dialog.OnSelect(dialog.GetAndroidBackButtonObject()!);
            return;
        }
        Play(SE.LOAD_FINISH);
        ClosingSave.NoteSave();
        WorldMapDialogs.Tell(MenuText.Load_LoadEnd, LoadEnd);
        Application.LoadSlotNo = selectSlotNo;
        Application.SaveSlotNo = selectSlotNo;

        // It holds the pages of the game before, and is made anew when it is next opened.
        UIController.diaryController?.Owner.Destroy();
    }

    void LoadEnd()
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);

        // The auto-save of co-op play lies in the same panel, but names no script. What the player has missed there is told at a start.
        var resumes = selectSlotNo == ResumePanel && (Store.GetMultiAutoSaveSlotData() is not { } coop || HoldsNews(coop));
        if (!resumes)
        {
            WorldMapAssetLoader.Instance?.InitDiaryResetFetch();
            QuendPluginIF.Orvel_CallWorldParam(
                (int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_LOAD_END, OrvelFunctionCode.WMARG_WM_MENU_OPEN, 0);
        }
        else if (ResumedScript != WorldScript)
        {
            AudioManager.Instance?.FadeOutBgm(MusicFadeFrames);
        }
        HideAnim(() =>
        {
            if (resumes) Resume();
            saveLoadController.CloseSaveLoadMenu(isback: false, resumes);
        }, isAllClose: true);
    }

    void Resume()
    {
        QuendPluginIF.Orvel_ResumeStartInit();
        OrvelEngine.Instance?.StartResumeData(ResumedScript, Store.GetIsNewGame(), Store.GetStageId());
        FadeManager.BlackOutScreen(0);
        ResumeMusic.PrepareBgm(Store.GetStageId(), Store.GetMusicID());
    }
}
