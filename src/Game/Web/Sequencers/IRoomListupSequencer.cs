/*
 * Splits the flow into two stages: a search, whose rooms are in RoomList and OnMatched, and then
 * JoinRoom, whose outcome shows in the join flags and callbacks.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Lists rooms, and joins the one that the player picks.</summary>
public interface IRoomListupSequencer
{
    List<RoomInfoAdapter>? RoomList { get; }

    bool IsMatched { get; }

    bool IsJoined { get; }

    bool IsJoinFailed { get; }

    ErrorCode LastErrorCode { get; }

    Action<List<RoomInfoAdapter>?>? OnMatched { get; set; }

    Action? OnJoined { get; set; }

    Action<int>? OnJoinFailed { get; set; }

    void JoinRoom(RoomInfoAdapter roomInfo);
}
