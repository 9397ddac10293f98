/*
 * Answers as a search without results: the list is null, the flags stay false and the error is
 * MatchingNotFoundError throughout, so a caller that polls sees neither success nor failure.
 * Joining has no effect, and the callbacks are stored but not invoked here.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Lists the rooms of friends and others.</summary>
// WAITS: FriendMatchingSequencer
public sealed class FriendMatchingSequencer : Component, IRoomListupSequencer
{
    public bool ReloadFriendData { get; set; }

    public List<RoomInfoAdapter>? RoomList => null;

    public bool IsMatched => false;

    public bool IsJoined => false;

    public bool IsJoinFailed => false;

    public ErrorCode LastErrorCode => ErrorCode.MatchingNotFoundError;

    public Action<List<RoomInfoAdapter>?>? OnMatched { get; set; }

    public Action? OnJoined { get; set; }

    public Action<int>? OnJoinFailed { get; set; }

    public void JoinRoom(RoomInfoAdapter roomInfo) { }

    public void SetMatchingMode(MatchingManager.MatchMode matchMode) { }
}
