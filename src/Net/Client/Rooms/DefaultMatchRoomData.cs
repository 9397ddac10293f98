using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Rooms;

/// <summary>A likeness of the joined room and its members. Whoever hears the server keeps it up to date.</summary>
public sealed class DefaultMatchRoomData<R, M>
    where R : MatchRoom
    where M : MatchRoomMember
{
    readonly Dictionary<UID, M> roomMembers = [];
    M[]? sortedMembers;

    /// <summary>The joined room, or null.</summary>
    public R? Room { get; set; }

    /// <summary>This client's own member record, or null.</summary>
    public M? SelfMember { get; private set; }

    /// <summary>All members.</summary>
    public IReadOnlyDictionary<UID, M> RoomMembers => roomMembers;

    /// <summary>All members, in the order of their keys, which is that in which they joined.</summary>
    public IReadOnlyList<M> SortedRoomMembers => sortedMembers ??= [.. roomMembers.Values.OrderBy(member => member.primaryKey)];

    /// <summary>Begins with a room that was just joined.</summary>
    public void Enter(R room, M self, IEnumerable<M> others)
    {
        Reset();
        Room = room;
        SelfMember = self;
        foreach (var member in others.Append(self)) Store(member);
    }

    /// <summary>Adds a member, or replaces his record.</summary>
    public void Store(M member)
    {
        roomMembers[member.uid!] = member;
        sortedMembers = null;
    }

    /// <summary>Takes a member out.</summary>
    public void Remove(M member)
    {
        roomMembers.Remove(member.uid!);
        sortedMembers = null;
    }

    /// <summary>Lets the room say how many members there are now.</summary>
    public void CountMembers() => Room?.memberCount = roomMembers.Count;

    /// <summary>The record of a member, or null.</summary>
    public M? Find(UID? uid) => uid == null ? null : roomMembers.GetValueOrDefault(uid);

    /// <summary>Forgets the room.</summary>
    public void Reset()
    {
        Room = null;
        SelfMember = null;
        roomMembers.Clear();
        sortedMembers = null;
    }
}
