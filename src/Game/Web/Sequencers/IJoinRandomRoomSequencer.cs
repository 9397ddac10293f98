namespace Velmor.Game.Web;

/// <summary>Finds any room that fits, and joins it.</summary>
public interface IJoinRandomRoomSequencer
{
    int LastErrorCode { get; }

    bool IsSuccess { get; }

    bool IsFailed { get; }

    Action? OnJoined { get; set; }

    Action<int>? OnJoinFailed { get; set; }
}
