/*
 * Connects, searches for the services anew, and signs in. The flag in ctr tells who asked: it
 * picks the next step after a success, and the step to return to after a failure or when the
 * player gives up. An error that isn't a known passing one drops the stored friend code and signs
 * in once more before the player is told.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferController;
using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Signs in: when the screen opens, and again before every upload and download.</summary>
public sealed class TransferLoginState : TransferState
{
    VyxLoginBaseController? vyxLoginController;
    /// <summary>
    /// Allows one repeated sign-in for each entry of the step; without it, a service that goes on
    /// refusing would be asked endlessly.
    /// </summary>
    bool isNewHere;

    public override Step Step => Step.LOGIN;

    public override void OnStateEnter()
    {
        isNewHere = false;
        ConnectingDisplay.Display(isDialog: true);
        Connect(OnSuccessConnection, OnFailureConnection);
    }

    public override void OnStateExecute() => OfferWayBack(() =>
    {
        // The routine must stop as well: if it were still waiting for the search, it would start a
        // sign-in after the step was left. The controller is null until the first sign-in.
        StopRoutines();
        vyxLoginController?.Abort();
        ReturnTo(ctr.GetLoginFirstFlg());
    });

    public override void OnStateExit() => ConnectingDisplay.Hide();

    protected override void OnDisabled() => vyxLoginController?.Abort();

    void OnSuccessConnection() => StartRoutine(LogIn());

    /// <summary>The services are looked for each time: they may have died since the last one, and wait at another port.</summary>
    IEnumerator LogIn()
    {
        var services = World.Get<ServiceSearch>();
        // This does nothing while a search is already running, and the loop then waits for that
        // one. A search that failed also counts as done, so the loop ends.
        services.Repeat();
        while (!services.IsDone) yield return null;
        SignIn();
    }

    void SignIn()
    {
        vyxLoginController = new VyxLoginMBController();
        vyxLoginController.StartLogin(OnLoginSuccess, OnFailed);
    }

    void OnFailureConnection() => OnFailed(new(VyxErrorCode.NETWORK_ERROR, ""));

    void OnLoginSuccess(VyxLoginResponse response)
    {
        World.Log.Info("ログイン完了");
        var next = ctr.GetLoginFirstFlg() switch
        {
            LoginToStep.DOWNLOAD => Step.DOWNLOADING,
            LoginToStep.UPLOAD => Step.UPLOADING,
            _ => Step.MENU,
        };
        GoTo(next);
    }

    void OnFailed(VyxResponseError error)
    {
        // The listed codes don't speak against this device, so its registration is kept. Any other
        // code counts as a refusal: the first leads to a new sign-in, the second to the dialog.
        var (message, isRefused) = error.ErrorCode switch
        {
            VyxErrorCode.NETWORK_ERROR or VyxErrorCode.HTTP_ERROR => (TransferText.Error_NetworkError, false),
            VyxErrorCode.MAINTENANCE_MODE => (TransferText.Error_Maintenance, false),
            VyxErrorCode.ALREADY_RUNNING => (TransferText.NONE, false),
            _ => (TransferText.Error_NetworkError, true),
        };
        World.Log.Warning($"{error.ErrorCode};{error.Message}");
        if (isRefused)
        {
            // The service doesn't know this device, as after a change of server: the next sign-in registers it anew.
            ServiceManager.SetFriendCode_Vyx(null);
            if (!isNewHere)
            {
                isNewHere = true;
                SignIn();
                return;
            }
        }

        // Read now, as the dialog's callback runs later, when the flag may have changed.
        var origin = ctr.GetLoginFirstFlg();
        ConnectingDisplay.Hide();
        DialogBoxController.Instance?.Hide(() => DialogBoxController.EasyShow(TextOf(message), GameTextManager.GetText(MenuText.Close),
            () => ReturnTo(origin), DialogBoxController.AndroidBackButtonAssign.Accept));
    }

    void ReturnTo(LoginToStep origin)
    {
        // The dialog can outlive the screen; its callback then has nothing to return to.
        if (!this.Exists()) return;
        if (origin == LoginToStep.UPLOAD) GoTo(Step.UPLOAD);
        else if (origin == LoginToStep.DOWNLOAD) GoTo(Step.DOWNLOAD);
        else ctr.CloseTransfer();
        // Back to the default, so a later sign-in doesn't inherit this origin.
        ctr.SetLoginFirstFlg(LoginToStep.MENU);
    }
}
