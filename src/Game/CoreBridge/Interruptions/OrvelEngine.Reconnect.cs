using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

// Who has lost the room chooses between joining it again and the world map.
partial class OrvelEngine
{
    internal const int SystemSender = -1;

    internal static bool IsRecoveryDialogOpen => Run.Current.Get<ReconnectDialog>().dialogBox.Exists();

    /// <summary>Asks whether to join the room again. The back key does nothing here.</summary>
    /// <param name="success">Runs on "Yes".</param>
    /// <param name="failure">Runs on "No", before the return to the world map.</param>
    public static void ShowNetworkReconnectDialog(Action? success, Action? failure)
    {
        if (DialogBoxController.Instance is not { } dialog) return;
        dialog.ResetButtonsState();
        dialog.SetMessage(GameTextManager.GetText(SystemText.ConnectionRecovery_Body));
        dialog.SetOnAccept(GameTextManager.GetText(MenuText.No), GiveUp);
        dialog.SetOnDecline(GameTextManager.GetText(MenuText.Yes), Rejoin, play_se: true);
        dialog.Show(DialogBoxController.AndroidBackButtonAssign.None, 0, 0, breaksIntoFight: true);
        DialogBoxController.ChangeDisableForceCloseFlag(true);
        Run.Current.Get<ReconnectDialog>().dialogBox = dialog;

        void GiveUp()
        {
            failure?.Invoke();
            OnCloseRecoveryDialog();
            PadController.Instance?.ActivateInput();
            Instance?.RequestRollbackToWorld();
        }

        // Forgotten first: a join that fails at once opens the next dialog, which has to keep its listeners.
        void Rejoin()
        {
            OnCloseRecoveryDialog();
            success?.Invoke();
        }
    }

    public static void OnCloseRecoveryDialog()
    {
        var open = Run.Current.Get<ReconnectDialog>();
        open.dialogBox.OrNull()?.ReleaseActionListener();
        open.dialogBox = null;
    }

    /// <summary>Has the core return from a co-op stage to the world map.</summary>
    public void RequestRollbackToWorld()
    {
        pendingBgmPlay = null;
        // The world map would take the last save at once, but it belongs behind the ending, to which the way leads on from there.
        ApplicationController.Instance?.SetClearSaveAutoOpenFlg(false);
        if (PadController.Instance is { } pad)
        {
            pad.SetInMenu(false);
            pad.SetMultyPlayMode(false);
            pad.SetInChat(false);
        }
        updateMode = UpdateMode.Update;
        IsExecOrvel = true;
        SendSystemMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD);
    }

    /// <summary>The core fails in every step of its script, and nobody could go on.</summary>
    void LeaveFailingScript()
    {
        // The way out waits for its opening, which may be what fails.
        NotifyScriptInitialized();
        // That of a room whose link is lost has done so, and has just begun.
        if (loadStatus != ScriptLoadStatus.None) return;
        if (NetworkManager.GameConnection is { IsRoomConnected: true } room)
        {
            room.LeaveForWorld();
            return;
        }
        // The last save stays as it is: what makes the core fail may be in the caravan by now.
        ClosingSave.Forget();
        World.Routines.Start(LastingNotice.Tell(SystemText.CoreFailed));
        RequestGoToTitle();
    }

    internal static void SendSystemMessage(int type, int value = 0) => QuendPluginIF.Orvel_ReceiveSyncMessage(SystemSender, type, 0, value);

    sealed class ReconnectDialog
    {
        internal DialogBoxController? dialogBox;
    }
}
