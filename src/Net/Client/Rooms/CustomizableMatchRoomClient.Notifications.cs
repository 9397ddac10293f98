using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Client.Rooms;

/// <content>What the room server says unasked.</content>
public sealed partial class CustomizableMatchRoomClient
{
    /// <summary>Another member joined.</summary>
    public event Action<CustomizableMatchRoomMember>? RoomJoinNotified;

    /// <summary>Another member left.</summary>
    public event Action<CustomizableMatchRoomMember>? RoomLeaveNotified;

    /// <summary>The server says that fields of the room changed; <see cref="RoomSet"/> follows.</summary>
    public event Action<CustomizableMatchRoom>? RoomSetNotified;

    /// <summary>Fields of the room changed, through this client or another.</summary>
    public event Action<CustomizableMatchRoom>? RoomSet;

    /// <summary>Fields of another member changed.</summary>
    public event Action<CustomizableMatchRoomMember>? RoomSetMemberNotified;

    /// <summary>The room has another owner: the members who were it and are it, where they are known.</summary>
    public event Action<CustomizableMatchRoomMember?, CustomizableMatchRoomMember?>? RoomOwnerChanged;

    /// <summary>The server says that the joined room, with this id, was deleted; <see cref="RoomDeleted"/> follows.</summary>
    public event Action<long>? RoomDeleteNotified;

    /// <summary>The room was deleted.</summary>
    public event Action<CustomizableMatchRoom>? RoomDeleted;

    /// <summary>This member was turned out of the room with this id.</summary>
    public event Action<long>? MatchRoomKickNotified;

    /// <summary>An object for all members arrived.</summary>
    public event Action<RoomRelayNotification>? RoomRelayNotified;

    /// <summary>An object for this member alone arrived.</summary>
    public event Action<RoomDirectRelayNotification>? RoomDirectRelayNotified;

    void Listen(MessageDispatcher notifications)
    {
        notifications.AddMessageHandler<RoomJoinNotification<CustomizableMatchRoom>>(OnRoomJoinNotification);
        notifications.AddMessageHandler<RoomLeaveNotification<CustomizableMatchRoom>>(OnRoomLeaveNotification);
        notifications.AddMessageHandler<RoomSetNotification<CustomizableMatchRoom>>(OnRoomSetNotification);
        notifications.AddMessageHandler<RoomSetMemberNotification<CustomizableMatchRoomMember>>(OnRoomSetMemberNotification);
        notifications.AddMessageHandler<RoomDeleteNotification<CustomizableMatchRoom>>(OnRoomDeleteNotification);
        notifications.AddMessageHandler<MatchRoomKickNotification<CustomizableMatchRoom>>(OnMatchRoomKickNotification);
        notifications.AddMessageHandler<RoomRelayNotification>(notification => RoomRelayNotified?.Invoke(notification));
        notifications.AddMessageHandler<RoomDirectRelayNotification>(notification => RoomDirectRelayNotified?.Invoke(notification));
    }

    void OnRoomJoinNotification(RoomJoinNotification<CustomizableMatchRoom> notification)
    {
        var member = (CustomizableMatchRoomMember)notification.newlyJoinedMember!;
        Store(member);
        CountMembers();
        RoomJoinNotified?.Invoke(member);
    }

    void OnRoomLeaveNotification(RoomLeaveNotification<CustomizableMatchRoom> notification)
    {
        var member = (CustomizableMatchRoomMember)notification.goneMember!;
        roomMembers.Remove(member.uid!);
        sortedMembers = null;
        CountMembers();
        RoomLeaveNotified?.Invoke(member);
    }

    void OnRoomSetNotification(RoomSetNotification<CustomizableMatchRoom> notification)
    {
        var previousOwner = Room?.ownerUid;
        var newOwner = notification.room.ownerUid;
        Room = notification.room;
        RoomSetNotified?.Invoke(notification.room);
        RoomSet?.Invoke(notification.room);
        if (!Equals(previousOwner, newOwner)) RoomOwnerChanged?.Invoke(FindMember(previousOwner), FindMember(newOwner));
    }

    void OnRoomSetMemberNotification(RoomSetMemberNotification<CustomizableMatchRoomMember> notification)
    {
        Store(notification.member);
        RoomSetMemberNotified?.Invoke(notification.member);
    }

    void OnRoomDeleteNotification(RoomDeleteNotification<CustomizableMatchRoom> notification)
    {
        if (Room?.primaryKey == notification.primaryKey)
        {
            var deleted = Room;
            ResetData();
            RoomDeleteNotified?.Invoke(notification.primaryKey);
            RoomDeleted?.Invoke(deleted);
        }
    }

    void OnMatchRoomKickNotification(MatchRoomKickNotification<CustomizableMatchRoom> notification)
    {
        ResetData();
        MatchRoomKickNotified?.Invoke(notification.roomId);
    }

    void CountMembers()
    {
        if (Room != null) Room.memberCount = roomMembers.Count;
    }

    CustomizableMatchRoomMember? FindMember(UID? uid) => uid == null ? null : roomMembers.GetValueOrDefault(uid);
}
