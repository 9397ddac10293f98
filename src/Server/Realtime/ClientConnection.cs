using System.Net;
using Velmor.Net.Client.Core;
using Velmor.Net.Messages;
using Velmor.Net.Serialization;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime;

/// <summary>One client of a server. Both ways, its messages can be delayed or held back, to try how the game bears it.</summary>
sealed class ClientConnection(IMessageChannel channel, RequestServer server, ServerLoop loop) : IMessageChannelListener
{
    /// <summary>Packs each message at once: what it speaks of may have changed when it is sent.</summary>
    static readonly RelayingSerializationManager Packer = new();

    readonly Queue<Action> heldBack = new();
    bool isHeldBack;

    /// <summary>The name given at the login; null before it.</summary>
    public UID? Uid { get; set; }

    /// <summary>The client's place in a room, if it has one.</summary>
    public Member? Member { get; set; }

    /// <summary>When the client last said something.</summary>
    public long LastHeard { get; private set; } = Environment.TickCount64;

    /// <summary>The address at which the client reached the server.</summary>
    public IPAddress ServerAddress => channel.LocalAddress!.Address;

    /// <summary>Grants a request.</summary>
    public void Answer(DefaultRequestMessage request, DefaultResponseMessage response)
    {
        response.requestId = request.requestId;
        if (request.requestId != 0) Send(response);
    }

    /// <summary>Refuses a request.</summary>
    public void Refuse(DefaultRequestMessage request, int errorCode)
    {
        var failure = request.CreateFailure();
        failure.errorCode = errorCode;
        failure.requestId = request.requestId;
        if (request.requestId != 0) Send(failure);
    }

    public void Send(object message)
    {
        var packed = Packer.Pack(message);
        Pass(() => channel.Send(packed));
    }

    public void Close() => channel.Close();

    /// <summary>Keeps all messages from and to the client until they are let go.</summary>
    public void HoldBack(bool hold)
    {
        isHeldBack = hold;
        while (!isHeldBack && heldBack.TryDequeue(out var pass)) pass();
    }

    void IMessageChannelListener.OnConnect(IMessageChannel channel) => loop.Post(() => server.Clients.Add(this));

    void IMessageChannelListener.OnMessage(IMessageChannel channel, object message) => loop.Post(() => Pass(() =>
    {
        LastHeard = Environment.TickCount64;
        server.Receive(this, message);
    }));

    void IMessageChannelListener.OnClose(IMessageChannel channel) => loop.Post(() =>
    {
        server.Clients.Remove(this);
        server.OnGone(this);
    });

    void Pass(Action action)
    {
        if (isHeldBack) heldBack.Enqueue(action);
        else if (server.Delay > TimeSpan.Zero) loop.Schedule(server.Delay, action);
        else action();
    }
}
