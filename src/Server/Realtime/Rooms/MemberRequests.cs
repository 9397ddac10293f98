using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Lets clients in and out of rooms.</summary>
static class MemberRequests
{
    public static void Register(RoomServer server)
    {
        server.On<RoomJoinMessage<CustomizableMatchRoom>>((client, request) => Join(server, client, request, null));
        server.On<MatchRoomJoinMessage<CustomizableMatchRoom>>((client, request) => Join(server, client, request, request.password));
        server.On<RoomLeaveMessage<CustomizableMatchRoom>>((client, request) => Leave(server, client, request));
        server.On<MatchRoomKickMessage<CustomizableMatchRoom>>((client, request) => Kick(server, client, request));
        server.On<RoomGetMembersMessage<CustomizableMatchRoom>>((client, request) => GetMembers(server, client, request));
        server.On<RoomSetMemberMessage<CustomizableMatchRoomMember>>((client, request) => SetMember(server, client, request));
    }

    /// <summary>Gives a client a place in a room. A new room's own bytes are granted together with those of its first member.</summary>
    public static Member Enter(
        RoomServer server, ClientConnection client, Room room, Dictionary<string, object?> properties, long newRoomSize = 0)
    {
        var member = new Member(client, room, new CustomizableMatchRoomMember());
        new PropertyMap(typeof(CustomizableMatchRoomMember), properties, server.Limits).ApplyTo(member.Record);
        room.Resize(newRoomSize + Footprint.Record + Footprint.Of(member.Record.properties));
        member.Record.primaryKey = server.Directory.NextId();
        member.Record.roomId = room.Model.primaryKey;
        member.Record.uid = client.Uid;
        room.Add(member);
        client.Member = member;
        return member;
    }

    public static RoomLeaveNotification<CustomizableMatchRoom> MakeLeaveNotification(Member member) =>
        new() { goneMember = member.Record, primaryKey = member.Record.roomId };

    static void Join(RoomServer server, ClientConnection client, RoomJoinMessage<CustomizableMatchRoom> request, string? password)
    {
        if (!server.Rooms.TryGetValue(request.primaryKey, out var room)) throw new RefusalException(RoomErrorCode.RoomNotFound);
        RoomErrorCode? refusal = client.Member != null ? RoomErrorCode.AlreadyInRoom
            : !room.Model.isJoinable ? RoomErrorCode.RoomNotJoinable
            : !string.IsNullOrEmpty(room.Model.password) && room.Model.password != password ? RoomErrorCode.WrongRoomPassword
            : room.Members.Count >= Math.Min(room.Model.capacity, server.Limits.MaxMembers) ? RoomErrorCode.RoomFullOfMembers
            : null;
        if (refusal is { } code) throw new RefusalException(code);
        List<CustomizableMatchRoomMember> others = [.. room.Members.Select(other => other.Record)];
        var member = Enter(server, client, room, request.roomMemberProperties);
        client.Answer(request, new RoomJoinResponse<CustomizableMatchRoom, CustomizableMatchRoomMember>
        {
            joinedMember = member.Record,
            otherRoomMembers = others,
            room = room.Model,
        });
        foreach (var replica in room.Replicas.Values) client.Send(new ReplicaCreateNotification<Replica> { replica = replica });
        room.Notify(
            new RoomJoinNotification<CustomizableMatchRoom> { newlyJoinedMember = member.Record, primaryKey = request.primaryKey },
            except: member);
    }

    static void Leave(RoomServer server, ClientConnection client, RoomLeaveMessage<CustomizableMatchRoom> request)
    {
        if (client.Member is not { } member || member.Record.roomId != request.primaryKey)
            throw new RefusalException(RoomErrorCode.RoomNotFound);
        server.Remove(member);
        client.Answer(request, new RoomLeaveResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
    }

    static void Kick(RoomServer server, ClientConnection client, MatchRoomKickMessage<CustomizableMatchRoom> request)
    {
        if (client.Member is not { IsOwner: true } owner || owner.Record.roomId != request.roomId)
            throw new RefusalException(RoomErrorCode.NotRoomOwner);
        var victim = owner.Room.Find(request.kickedPlayerUid) ?? throw new RefusalException(RoomErrorCode.RoomMemberNotFound);
        if (victim == owner) throw new RefusalException(MatchErrorCode.SelfKickProhibited);
        victim.Client!.Send(new MatchRoomKickNotification<CustomizableMatchRoom> { roomId = request.roomId });
        server.Remove(victim);
        client.Answer(request, new MatchRoomKickResponse<CustomizableMatchRoom>
        {
            kickedPlayerUid = request.kickedPlayerUid,
            roomId = request.roomId,
        });
    }

    static void GetMembers(RoomServer server, ClientConnection client, RoomGetMembersMessage<CustomizableMatchRoom> request)
    {
        if (!server.Rooms.TryGetValue(request.primaryKey, out var room)) throw new RefusalException(RoomErrorCode.RoomNotFound);
        if (room.IsLocked && client.Member?.Room != room) throw new RefusalException(RoomErrorCode.NotRoomMember);
        client.Answer(request, new RoomGetMembersResponse<CustomizableMatchRoomMember>
        {
            memberCollection = [.. room.Members.Select(member => member.Record)],
        });
    }

    static void SetMember(RoomServer server, ClientConnection client, RoomSetMemberMessage<CustomizableMatchRoomMember> request)
    {
        if (client.Member is not { } member || member.Record.primaryKey != request.primaryKey)
            throw new RefusalException(RoomErrorCode.NotAllowedForOtherRoomMember);
        var fields = new PropertyMap(typeof(CustomizableMatchRoomMember), request.properties, server.Limits);
        member.Room.Resize(fields.GrowthFrom(member.Record.properties));
        fields.ApplyTo(member.Record);
        client.Answer(request, new RoomSetMemberResponse<CustomizableMatchRoomMember> { primaryKey = request.primaryKey });
        member.Room.Notify(new RoomSetMemberNotification<CustomizableMatchRoomMember> { member = member.Record }, except: member);
    }
}
