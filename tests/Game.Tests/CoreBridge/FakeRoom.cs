using System.Collections;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Web.NetworkManager;

namespace Velmor.Game.Tests.CoreBridge;

/// <summary>A connection to a room that notes what is asked of it.</summary>
sealed class FakeRoom : Component, IGameConnectionManager
{
    public List<string> Calls { get; } = [];

    public bool IsHost { get; set; }

    public bool HaveMembersArrived { get; set; } = true;

    /// <summary>Answers the latest wish to leave.</summary>
    public ConnectionSuccessEventHandler? Left { get; private set; }

    public bool Monitoring { get; set; }

    public RoomReconnectState Reconnectable { get; set; }

    public bool IsRoomConnected { get; set; } = true;

    public bool IsDelayed => false;

    public bool IsMatchingConnected => IsRoomConnected;

    public bool ShouldDisconnectIfRoomDeleted { get; set; }

    public bool ShouldWaitForRoomUnlocked { get; set; }

    public bool Join_BossDeth_SyncErrorMSG { get; set; }

    public static FakeRoom Join(SceneObject controller, int seat)
    {
        controller.World.FindFirst<GameConnectionManager>()?.DestroyNow();
        RoomManager.Instance = null;
        RoomManager.GetOrCreate().SetMyPartyId(seat);
        var room = controller.Add<FakeRoom>();
        room.IsHost = seat == 0;
        return room;
    }

    public bool CheckIsHost() => IsHost;

    public void RegisterRoomInfo(RoomInfo? roomInfo, RoomMemberProperties memberInfo) => Note("Register");

    public void RegisterGameConnection() => Note("Monitor");

    public bool Logout() => Note("Logout");

    public bool CreateRoom(MatchingManager matchingManager, ConnectionSuccessEventHandler? success, ConnectionFailureEventHandler? failure,
        RequestConfig? config) => Note("Create");

    public bool JoinRoom(ConnectionSuccessEventHandler? success, ConnectionFailureEventHandler? failure, RequestConfig? config) =>
        Note("Join");

    public bool JoinRoom(RoomInfo? roomInfo, MatchingManager.MatchMode matchType, ConnectionSuccessEventHandler? success,
        ConnectionFailureEventHandler? failure, RequestConfig? config) => Note("Join");

    public bool JoinRetry(ConnectionSuccessEventHandler? success, ConnectionFailureEventHandler? failure, RequestConfig? config) =>
        Note("JoinRetry");

    public bool CloseRoom(ConnectionSuccessEventHandler? success, ConnectionFailureEventHandler? failure,
        RequestConfig? config, bool shouldDisconnect) => Note("Close");

    public bool LeaveRoom(ConnectionSuccessEventHandler? success, ConnectionFailureEventHandler? failure, bool force, RequestConfig? config)
    {
        Left = success;
        IsRoomConnected = false;
        return Note("Leave");
    }

    public bool ForcedLeaveRoom(bool isRetryMode, bool isFastReturnToWorld, bool shouldChangeScript)
    {
        IsRoomConnected = false;
        return Note($"ForcedLeave({isRetryMode}, {isFastReturnToWorld}, {shouldChangeScript})");
    }

    public void TryLastJoinRoom() => Note("TryLastJoin");

    public IEnumerator WaitingForMemberSynced()
    {
        while (!HaveMembersArrived) yield return null;
    }

    public void SetLoadedScriptChecker() => Note("CheckScript");

    bool Note(string call)
    {
        Calls.Add(call);
        return true;
    }
}
