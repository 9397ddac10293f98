using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Client.Rooms;

/// <content>What the room server says unasked. By the time of an event the likeness of the room is up to date.</content>
public abstract partial class MatchRoomClient<R, M> : IMatchRoomMessageListener<R, M>
{
    readonly DefaultMatchRoomMessageListener<R, M> keeper;

    /// <summary>Another member joined.</summary>
    public event Action<M>? RoomJoinNotified;

    /// <summary>Another member left.</summary>
    public event Action<M>? RoomLeaveNotified;

    /// <summary>The server says that fields of the room changed; <see cref="RoomSet"/> follows.</summary>
    public event Action<R>? RoomSetNotified;

    /// <summary>Fields of the room changed, through this client or another.</summary>
    public event Action<R>? RoomSet;

    /// <summary>Fields of another member changed.</summary>
    public event Action<M>? RoomSetMemberNotified;

    /// <summary>The room has another owner: the members who were it and are it, where they are known.</summary>
    public event Action<M?, M?>? RoomOwnerChanged;

    /// <summary>The server says that the joined room, with this id, was deleted; <see cref="RoomDeleted"/> follows.</summary>
    public event Action<long>? RoomDeleteNotified;

    /// <summary>The room was deleted.</summary>
    public event Action<R>? RoomDeleted;

    /// <summary>This member was turned out of the room with this id.</summary>
    public event Action<long>? MatchRoomKickNotified;

    /// <summary>An object for all members arrived.</summary>
    public event Action<RoomRelayNotification>? RoomRelayNotified;

    /// <summary>An object for this member alone arrived.</summary>
    public event Action<RoomDirectRelayNotification>? RoomDirectRelayNotified;

    void IMatchRoomMessageListener<R, M>.OnRoomJoinNotification(RoomJoinNotification<R> notification)
    {
        keeper.OnRoomJoinNotification(notification);
        RoomJoinNotified?.Invoke((M)notification.newlyJoinedMember!);
    }

    void IMatchRoomMessageListener<R, M>.OnRoomLeaveNotification(RoomLeaveNotification<R> notification)
    {
        keeper.OnRoomLeaveNotification(notification);
        RoomLeaveNotified?.Invoke((M)notification.goneMember!);
    }

    void IMatchRoomMessageListener<R, M>.OnRoomSetNotification(RoomSetNotification<R> notification)
    {
        var previousOwner = Room?.ownerUid;
        var newOwner = notification.room.ownerUid;
        keeper.OnRoomSetNotification(notification);
        RoomSetNotified?.Invoke(notification.room);
        RoomSet?.Invoke(notification.room);
        if (!Equals(previousOwner, newOwner)) RoomOwnerChanged?.Invoke(RoomData.Find(previousOwner), RoomData.Find(newOwner));
    }

    void IMatchRoomMessageListener<R, M>.OnRoomSetMemberNotification(RoomSetMemberNotification<M> notification)
    {
        keeper.OnRoomSetMemberNotification(notification);
        RoomSetMemberNotified?.Invoke(notification.member);
    }

    void IMatchRoomMessageListener<R, M>.OnRoomDeleteNotification(RoomDeleteNotification<R> notification)
    {
        if (Room is not { } deleted || deleted.primaryKey != notification.primaryKey) return;
        keeper.OnRoomDeleteNotification(notification);
        RoomDeleteNotified?.Invoke(notification.primaryKey);
        RoomDeleted?.Invoke(deleted);
    }

    void IMatchRoomMessageListener<R, M>.OnMatchRoomKickNotification(MatchRoomKickNotification<R> notification)
    {
        keeper.OnMatchRoomKickNotification(notification);
        MatchRoomKickNotified?.Invoke(notification.roomId);
    }

    void IMatchRoomMessageListener<R, M>.OnRoomRelayNotification(RoomRelayNotification notification) =>
        RoomRelayNotified?.Invoke(notification);

    void IMatchRoomMessageListener<R, M>.OnRoomDirectRelayNotification(RoomDirectRelayNotification notification) =>
        RoomDirectRelayNotified?.Invoke(notification);
}
