/*
 * Gives fixed answers: no invitation, no room list, no match, and MatchingNotFoundError as the
 * last error. JoinRoom and RoomSearch return at once, and the callbacks are held without being
 * called here, so a caller can learn nothing more by waiting for one of them.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

// WAITS: IInvitedNotificationSequencer
public interface IInvitedNotificationSequencer;

/// <summary>Asks for invitations, and lists their rooms.</summary>
// WAITS: InvitedNotificationSequencer
public sealed class InvitedNotificationSequencer : Component, IInvitedNotificationSequencer, IRoomListupSequencer
{
    public bool IsReceived => false;

    public bool IsInvited => false;

    public List<RoomInfoAdapter>? RoomList => null;

    public bool IsMatched => false;

    public bool IsJoined => false;

    public bool IsJoinFailed => false;

    public ErrorCode LastErrorCode => ErrorCode.MatchingNotFoundError;

    public Action<List<RoomInfoAdapter>?>? OnMatched { get; set; }

    public Action? OnJoined { get; set; }

    public Action<int>? OnJoinFailed { get; set; }

    public void JoinRoom(RoomInfoAdapter roomInfo) { }

    public void RoomSearch() { }
}
