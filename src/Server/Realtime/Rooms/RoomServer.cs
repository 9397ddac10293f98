using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Has the rooms in which players meet.</summary>
sealed class RoomServer : RequestServer
{
    readonly Func<long> nextId;

    public RoomServer(ServerLoop loop, string applicationId, ServerUID uid, string protocol, Func<long> nextId, TimeProvider time)
        : base(loop, applicationId)
    {
        Uid = uid;
        Protocol = protocol;
        this.nextId = nextId;
        RoomRequests.Register(this);
        MemberRequests.Register(this);
        RelayRequests.Register(this);
        ReplicaRequests.Register(this);
        On<SyncTimeMessage>((client, request) =>
            client.Answer(request, new SyncTimeResponse { time = time.GetUtcNow().ToUnixTimeMilliseconds() }));
    }

    public ServerUID Uid { get; }

    /// <summary>The transport over which clients reach the server: "TCP" or "UDP".</summary>
    public string Protocol { get; }

    public Dictionary<long, Room> Rooms { get; } = [];

    /// <summary>A key for a new room, member or replica. No server gives one twice.</summary>
    public long NextId() => nextId();

    public override void OnGone(ClientConnection client)
    {
        if (client.Member is { } member) Remove(member);
    }

    /// <summary>Takes a member out of its room, and lets another own what was his.</summary>
    public void Remove(Member member)
    {
        var room = member.Room;
        room.Remove(member);
        member.Client!.Member = null;
        if (room.Members.Count == 0)
        {
            Rooms.Remove(room.Model.primaryKey);
            return;
        }
        room.ReplaceOwner(member);
        room.Notify(MemberRequests.MakeLeaveNotification(member));
        ReplicaRequests.Release(member);
    }
}
