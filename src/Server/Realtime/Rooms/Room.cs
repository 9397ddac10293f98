using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>A room with its members, in the order in which they joined, and its replicas.</summary>
sealed class Room(CustomizableMatchRoom model)
{
    readonly List<Member> members = [];

    public CustomizableMatchRoom Model { get; } = model;

    public IReadOnlyList<Member> Members => members;

    public Dictionary<long, Replica> Replicas { get; } = [];

    public void Add(Member member)
    {
        members.Add(member);
        Model.memberCount = members.Count;
    }

    public void Remove(Member member)
    {
        members.Remove(member);
        Model.memberCount = members.Count;
    }

    public Member? Find(UID? uid) => members.Find(member => member.Record.uid!.Equals(uid));

    /// <summary>Lets the member who has been there longest own the room, if its owner has gone.</summary>
    public void ReplaceOwner(Member gone)
    {
        if (gone.IsOwner)
        {
            Model.ownerUid = members[0].Record.uid;

            // Before the others hear that he is gone: what is to be done then is the new owner's task.
            Notify(new RoomSetNotification<CustomizableMatchRoom> { room = Model });
        }
    }

    /// <summary>Tells all members, or all but one.</summary>
    public void Notify(object notification, Member? except = null)
    {
        foreach (var member in members)
            if (member != except) member.Client?.Send(notification);
    }
}
