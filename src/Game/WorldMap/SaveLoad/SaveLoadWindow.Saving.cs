using System.Collections;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// What writes the file: saving, and deleting a slot that can't be loaded.
partial class SaveLoadWindow
{
    void SaveBtnClick()
    {
        if (selectSlotNo == ResumePanel)
        {
            Refuse();
            return;
        }
        Play(SE.DECISION);
        if (Store.IsOfOtherVersion) WorldMapDialogs.Ask(MenuText.Save_ConfirmNewFile, SaveExec, DialogCancel);
        else if (Store.IsSaveDataSlot(SelectedFileSlot)) WorldMapDialogs.Ask(MenuText.Save_SaveConfirm, SaveExec, DialogCancel);
        else SaveExec();
    }

    void SaveExec() => StartRoutine(SaveExecCo());

    IEnumerator SaveExecCo()
    {
        SavingDisplay.Instance?.Display(isDialog: true);
        var hadOldFile = Store.IsOfOtherVersion;
        try
        {
            yield return null;
            yield return Store.Save(SelectedFileSlot);
            if (hadOldFile) RefreshPanels();
            yield return SaveResultCo();
        }
        finally
        {
            SavingDisplay.Instance?.Hide();
        }
    }

    IEnumerator SaveResultCo()
    {
        if (HasNoFile)
        {
            yield return Store.CreateSaveFile();
            if (Result == SaveLoadErrCode.OK) yield return Store.Save(SelectedFileSlot);
        }
        if (Result != SaveLoadErrCode.OK)
        {
            ShowWriteFailure(retry: SaveExec);
            yield break;
        }
        Play(SE.SAVE_FINISH);
        ClosingSave.NoteSave();
        Application.SaveSlotNo = selectSlotNo;
        WorldMapDialogs.Tell(MenuText.Save_SaveEnd, SaveEnd);
    }

    void SaveEnd()
    {
        isInputWait = true;
        isClearSaveComplete = isClearSave;
        RefreshSelectedPanel();
    }

    void DeleteSaveData() => StartRoutine(DeleteSaveDataCo());

    IEnumerator DeleteSaveDataCo()
    {
        yield return selectSlotNo == ResumePanel ? Store.DeleteResumeData() : Store.DeleteSlot(SelectedFileSlot);
        if (Result == SaveLoadErrCode.OK) WorldMapDialogs.Tell(MenuText.Load_DeleteEnd, DeleteSaveDataEnd);
        else ShowWriteFailure(retry: DeleteSaveData);
    }

    void DeleteSaveDataEnd()
    {
        RefreshSelectedPanel();
        isInputWait = true;
    }

    void ShowWriteFailure(Action retry)
    {
        if (Result == SaveLoadErrCode.SaveSpaceError)
        {
            WorldMapDialogs.Tell(SystemText.Save_SaveSpaceError, DialogCancel);
            return;
        }
        World.Log.Warning($"The save file cannot be written: {Result} ({(int)Result})");
        WorldMapDialogs.Offer(MenuText.Save_SaveFailed, MenuText.Close, DialogCancel, MenuText.Retry, retry);
    }
}
