using System.Collections;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Failure = Velmor.Game.Web.NetworkManager.ConnectionFailureEventHandler;
using Success = Velmor.Game.Web.NetworkManager.ConnectionSuccessEventHandler;

namespace Velmor.Game.Session;

/// <summary>
/// The life of one membership in a room. An operation answers whether it has begun, and ends in at most one of its callbacks.
/// </summary>
public interface IGameConnectionManager
{
    /// <summary>The watchdogs of the link are on.</summary>
    bool Monitoring { get; set; }

    RoomReconnectState Reconnectable { get; set; }

    /// <summary>The link, or this machine, has been slow for a while.</summary>
    bool IsDelayed { get; }

    /// <summary>Logged in to the master server.</summary>
    bool IsMatchingConnected { get; }

    bool IsRoomConnected { get; }

    bool ShouldDisconnectIfRoomDeleted { get; set; }

    /// <summary>A join that the room's lock refuses is tried again.</summary>
    bool ShouldWaitForRoomUnlocked { get; set; }

    /// <summary>The next return to the world map tells of a network error.</summary>
    bool Join_BossDeth_SyncErrorMSG { get; set; }

    bool CheckIsHost();

    /// <summary>Names the room of the next join.</summary>
    void RegisterRoomInfo(RoomInfo? roomInfo, RoomMemberProperties memberInfo);

    /// <summary>From the master server. False while there is no login, or while one is under way.</summary>
    bool Logout();

    bool CreateRoom(MatchingManager matchingManager, Success? success, Failure? failure, RequestConfig? config);

    bool CloseRoom(Success? success, Failure? failure, RequestConfig? config, bool shouldDisconnect);

    /// <summary>Joins the room that was registered.</summary>
    bool JoinRoom(Success? success, Failure? failure, RequestConfig? config);

    bool JoinRoom(RoomInfo? roomInfo, MatchingManager.MatchMode matchType, Success? success, Failure? failure, RequestConfig? config);

    /// <summary>Joins the last room again.</summary>
    bool JoinRetry(Success? success, Failure? failure, RequestConfig? config);

    /// <param name="force">The web service is not told.</param>
    bool LeaveRoom(Success? success, Failure? failure, bool force, RequestConfig? config);

    /// <summary>Takes the player out of a room that has gone wrong. False when that has happened to this membership already.</summary>
    /// <param name="isRetryMode">Leaves <see cref="Reconnectable"/> as it is.</param>
    /// <param name="shouldChangeScript">False when the caller takes the player elsewhere itself.</param>
    bool ForcedLeaveRoom(bool isRetryMode, bool isFastReturnToWorld, bool shouldChangeScript);

    /// <summary>Goes on from the recovery scene as <see cref="Reconnectable"/> says.</summary>
    void TryLastJoinRoom();

    /// <summary>Begins a fresh monitor of the link.</summary>
    void RegisterGameConnection();

    /// <summary>Ends when all members have loaded the script.</summary>
    IEnumerator WaitingForMemberSynced();

    /// <summary>Keeps the core in the recovery script until it goes to the world map.</summary>
    void SetLoadedScriptChecker();
}

static class GameConnectionExtensions
{
    /// <summary>Leaves the room and sends this player back to the world map.</summary>
    public static void LeaveForWorld(this IGameConnectionManager connection)
    {
        connection.Reconnectable = RoomReconnectState.ReturnToWorld;
        connection.ForcedLeaveRoom(isRetryMode: true, isFastReturnToWorld: true, shouldChangeScript: true);
    }

    /// <summary>Closes a room that can't go on, and sends this player back to the world map, whether the closing works or not.</summary>
    public static void GiveUpRoom(this IGameConnectionManager connection)
    {
        connection.Reconnectable = RoomReconnectState.ReturnToWorld;
        connection.CloseRoom(Leave, _ => Leave(), config: null, shouldDisconnect: true);

        void Leave() => connection.ForcedLeaveRoom(isRetryMode: true, isFastReturnToWorld: true, shouldChangeScript: true);
    }
}
