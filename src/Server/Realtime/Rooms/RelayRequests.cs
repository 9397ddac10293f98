using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Passes objects from member to member, without looking into them.</summary>
static class RelayRequests
{
    public static void Register(RoomServer server)
    {
        server.On<RoomRelayMessage>((client, request) => Relay(server, client, request));
        server.On<RoomDirectRelayMessage>((client, request) => DirectRelay(server, client, request));
    }

    static void Relay(RoomServer server, ClientConnection client, RoomRelayMessage request)
    {
        CheckSize(request.messageToRelay, server.Limits);
        var sender = FindSender(client, request.roomId);
        client.Answer(request, new RoomRelayResponse());
        sender.Room.Notify(
            new RoomRelayNotification { fromUid = client.Uid, messageToRelay = request.messageToRelay, roomId = request.roomId },
            except: sender);
    }

    static void DirectRelay(RoomServer server, ClientConnection client, RoomDirectRelayMessage request)
    {
        CheckSize(request.messageToRelay, server.Limits);
        var receiver = FindSender(client, request.roomId).Room.Find(request.to)
            ?? throw new RefusalException(RoomErrorCode.RoomMemberNotFound);
        client.Answer(request, new RoomDirectRelayResponse());
        receiver.Client?.Send(
            new RoomDirectRelayNotification { fromUid = client.Uid, messageToRelay = request.messageToRelay, roomId = request.roomId });
    }

    static void CheckSize(object? payload, ServerLimits limits)
    {
        if (payload is RawValue raw && raw.Bytes.Length > limits.MaxRelaySize)
            throw new RefusalException(RoomErrorCode.MessageLimitReached);
    }

    static Member FindSender(ClientConnection client, long roomId) =>
        client.Member is { } member && member.Record.roomId == roomId ? member : throw new RefusalException(RoomErrorCode.NotRoomMember);
}
