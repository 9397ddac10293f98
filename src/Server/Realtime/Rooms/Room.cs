using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>A room with its members, in the order in which they joined, and its replicas.</summary>
sealed class Room(RoomServer server, CustomizableMatchRoom model)
{
    /// <summary>A quarter of the memory for rooms is kept for those up to this size, so that large ones can't keep new ones out.</summary>
    const int SmallRoomSize = 64 << 10;

    readonly List<Member> members = [];
    long size;

    public CustomizableMatchRoom Model { get; } = model;

    public IReadOnlyList<Member> Members => members;

    public Dictionary<long, Replica> Replicas { get; } = [];

    /// <summary>Whether it isn't open to everybody.</summary>
    public bool IsLocked => !Model.isJoinable || !string.IsNullOrEmpty(Model.password);

    /// <summary>To be called before the room takes more bytes, which may be refused, or when it takes fewer.</summary>
    public void Resize(long change)
    {
        var limits = server.Limits;
        var allRooms = size + change <= SmallRoomSize ? limits.MaxTotalRoomSize : limits.MaxTotalRoomSize * 3 / 4;
        if ((change > 0 && size + change > limits.MaxRoomSize) || !server.Directory.TryResize(change, allRooms))
            throw new RefusalException(RoomErrorCode.MessageLimitReached);
        size += change;
    }

    /// <summary>Lets searches find the room as it is now.</summary>
    public void Publish() => server.Directory.List(Model, server.Uid);

    public void Add(Member member)
    {
        members.Add(member);
        CountMembers();
    }

    public void Remove(Member member)
    {
        members.Remove(member);
        Resize(-Footprint.Record - Footprint.Of(member.Record.properties));
        CountMembers();
    }

    /// <summary>Ends the room, without telling anybody.</summary>
    public void Delete()
    {
        foreach (var member in members) member.Client?.Member = null;
        Resize(-size);
        server.Rooms.Remove(Model.primaryKey);
        server.Directory.Unlist(Model.primaryKey);
    }

    public Member? Find(UID? uid) => members.Find(member => member.Record.uid!.Equals(uid));

    /// <summary>Its owner has gone: the member who has been there longest takes his place.</summary>
    public void ReplaceOwner()
    {
        Model.ownerUid = members[0].Record.uid;

        // Before the others hear that he is gone: what is to be done then is the new owner's task.
        Notify(new RoomSetNotification<CustomizableMatchRoom> { room = Model });
    }

    /// <summary>Tells all members, or all but one.</summary>
    public void Notify(object notification, Member? except = null)
    {
        RawValue? packed = null;
        foreach (var member in members)
            if (!ReferenceEquals(member, except)) member.Client?.SendPacked(packed ??= server.Pack(notification));
    }

    void CountMembers()
    {
        Model.memberCount = members.Count;
        Publish();
    }
}
