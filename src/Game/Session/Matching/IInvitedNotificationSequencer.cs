namespace Velmor.Game.Session;

/// <summary>Finds out whether a friend's invitation leads to a room that can be joined.</summary>
public interface IInvitedNotificationSequencer
{
    /// <summary>The friend list has been brought up to date.</summary>
    bool IsReceived { get; }

    bool IsInvited { get; }

    /// <summary>The rooms of the invitations; null before the answer, and after a failure.</summary>
    List<RoomInfoAdapter>? RoomList { get; }

    /// <summary>Called once, with <see cref="IsInvited"/>.</summary>
    Action<bool>? OnResponse { get; set; }

    /// <summary>Asks for the rooms as a room list. Only the first call counts.</summary>
    void RoomSearch();

    void Cancel();
}
