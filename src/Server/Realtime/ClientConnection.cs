using System.Diagnostics;
using System.Net;
using Velmor.Net.Client.Core;
using Velmor.Net.Messages;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;
using Velmor.Server.Common;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime;

/// <summary>
/// One client of a server, heard on the server's loop. Both ways, its messages can be delayed or held back, to try how the game
/// bears it.
/// </summary>
sealed class ClientConnection : IMessageChannelListener
{
    // Small and undecodable messages cost more than their bytes, and count as this many.
    const int LeastMessageCost = 400;
    const int UndecodableCost = 16 << 10;

    readonly IMessageChannel channel;
    readonly RequestServer server;
    readonly TrafficAllowance allowance;
    readonly Queue<Action> heldBack = new();
    readonly long connectedAt = Stopwatch.GetTimestamp();
    long lastHeard = Stopwatch.GetTimestamp();
    int undecodableCount;
    bool isHeldBack;

    public ClientConnection(IMessageChannel channel, RequestServer server)
    {
        this.channel = channel;
        this.server = server;
        allowance = new TrafficAllowance(server.Limits.TrafficPerSecond);
        Socket.MaxReceiveSize = server.Limits.MaxFrameSizeBeforeLogin;
    }

    /// <summary>The name given at the login; null before it.</summary>
    public UID? Uid { get; private set; }

    /// <summary>The client's place in a room, if it has one.</summary>
    public Member? Member { get; set; }

    /// <summary>Of this client's link alone; it takes the place of the server's delay.</summary>
    public Lag? Lag { get; set; }

    public TimeSpan Age => Stopwatch.GetElapsedTime(connectedAt);

    public TimeSpan Silence => Stopwatch.GetElapsedTime(lastHeard);

    public IPAddress Household => Socket.RemoteAddress!.Address.Household();

    /// <summary>The address at which the client reached the server, in the client's form.</summary>
    public IPAddress ServerAddress =>
        Socket.LocalAddress!.Address is { IsIPv4MappedToIPv6: true } mapped ? mapped.MapToIPv4() : Socket.LocalAddress.Address;

    public int Port => Socket.RemoteAddress!.Port;

    /// <summary>The bytes sent to the client, and those of its bytes that have been heard.</summary>
    public Traffic Handled => new(Socket.Traffic.Sent, Socket.Traffic.Received - (Socket.ReadBuffer?.GetReadableSize() ?? 0));

    ISocketChannel Socket => channel.SocketChannel!;

    bool IsDelayed => isHeldBack || Lag is not null || server.Delay > TimeSpan.Zero;

    public void LogIn(UID uid)
    {
        Uid = uid;
        Socket.MaxReceiveSize = server.Limits.MaxFrameSize;
    }

    /// <summary>Grants a request.</summary>
    public void Answer(DefaultRequestMessage request, DefaultResponseMessage response)
    {
        response.requestId = request.requestId;
        if (request.requestId != 0) Send(response);
    }

    /// <summary>Refuses a request.</summary>
    public void Refuse(DefaultRequestMessage request, int errorCode)
    {
        if (request.requestId == 0) return;
        var failure = request.CreateFailure();
        failure.errorCode = errorCode;
        failure.requestId = request.requestId;
        Send(failure);
    }

    public void Send(object message) => SendPacked(server.Pack(message));

    public void SendPacked(RawValue message)
    {
        if (IsDelayed) Delay(Transmit, message, isOutgoing: true);
        else Transmit(message);
    }

    /// <summary>Counts work that is done for this client. When it is too much, its next request has to wait.</summary>
    public void Charge(long bytes) => allowance.Charge(bytes);

    public void Drop() => Socket.Drop(null);

    /// <summary>Keeps all messages from and to the client until they are let go.</summary>
    public void HoldBack(bool hold)
    {
        isHeldBack = hold;
        while (!isHeldBack && heldBack.TryDequeue(out var pass)) pass();
    }

    void IMessageChannelListener.OnConnect(IMessageChannel channel) => server.OnCome(this);

    void IMessageChannelListener.OnMessage(IMessageChannel channel, object message, int byteSize)
    {
        Charge(Math.Max(byteSize, LeastMessageCost));
        if (IsDelayed) Delay(Hear, message, isOutgoing: false);
        else Hear(message);
        RestIfInDebt();
    }

    void IMessageChannelListener.OnUndecodable(IMessageChannel channel, int byteSize)
    {
        Charge(Math.Max(byteSize, UndecodableCost));
        if (++undecodableCount > server.Limits.MaxUndecodable) Drop();
        else RestIfInDebt();
    }

    void IMessageChannelListener.OnClose(IMessageChannel channel) => server.OnGone(this);

    void Hear(object message)
    {
        lastHeard = Stopwatch.GetTimestamp();
        server.Receive(this, message);
    }

    void Transmit(object message)
    {
        if (channel.IsOpen) channel.Send(message);
    }

    void Delay(Action<object> pass, object message, bool isOutgoing)
    {
        if (isHeldBack) heldBack.Enqueue(() => pass(message));
        else if (Lag is { } lag) lag.Pass(server.Loop, isOutgoing, () => pass(message));
        else server.Loop.Schedule(server.Delay, () => pass(message));
    }

    void RestIfInDebt()
    {
        if (allowance.Debt == TimeSpan.Zero) return;
        Socket.IsPaused = true;
        server.Loop.Schedule(allowance.Debt, () => Socket.IsPaused = false);
    }
}
