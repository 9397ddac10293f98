using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Session;

// A room has gone wrong. The core is parked in a script in which nothing happens; from there the player joins again, or returns
// to the world map.
partial class GameConnectionManager
{
    const int ForcedLeaveMilliseconds = 5000;

    /// <summary>Seconds before each try, in which the room can notice that the former connection is gone.</summary>
    const float ReconnectDelay = 5;

    /// <summary>
    /// Seconds after a loss in which a failed return is tried again. The player's link may not be back yet, or the room may take the
    /// former one for living: its server finds out within 22 seconds, and a host who returns waits in vain for himself for 5 more.
    /// </summary>
    const float ReconnectTime = 27;

    /// <summary>Holds until the next membership has begun.</summary>
    bool isForcedOut;

    bool isReturnDue;
    double lostAt;
    Reconnection reconnection;

    enum Reconnection
    {
        None,
        Wanted,
        UnderWay,
    }

    public RoomReconnectState Reconnectable { get; set; }

    public bool Join_BossDeth_SyncErrorMSG { get; set; }

    public bool ForcedLeaveRoom(bool isRetryMode, bool isFastReturnToWorld, bool shouldChangeScript)
    {
        if (isForcedOut) return false;
        isForcedOut = true;
        lostAt = Now;
        FadeManager.BlackOutScreen(0);
        OrvelEngine.SendSystemMessage(OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION);
        if (!isRetryMode)
        {
            TellCoreIfPlaying();
            StageManager.SayGoodbye();
        }
        // However the leave ends, the connection is closed by it.
        LeaveRoom(Recover, _ => Recover(), force: true, new() { Timeout = ForcedLeaveMilliseconds });
        return true;

        void Recover()
        {
            if (!shouldChangeScript) return;
            if (!isRetryMode) Reconnectable = isFastReturnToWorld ? RoomReconnectState.FastReturnToWorld : RoomReconnectState.ReturnToWorld;
            ChangeToRecoveryScript(LoadRecoveryScene);
        }
    }

    public void SetLoadedScriptChecker()
    {
        OrvelEngine.onPostChangedScript -= OnPostChangedScriptCheck;
        OrvelEngine.onPostChangedScript += OnPostChangedScriptCheck;
    }

    public void TryLastJoinRoom()
    {
        if (CheckRetryable())
        {
            Logout();
            if (Retryable)
            {
                OrvelEngine.ShowNetworkReconnectDialog(AcceptReconnection, null);
                return;
            }
            isReturnDue = true;
        }
        GiveControlBack();
    }

    static void ChangeToRecoveryScript(Action? onExecute) => OrvelEngine.Instance?.ChangeScript(
        OrvelScriptFile.qarn_8, isNewGame: 0, stageId: 0, shouldWaitForScriptInitialized: true, onExecute: onExecute);

    static void GiveControlBack()
    {
        PadController.Instance?.ActivateInput();
        MyTouchPad.SetUserControl(true);
    }

    void LoadRecoveryScene()
    {
        SetLoadedScriptChecker();
        SceneLoader.RegisterChangeSceneAsync(MapNames.EmptyScene, (_, _) => TryLastJoinRoom(), LoadSceneMode.Single);
    }

    void OnPostChangedScriptCheck(string script)
    {
        if (script == OrvelScriptFile.world) GiveUpReturn();
        else if (script != OrvelScriptFile.qarn_8) ChangeToRecoveryScript(null);
    }

    /// <summary>Until now the web service has counted this player as a member, as he might have come back.</summary>
    void GiveUpReturn()
    {
        OrvelEngine.onPostChangedScript -= OnPostChangedScriptCheck;
        if (RoomManager.GetParser().SearchId is not (not 0 and var number)) return;
        WebRooms.Leave.Message.room_id = number;
        WebRooms.Leave.Send();
    }

    /// <summary>Whether joining again is an option. If not, the way to the world map is begun.</summary>
    bool CheckRetryable()
    {
        if (RoomManager.GetParser().IsStageOver) Reconnectable = RoomReconnectState.ReturnToWorld;

        if (Reconnectable == RoomReconnectState.FastReturnToWorld) OrvelEngine.Instance?.RequestRollbackToWorld();
        else if (Reconnectable == RoomReconnectState.ReturnToWorld) ReturnToWorld();
        return Reconnectable == RoomReconnectState.Enable;
    }

    void AcceptReconnection()
    {
        if (DialogBoxController.Instance is { } dialog)
        {
            dialog.ReleaseActionListener();
            dialog.ResetButtonsState();
            dialog.SetMessage(GameTextManager.GetText(SystemText.A5));
            dialog.Show(DialogBoxController.AndroidBackButtonAssign.None, 0, 0);
        }
        ConnectingDisplay.Display(isDialog: false);
        reconnection = Reconnection.Wanted;
        OrvelEngine.onPostChangedScript -= OnPostChangedScriptCheck;
    }

    void GoOnWithRecovery()
    {
        var isDue = isReturnDue || reconnection == Reconnection.Wanted;
        if (!isDue || OrvelEngine.Instance?.IsScriptInitialized.CurrentValue != true) return;
        if (isReturnDue)
        {
            isReturnDue = false;
            ReturnToWorld();
            return;
        }
        reconnection = Reconnection.UnderWay;
        StartYieldo(ReconnectJoinRoom());
    }

    IEnumerator ReconnectJoinRoom()
    {
        yield return Wait.RealSeconds(World.Clock, ReconnectDelay);
        JoinRetry(OnRejoined, OnFailed, config: null);

        void OnRejoined()
        {
            EndReconnection();
            DialogBoxController.Instance?.Hide(null);
            OrvelEngine.Instance?.ChangeScript(RoomManager.StageName, isNewGame: 0, RoomManager.StageId, fadeOut: true);
        }

        void OnFailed(int errorCode)
        {
            LastError = (ErrorCode)errorCode;
            if (Retryable && Now < lostAt + ReconnectTime)
            {
                StartYieldo(ReconnectJoinRoom());
                return;
            }
            GiveUpReturn();
            EndReconnection();
            isReturnDue = true;
        }
    }

    void EndReconnection()
    {
        reconnection = Reconnection.None;
        ConnectingDisplay.Hide();
        GiveControlBack();
    }

    void ReturnToWorld()
    {
        if (DialogBoxController.Instance is not { } dialog) return;
        dialog.ResetButtonsState();
        dialog.SetMessage(
            Join_BossDeth_SyncErrorMSG ? GameTextManager.GetText(MultiMatchingText.NetworkError) : GameTextManager.GetText(farewell));
        Join_BossDeth_SyncErrorMSG = false;
        farewell = SystemText.Room_Lost;
        dialog.SetOnAccept(GameTextManager.GetText(MenuText.Close), () =>
        {
            OrvelEngine.Instance?.RequestRollbackToWorld();
            dialog.ReleaseActionListener();
        });
        dialog.Show(DialogBoxController.AndroidBackButtonAssign.None, 0, 0, breaksIntoFight: true);
        DialogBoxController.ChangeDisableForceCloseFlag(true);
    }
}
