using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Passes objects from member to member, without looking into them.</summary>
static class RelayRequests
{
    public static void Register(RoomServer server)
    {
        server.On<RoomRelayMessage>(Relay);
        server.On<RoomDirectRelayMessage>(DirectRelay);
    }

    static void Relay(ClientConnection client, RoomRelayMessage request)
    {
        var sender = FindSender(client, request.roomId);
        client.Answer(request, new RoomRelayResponse());
        sender.Room.Notify(
            new RoomRelayNotification { fromUid = client.Uid, messageToRelay = request.messageToRelay, roomId = request.roomId },
            except: sender);
    }

    static void DirectRelay(ClientConnection client, RoomDirectRelayMessage request)
    {
        var receiver = FindSender(client, request.roomId).Room.Find(request.to)
            ?? throw new RefusalException(RoomErrorCode.RoomMemberNotFound);
        client.Answer(request, new RoomDirectRelayResponse());
        receiver.Client?.Send(
            new RoomDirectRelayNotification { fromUid = client.Uid, messageToRelay = request.messageToRelay, roomId = request.roomId });
    }

    static Member FindSender(ClientConnection client, long roomId) =>
        client.Member is { } member && member.Record.roomId == roomId ? member : throw new RefusalException(RoomErrorCode.NotRoomMember);
}
