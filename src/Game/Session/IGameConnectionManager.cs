using System.Collections;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Session;

/// <summary>The life of one membership in a room.</summary>
// WAITS: IGameConnectionManager (creating, joining and the other operations)
public interface IGameConnectionManager
{
    /// <summary>The watchdogs of the link are on.</summary>
    bool Monitoring { get; set; }

    RoomReconnectState Reconnectable { get; set; }

    bool IsRoomConnected { get; }

    /// <summary>A join that the room's lock refuses is tried again.</summary>
    bool ShouldWaitForRoomUnlocked { get; set; }

    /// <summary>The next return to the world map tells of a network error.</summary>
    bool Join_BossDeth_SyncErrorMSG { get; set; }

    bool CheckIsHost();

    // WAITS: IGameConnectionManager.Logout
    bool Logout() => false;

    bool CloseRoom(NetworkManager.ConnectionSuccessEventHandler? success, NetworkManager.ConnectionFailureEventHandler? failure,
        RequestConfig? config, bool shouldDisconnect);

    bool LeaveRoom(NetworkManager.ConnectionSuccessEventHandler? success, NetworkManager.ConnectionFailureEventHandler? failure,
        bool force, RequestConfig? config);

    /// <summary>False when a leave is under way already.</summary>
    bool ForcedLeaveRoom(bool isRetryMode, bool isFastReturnToWorld, bool shouldChangeScript);

    void TryLastJoinRoom();

    /// <summary>Ends when all members have loaded the script.</summary>
    IEnumerator WaitingForMemberSynced();

    void SetLoadedScriptChecker();
}
