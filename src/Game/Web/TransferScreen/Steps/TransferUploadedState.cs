/*
 * Ends an upload by showing what the uploading step left in VyxData: the transfer code, or a
 * message chosen by the error. An error opens a dialog whose button leads back to the upload form,
 * and the panel isn't opened. With a code, the player can copy it to the clipboard or close the
 * screen, by pad or by click.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Shows the transfer code, or why there is none.</summary>
public sealed class TransferUploadedState : TransferState
{
    /// <summary>How long it can't be closed: a press too many would take the code away before it was read.</summary>
    const float SecondsToSee = 1;

    [Setting] SceneObject uploadEndObj = null!;
    [Setting] Label contentCodeText = null!;
    [Setting] Button codeButton = null!;
    [Setting] Button closeButton = null!;

    public override Step Step => Step.UPLOADED;

    public override void OnStateEnter()
    {
        if (Data.ErrorResponse is { } error)
        {
            OnFailed(error);
            Data.ForgetCodeAndPassword();
            return;
        }
        OnStateSysEnter();
        uploadEndObj.Active = true;
        contentCodeText.SetLiteralText(Data.UploadResponse?.Code ?? "");
    }

    public override void OnStateExecute()
    {
        if (!uploadEndObj.Active) return;
        if (Asked is Wish.Decide or Wish.Back) OnClickCloseButton();
        else if (ctr.Pad?.IsButtonDown(PadStatusFlag.PAD_BUTTON_X) == true) OnClickCode();
    }

    /// <summary>
    /// Besides resetting the step, this ends the reporting of the code, since TransferStateSource
    /// reads it from UploadResponse.
    /// </summary>
    public override void OnStateExit()
    {
        Data.UploadResponse = null;
        Data.ErrorResponse = null;
        uploadEndObj.Active = false;
    }

    public void OnClickCloseButton()
    {
        // Pad and click both come through here, so both have to wait: at 0.4 seconds nothing
        // happens, from 1 second on the screen closes.
        if (elapsedTime < SecondsToSee) return;
        Play(SE.DECISION);
        uploadEndObj.Active = false;
        ctr.CloseTransfer();
    }

    public void OnClickCode()
    {
        World.Get<IWindow>().Clipboard = contentCodeText.Text;
        Tell(TransferText.Code_Copy, TransferText.Close, () => World.Log.Info("Clip Code Copy"));
    }

    protected override void OnCreated()
    {
        Listen(codeButton, OnClickCode);
        Listen(closeButton, OnClickCloseButton);
    }

    void OnFailed(VyxResponseError error)
    {
        // TextOf turns NONE into an empty text, so ALREADY_RUNNING gives a dialog without a
        // message whose button still leads back. Codes not named here count as a general failure.
        var message = error.ErrorCode switch
        {
            VyxErrorCode.MAINTENANCE_MODE => TransferText.Error_Maintenance,
            VyxErrorCode.INVALID_PASSWORD => TransferText.Upload_PasswordError,
            VyxErrorCode.NETWORK_ERROR or VyxErrorCode.HTTP_ERROR => TransferText.Error_NetworkError,
            VyxErrorCode.ALREADY_RUNNING => TransferText.NONE,
            VyxErrorCode.OVER_RATE_LIMIT => TransferText.Upload_OverError,
            _ => TransferText.Upload_Failed,
        };
        World.Log.Warning($"CODE:{error.ErrorCode} ERROR:{error.Message}");
        Tell(message, TransferText.Close, () => GoTo(Step.UPLOAD));
    }
}
