/*
 * Runs as a chain of callbacks: connection, download, a routine that writes the bytes, and
 * SaveEnd, which judges the write. Errors of the download and of the write meet in OnFailed, which
 * puts them into Data for the next step to show. Until the transfer is done the player can give
 * up, which aborts it and leads back to the form.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Fetches the save, writes it over the local one, and has the used code deleted.</summary>
public sealed class TransferDownloadingState : TransferState
{
    readonly VyxTransferController vyxTransferController = new();

    [Setting] SceneObject downloadingObj = null!;
    [Setting] Image downloadGauge = null!;

    SaveManager? saveManager;

    public override Step Step => Step.DOWNLOADING;

    public override void OnStateEnter()
    {
        OnProgress(0);
        ConnectingDisplay.Display(isDialog: false);
        Connect(OnSuccessConnection, OnFailureConnection);
    }

    // What has come whole is being written.
    public override void OnStateExecute()
    {
        if (!vyxTransferController.IsDone) OfferWayBack(GiveUp);
    }

    public override void OnStateExit()
    {
        ConnectingDisplay.Hide();
        downloadingObj.Active = false;
    }

    protected override void OnDisabled()
    {
        // Both may still be at work when the screen is closed in the middle, so the transfer is
        // stopped and the save manager finished here too.
        vyxTransferController.Abort();
        saveManager?.Finish();
    }

    void OnSuccessConnection() =>
        vyxTransferController.DownloadSaveDataFromTransferCode(Data.ContentCode, Data.Password, OnComplete, OnFailed, OnProgress);

    void OnFailureConnection() => GoTo(Step.MENU);

    void GiveUp()
    {
        vyxTransferController.Abort();
        GoTo(Step.DOWNLOAD);
    }

    void OnProgress(float value)
    {
        // The first partial value, such as 0.4, opens the window. The 0 set on entry doesn't, so
        // it stays hidden while connecting.
        if (value is > 0 and < 1) downloadingObj.Active = true;
        downloadGauge.FillAmount = value;
    }

    /// <summary>
    /// Missing data becomes an empty array and takes the same path, so the write reports the
    /// outcome.
    /// </summary>
    void OnComplete(byte[]? saveData) => StartRoutine(Import(saveData ?? []));

    IEnumerator Import(byte[] saveData)
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        saveManager = new SaveManager(SaveLoadMode.Normal);
        yield return saveManager.SaveByte(saveData, SaveEnd);
    }

    void SaveEnd(VyxErrorCode errorCode, bool isNGWord)
    {
        // Comes before the outcome is looked at, so that a failed write also ends with the manager
        // finished.
        saveManager!.Finish();
        if (errorCode != VyxErrorCode.OK)
        {
            OnFailed(new(errorCode));
            return;
        }
        World.Log.Info("ダウンロード完了");
        // The code is deleted only after the save was written, so a failed write doesn't use it
        // up. This must precede the forgetting, which empties the values passed here.
        vyxTransferController.DeleteCode(Data.ContentCode, Data.Password);
        Data.ForgetCodeAndPassword();
        Data.IsNGWord = isNGWord;
        GoTo(Step.DOWNLOADED);
    }

    void OnFailed(VyxResponseError error)
    {
        Data.ErrorResponse = error;
        GoTo(Step.DOWNLOADED);
    }
}
