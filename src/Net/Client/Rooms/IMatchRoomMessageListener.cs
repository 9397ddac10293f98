using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Client.Rooms;

/// <summary>Hears what a room server says unasked.</summary>
public interface IMatchRoomMessageListener<R, M>
{
    /// <summary>Another member joined.</summary>
    void OnRoomJoinNotification(RoomJoinNotification<R> notification);

    /// <summary>Another member left.</summary>
    void OnRoomLeaveNotification(RoomLeaveNotification<R> notification);

    /// <summary>Fields of the room changed.</summary>
    void OnRoomSetNotification(RoomSetNotification<R> notification);

    /// <summary>Fields of another member changed.</summary>
    void OnRoomSetMemberNotification(RoomSetMemberNotification<M> notification);

    /// <summary>A room was deleted.</summary>
    void OnRoomDeleteNotification(RoomDeleteNotification<R> notification);

    /// <summary>This member was turned out.</summary>
    void OnMatchRoomKickNotification(MatchRoomKickNotification<R> notification);

    /// <summary>An object for all members arrived.</summary>
    void OnRoomRelayNotification(RoomRelayNotification notification);

    /// <summary>An object for this member alone arrived.</summary>
    void OnRoomDirectRelayNotification(RoomDirectRelayNotification notification);
}

/// <summary>Lets a listener hear the room server.</summary>
public static class MatchRoomMessageListenerRegistration
{
    /// <summary>Makes the listener the handler of all that a room server says unasked.</summary>
    public static void RegisterHandlers<R, M>(MessageDispatcher notifications, IMatchRoomMessageListener<R, M> listener)
    {
        notifications.AddMessageHandler<RoomJoinNotification<R>>(listener.OnRoomJoinNotification);
        notifications.AddMessageHandler<RoomLeaveNotification<R>>(listener.OnRoomLeaveNotification);
        notifications.AddMessageHandler<RoomSetNotification<R>>(listener.OnRoomSetNotification);
        notifications.AddMessageHandler<RoomSetMemberNotification<M>>(listener.OnRoomSetMemberNotification);
        notifications.AddMessageHandler<RoomDeleteNotification<R>>(listener.OnRoomDeleteNotification);
        notifications.AddMessageHandler<MatchRoomKickNotification<R>>(listener.OnMatchRoomKickNotification);
        notifications.AddMessageHandler<RoomRelayNotification>(listener.OnRoomRelayNotification);
        notifications.AddMessageHandler<RoomDirectRelayNotification>(listener.OnRoomDirectRelayNotification);
    }
}
