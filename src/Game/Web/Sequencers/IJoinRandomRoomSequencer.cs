using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Finds any room that fits, and joins it.</summary>
public interface IJoinRandomRoomSequencer
{
    int LastErrorCode { get; }

    bool IsSuccess { get; }

    bool IsFailed { get; }

    /// <summary>A room that would have fitted, were the same edition of the game played there, or this player not in it already.</summary>
    RoomInfoAdapter? Barred { get; }

    Action? OnJoined { get; set; }

    Action<int>? OnJoinFailed { get; set; }
}
