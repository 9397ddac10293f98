/*
 * Asks for the network, then sends Data.SaveDataByte with Data.Password and fills the gauge as
 * progress is reported. Success and failure meet in End, which moves on to the uploaded step; a
 * refused connection leads to the menu, the back key to the upload form.
 */
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Sends the save and shows how far it has come.</summary>
public sealed class TransferUploadingState : TransferState
{
    readonly VyxTransferController vyxTransferController = new();

    [Setting] SceneObject uploadingObj = null!;
    [Setting] Image uploadingGage = null!;

    public override Step Step => Step.UPLOADING;

    public override void OnStateEnter()
    {
        uploadingObj.Active = true;
        OnProgress(0);
        ConnectingDisplay.Display(isDialog: false);
        Connect(OnSuccessConnection, OnFailureConnection);
    }

    public override void OnStateExecute() => OfferWayBack(() =>
    {
        vyxTransferController.Abort();
        GoTo(Step.UPLOAD);
    });

    public override void OnStateExit()
    {
        ConnectingDisplay.Hide();
        uploadingObj.Active = false;
    }

    /// <summary>
    /// Closing the screen doesn't leave the step, so a running transfer is ended here.
    /// </summary>
    protected override void OnDisabled() => vyxTransferController.Abort();

    void OnSuccessConnection() =>
        vyxTransferController.UploadSaveDataToTransferCode(Data.SaveDataByte!, Data.Password, OnComplete, OnFailed, OnProgress);

    void OnFailureConnection() => GoTo(Step.MENU);

    void OnProgress(float value) => uploadingGage.FillAmount = value;

    void OnComplete(VyxUploadResponse response) => End(response, null);

    void OnFailed(VyxResponseError error) => End(null, error);

    /// <summary>
    /// One of the two is null, and writing both removes the result of an earlier try. They must be
    /// set before GoTo, because the next step reads them on entry.
    /// </summary>
    void End(VyxUploadResponse? response, VyxResponseError? error)
    {
        Data.UploadResponse = response;
        Data.ErrorResponse = error;
        GoTo(Step.UPLOADED);
    }
}
