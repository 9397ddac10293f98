using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms;
using Failure = Velmor.Game.Web.NetworkManager.ConnectionFailureEventHandler;
using RequestConfig = Velmor.Net.Client.Core.RequestConfig;
using Success = Velmor.Game.Web.NetworkManager.ConnectionSuccessEventHandler;

namespace Velmor.Game.Session;

// The ways in which a membership ends.
partial class GameConnectionManager
{
    bool isClosing;

    public bool ShouldDisconnectIfRoomDeleted { get; set; } = true;

    public bool LeaveRoom(Success? success, Failure? failure, bool force, RequestConfig? config)
    {
        LastError = ErrorCode.None;
        EndMatchingTimeout();
        if (!Session.IsConnected || Network.room?.properties is null)
        {
            if (Session.IsConnected)
            {
                SetJoined(false);
                Session.Disconnect();
            }
            if (failure is not null) LastError = ErrorCode.GameLeaveNotJoined;
            failure?.Invoke((int)LastError);
            return false;
        }

        var number = RoomManager.GetParser().SearchId;
        TellCoreIfPlaying();
        if (!force) StageManager.SayGoodbye();
        Monitoring = false;
        SetJoined(false);
        Network.LeaveRoom(OnLeft, OnLeaveFailed, config);
        return true;

        void OnLeft(RoomLeaveEventArgs args)
        {
            TellWebService();
            Session.Disconnect();
            success?.Invoke();
        }

        void OnLeaveFailed(FailureEventArgs args)
        {
            LastError = SessionErrors.Report(ErrorEventType.LeaveRoom, args);
            if (LastError is ErrorCode.GameLeaveLockTimeout or ErrorCode.GameLeaveAlready) TellWebService();
            Session.Disconnect();
            failure?.Invoke((int)LastError);
        }

        void TellWebService()
        {
            if (force) return;
            WebRooms.Leave.Message.room_id = number;
            WebRooms.Leave.Send();
        }
    }

    public bool CloseRoom(Success? success, Failure? failure, RequestConfig? config, bool shouldDisconnect)
    {
        if (!IsRoomConnected || Network.room is not { } room) return false;
        EndMatchingTimeout();
        if (!RoomManager.IsHost)
        {
            failure?.Invoke((int)ErrorCode.GameDeletePermissionDenied);
            return true;
        }

        var webClose = RoomCloseSequencer.Request(RoomManager.GetParser().RoomId);
        webClose.DeleteOnFailure = true;
        webClose.DeleteOnSuccess = true;
        isClosing = true;
        SetJoined(false);
        Network.DeleteRoom(room.primaryKey, _ => End(() => success.Tell(World.Log, static l => l())), OnDeleteFailed, config);
        return true;

        void OnDeleteFailed(FailureEventArgs args)
        {
            LastError = SessionErrors.Report(ErrorEventType.DeleteRoom, args);
            End(() => failure.Tell(World.Log, l => l((int)LastError)));
        }

        void End(Action tell)
        {
            isClosing = false;
            tell();
            if (shouldDisconnect) Session.Disconnect();
        }
    }

    static void TellCoreIfPlaying()
    {
        // Not through MyPartyInfo: that is null from the moment in which the link is known to be down.
        if (RoomManager.Instance?.GetPartyInfo(
            RoomManager.MyPartyId) is { status: RoomManager.RoomStatus.Start or RoomManager.RoomStatus.Restart })
            RoomManager.TellCoreRoomIsLost();
    }

    void OnKicked(long roomId)
    {
        Session.Disconnect();
        JoinRoomFailureLocal(join, SessionErrors.Report(ErrorCode.GameJoinUnmatch, ErrorEventType.JoinRoom));
    }

    void OnRoomDeleted(CustomizableMatchRoom room)
    {
        RoomManager.LastRoom = room;
        if (ShouldDisconnectIfRoomDeleted && !isClosing) Session.Disconnect();
    }

    void OnRoomSessionClosed(QuorlNetworkCloseEventArgs args)
    {
        RoomManager.LastRoom = Network.room ?? RoomManager.LastRoom;
        // Also who was turned out of the room, and so is no member any more.
        TellCoreIfPlaying();
        RoomManager.LeaveReset();
        // The sign stays while a failed return is tried again.
        if (reconnection == Reconnection.None) ConnectingDisplay.Hide();
        Get<MultiScoreController>()?.Destroy();
        EndMonitor();
        asking.Clear();
        EndMatchingTimeout();
        // Who is still making the room hears of the loss when its registration ends.
        if (IsJoined && !isCreating && Reconnectable != RoomReconnectState.Disable)
            ForcedLeaveRoom(isRetryMode: true, isFastReturnToWorld: true, shouldChangeScript: true);
        SetJoined(false);
    }
}
