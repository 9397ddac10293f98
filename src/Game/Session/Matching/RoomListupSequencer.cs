using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Reports a list of rooms once, and joins the one that the player chooses.</summary>
public abstract class RoomListupSequencer : Component, IRoomListupSequencer
{
    Action<List<RoomInfoAdapter>?>? onMatched;
    Action? onJoined;
    Action<int>? onJoinFailed;

    /// <summary>Null before the search, and after a failure.</summary>
    public List<RoomInfoAdapter>? RoomList { get; private protected set; }

    public bool IsMatched { get; private set; }

    public bool IsJoined { get; private set; }

    public bool IsJoinFailed { get; private set; }

    public ErrorCode LastErrorCode { get; private protected set; } = ErrorCode.Unknown;

    public Action<List<RoomInfoAdapter>?>? OnMatched
    {
        get => onMatched;
        set => onMatched = value;
    }

    public Action? OnJoined
    {
        get => onJoined;
        set => onJoined = value;
    }

    public Action<int>? OnJoinFailed
    {
        get => onJoinFailed;
        set => onJoinFailed = value;
    }

    public void JoinRoom(RoomInfoAdapter roomInfo)
    {
        IsJoined = IsJoinFailed = false;
        var isInvited = roomInfo.RoomType == RoomInfoAdapter.Atribute.Invite;
        if (isInvited && !MayFollowInto(roomInfo.StageId, new(bMulti: true)))
        {
            OnRefused((int)SessionErrors.Report(ErrorCode.GameJoinUnmatch, ErrorEventType.JoinRoom));
            return;
        }
        var mode = isInvited ? MatchingManager.MatchMode.FriendMatch : MatchingManager.MatchMode.ListupMatch;
        NetworkManager.GameConnection!.JoinRoom(roomInfo.QuorlRoom, mode, OnAdmitted, OnRefused, config: null);
    }

    /// <summary>Whether an invitation to this stage can be accepted.</summary>
    private protected abstract bool MayFollowInto(int stage, StageManager.ReachableStage reachable);

    private protected void ReportList(List<RoomInfoAdapter>? rooms)
    {
        if (IsMatched) return;
        IsMatched = true;
        RoomList = rooms;
        OneShot.Take(ref onMatched)?.Invoke(rooms);
    }

    void OnAdmitted()
    {
        if (!this.Exists()) return;
        LastErrorCode = ErrorCode.None;
        IsJoined = true;
        Enabled = false;
        OneShot.Take(ref onJoined)?.Invoke();
    }

    void OnRefused(int errorCode)
    {
        if (!this.Exists()) return;
        if (!RoomManager.IsConnection) QuorlNetwork.instance.autoInstantiateReplica = false;
        LastErrorCode = (ErrorCode)errorCode;
        IsJoinFailed = true;
        OneShot.Take(ref onJoinFailed)?.Invoke(errorCode);
    }
}
