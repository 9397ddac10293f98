using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Has the rooms in which players meet.</summary>
sealed class RoomServer : RequestServer
{
    public RoomServer(RealtimeServerOptions options, ServerUID uid, string protocol, RoomDirectory directory)
        : base(options, options.SilenceLimit)
    {
        Uid = uid;
        Protocol = protocol;
        Directory = directory;
        RoomRequests.Register(this);
        MemberRequests.Register(this);
        RelayRequests.Register(this);
        ReplicaRequests.Register(this);
        On<SyncTimeMessage>((client, request) =>
            client.Answer(request, new SyncTimeResponse { time = options.Time.GetUtcNow().ToUnixTimeMilliseconds() }));
    }

    public ServerUID Uid { get; }

    /// <summary>The transport over which clients reach the server: "TCP" or "UDP".</summary>
    public string Protocol { get; }

    public Dictionary<long, Room> Rooms { get; } = [];

    public RoomDirectory Directory { get; }

    public override void OnGone(ClientConnection client)
    {
        base.OnGone(client);
        if (client.Member is { } member) Remove(member);
        if (FindOwnRoom(client) is not { } room) return;
        if (room.Members.Count == 0) room.Delete();
        else room.ReplaceOwner();
    }

    /// <summary>The one room that a client may change: he has created it, perhaps without joining it, or it was passed on to him.</summary>
    public Room? FindOwnRoom(ClientConnection client) =>
        client.Member is { IsOwner: true } owner ? owner.Room
        : client.Uid is { } uid ? Rooms.Values.FirstOrDefault(room => uid.Equals(room.Model.ownerUid))
        : null;

    /// <summary>Takes a member out of its room, and lets another own what was his.</summary>
    public void Remove(Member member)
    {
        var room = member.Room;
        room.Remove(member);
        member.Client!.Member = null;
        if (room.Members.Count == 0)
        {
            room.Delete();
            return;
        }
        if (member.IsOwner) room.ReplaceOwner();
        room.Notify(MemberRequests.MakeLeaveNotification(member));
        ReplicaRequests.Release(member);
    }
}
