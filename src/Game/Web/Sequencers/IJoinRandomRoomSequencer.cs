using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Finds any room that fits, and joins it.</summary>
public interface IJoinRandomRoomSequencer
{
    int LastErrorCode { get; }

    bool IsSuccess { get; }

    bool IsFailed { get; }

    /// <summary>A room that would have fitted, were the same edition of the game played there.</summary>
    RoomInfoAdapter? OtherEdition { get; }

    Action? OnJoined { get; set; }

    Action<int>? OnJoinFailed { get; set; }
}
