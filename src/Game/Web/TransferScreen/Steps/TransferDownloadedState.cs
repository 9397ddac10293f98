/*
 * Reads the outcome from Data, where the downloading step has left it. A wrong code or password
 * leads straight back to the form, which shows the error itself; other errors open a dialog first
 * and then lead there. A success opens the end window, and closing it loads the first scene, after
 * one more notice if IsNGWord is set.
 */
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Tells how a download has ended. After a good one the only way on is a restart with the new save.</summary>
public sealed class TransferDownloadedState : TransferState
{
    const int BlackOutFrames = 10;
    const string FirstScene = "Logo";

    [Setting] SceneObject downloadEndObj = null!;
    [Setting] Button closeButton = null!;

    public override Step Step => Step.DOWNLOADED;

    public override void OnStateEnter()
    {
        if (Data.ErrorResponse is { } error) OnFailed(error);
        else downloadEndObj.Active = true;
    }

    public override void OnStateExecute()
    {
        if (Asked is Wish.Decide or Wish.Back) OnClickCloseButton();
    }

    public override void OnStateExit()
    {
        // Cleared on leaving, as an error left here would make the next successful download look
        // failed.
        Data.DownloadResponse = null;
        Data.ErrorResponse = null;
    }

    public void OnClickCloseButton()
    {
        // The open window serves as the guard: a second press, or a key while an error is handled,
        // does nothing.
        if (!downloadEndObj.Active) return;
        downloadEndObj.Active = false;
        Play(SE.DECISION);
        if (Data.IsNGWord) ShowNGWordCaution();
        else Restart();
    }

    protected override void OnCreated() => Listen(closeButton, OnClickCloseButton);

    static void ShowNGWordCaution() => Tell(TransferText.Download_NGWord, MenuText.Close, Restart);

    static void Restart()
    {
        // The screen is blackened before the load is registered. The load has no owner given and
        // isn't a routine of this component.
        FadeManager.BlackOutScreen(BlackOutFrames);
        YieldoManager.RegisterYieldo(
            null, SceneLoader.LoadSceneCo(FirstScene, null, LoadSceneMode.Single, force: false), YieldoManager.DisposeMask.OnComplete);
    }

    void OnFailed(VyxResponseError error)
    {
        if (error.ErrorCode is VyxErrorCode.INVALID_PASSWORD or VyxErrorCode.FILE_NOT_EXIST)
        {
            // Handed over through ctr, because OnStateExit clears the error in Data.
            ctr.LastErrorCode = error.ErrorCode;
            GoTo(Step.DOWNLOAD);
            return;
        }
        // A code without a line of its own, such as one from a failed write of the save, gets the
        // general message.
        var message = error.ErrorCode switch
        {
            VyxErrorCode.MAINTENANCE_MODE => TransferText.Error_Maintenance,
            VyxErrorCode.NETWORK_ERROR or VyxErrorCode.HTTP_ERROR => TransferText.Error_NetworkError,
            VyxErrorCode.ALREADY_RUNNING => TransferText.NONE,
            VyxErrorCode.OVER_RATE_LIMIT => TransferText.Download_OverError,
            VyxErrorCode.REGION_ERROR => TransferText.Download_RegionError,
            VyxErrorCode.PSNID_ERROR => TransferText.Download_PSNIDError,
            _ => TransferText.Download_DownloadFailed,
        };
        World.Log.Warning($"{error.ErrorCode};{error.Message}");
        Tell(message, MenuText.Close, () => GoTo(Step.DOWNLOAD));
    }
}
