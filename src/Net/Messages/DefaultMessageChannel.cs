using System.Buffers;
using System.Buffers.Binary;
using Velmor.Net.Logging;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Writes messages as frames into a socket channel and cuts the frames that arrive back into messages.</summary>
sealed class DefaultMessageChannel : IMessageChannel, ISocketChannelListener
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultMessageChannel));

    /// <summary>One for each thread, not for each channel, where every connection would keep room for its largest message.</summary>
    [ThreadStatic] static ArrayBufferWriter<byte>? sendBuffer;

    readonly DefaultSerializationManager serializationManager;
    readonly MessageChannelListeners listeners = new();

    public DefaultMessageChannel(
        DefaultSerializationManager serializationManager,
        Func<IMessageChannel, IMessageChannelListener> listen,
        ISocketChannel? socketChannel = null)
    {
        this.serializationManager = serializationManager;
        SocketChannel = socketChannel;
        listeners.Add(listen(this));
    }

    public bool IsOpen => SocketChannel is { IsOpen: true };

    public ISocketChannel? SocketChannel { get; private set; }

    public bool Connect(ISocketProcessor processor, MessageChannelConfig config)
    {
        SocketChannel = processor.Connect(config, this);
        return SocketChannel != null;
    }

    public bool Send(object message)
    {
        // Encoded as a whole first, so that a message that fails half-way leaves nothing in the connection.
        var body = sendBuffer ??= new ArrayBufferWriter<byte>();
        body.ResetWrittenCount();
        try
        {
            serializationManager.Serialize(new MessagePackEncoder(body), message);
        }
        catch (Exception e)
        {
            Logger.Error($"message serialization failed: message={message.GetType().FullName} {e.Message}");
            return false;
        }
        var byteSize = body.WrittenCount;
        if (SocketChannel?.Send(body.WrittenSpan) != true)
        {
            Logger.Warning("Write is not possible");
            return false;
        }
        if (Logger.IsLogEnabled(Level.TRACE)) Logger.Trace("Send " + message.GetType().FullName);
        listeners.OnMessageSent(this, message, byteSize);
        return true;
    }

    public void AddListener(IMessageChannelListener listener) => listeners.Add(listener);

    public void Close() => SocketChannel?.Close();

    void ISocketChannelListener.OnConnect(ISocketChannel channel)
    {
        SocketChannel = channel;
        listeners.OnConnect(this);
    }

    bool ISocketChannelListener.OnReceive(ISocketChannel channel)
    {
        var buffer = channel.ReadBuffer!;
        if (buffer.GetReadableSize() < sizeof(int)) return false;
        buffer.MarkRead();
        var length = BinaryPrimitives.ReverseEndianness(buffer.ReadInt());
        if (length < 0 || length > channel.MaxReceiveSize)
        {
            channel.Drop(new IOException($"message length is {(length < 0 ? "negative" : "too large")}. length = {length}"));
            return false;
        }
        if (buffer.GetReadableSize() < length)
        {
            buffer.ResetRead();
            return false;
        }
        var frame = ArrayPool<byte>.Shared.Rent(length);
        buffer.Read(frame.AsSpan(0, length));
        buffer.UnmarkRead();
        Deliver(frame.AsMemory(0, length));
        ArrayPool<byte>.Shared.Return(frame);
        return buffer.GetReadableSize() >= sizeof(int);
    }

    void ISocketChannelListener.OnReceiveFrom(ISocketChannel channel, ReadOnlyMemory<byte> frame)
    {
        if (BinaryPrimitives.TryReadInt32BigEndian(frame.Span, out var length) && length == frame.Length - sizeof(int))
            Deliver(frame[sizeof(int)..]);
        else
            Reject("the length does not fit the datagram", frame.Length);
    }

    void ISocketChannelListener.OnClose(ISocketChannel channel) => listeners.OnClose(this);

    void ISocketChannelListener.OnError(ISocketChannel? channel, Exception exception) => listeners.OnError(this, exception);

    void Deliver(ReadOnlyMemory<byte> body)
    {
        object? message;
        try
        {
            message = serializationManager.Deserialize(new MessagePackDecoder(body, serializationManager.MaxValues));
        }
        catch (SerializationException e)
        {
            Reject(e.Message, body.Length);
            return;
        }
        if (message == null) Reject("the message is absent", body.Length);
        else listeners.OnMessage(this, message, body.Length);
    }

    void Reject(string reason, int byteSize)
    {
        Logger.Error("Message Deserialize failed " + reason);
        listeners.OnUndecodable(this, byteSize);
    }
}
