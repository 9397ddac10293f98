/*
 * Writes room notifications into the shared DefaultMatchRoomData and raises no events.
 * MatchRoomClient calls it before raising its own events, so their handlers find the new state.
 * Relayed objects leave the data as it is.
 */
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Client.Rooms;

/// <summary>Keeps a likeness of the room up to date from what the server says unasked, and does no more.</summary>
public class DefaultMatchRoomMessageListener<R, M>(DefaultMatchRoomData<R, M> roomData) : IMatchRoomMessageListener<R, M>
    where R : MatchRoom
    where M : MatchRoomMember
{
    public virtual void OnRoomJoinNotification(RoomJoinNotification<R> notification)
    {
        roomData.Store((M)notification.newlyJoinedMember!);
        // Must follow Store, as the count is the table's size; a repeated join replaces the record
        // and adds nothing.
        roomData.CountMembers();
    }

    public virtual void OnRoomLeaveNotification(RoomLeaveNotification<R> notification)
    {
        roomData.Remove((M)notification.goneMember!);
        roomData.CountMembers();
    }

    /// <summary>
    /// Swaps the whole room object, so references to the former one go stale; member records stay.
    /// </summary>
    public virtual void OnRoomSetNotification(RoomSetNotification<R> notification) => roomData.Room = notification.room;

    public virtual void OnRoomSetMemberNotification(RoomSetMemberNotification<M> notification) => roomData.Store(notification.member);

    public virtual void OnRoomDeleteNotification(RoomDeleteNotification<R> notification)
    {
        // With no room joined the left side is null, which equals no key, so nothing happens.
        if (roomData.Room?.primaryKey == notification.primaryKey) roomData.Reset();
    }

    public virtual void OnMatchRoomKickNotification(MatchRoomKickNotification<R> notification) => roomData.Reset();

    public virtual void OnRoomRelayNotification(RoomRelayNotification notification)
    {
    }

    public virtual void OnRoomDirectRelayNotification(RoomDirectRelayNotification notification)
    {
    }
}
