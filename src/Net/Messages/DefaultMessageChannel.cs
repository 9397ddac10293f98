using System.Buffers;
using System.Buffers.Binary;
using System.Net;
using Velmor.Net.Logging;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Writes messages as frames into a socket channel and cuts the frames that arrive back into messages.</summary>
sealed class DefaultMessageChannel : IMessageChannel, ISocketChannelListener
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultMessageChannel));

    readonly ArrayBufferWriter<byte> sendBuffer = new();
    readonly Lock sendLock = new();
    readonly DefaultSerializationManager serializationManager;
    readonly IMessageChannelListener listener;
    ISocketChannel? socketChannel;
    bool framingLost;

    public DefaultMessageChannel(
        DefaultSerializationManager serializationManager,
        Func<IMessageChannel, IMessageChannelListener> listen,
        ISocketChannel? socketChannel = null)
    {
        this.serializationManager = serializationManager;
        this.socketChannel = socketChannel;
        listener = listen(this);
    }

    public bool IsOpen => socketChannel is { IsOpen: true };

    public IPEndPoint? LocalAddress => socketChannel?.LocalAddress;

    public bool Connect(ISocketProcessor processor, MessageChannelConfig config)
    {
        socketChannel = processor.Connect(config, this);
        return socketChannel != null;
    }

    public bool Send(object message)
    {
        lock (sendLock)
        {
            if (!IsOpen)
            {
                Logger.Warning("Write is not possible");
                return false;
            }

            // Encoded as a whole first, so that a message that fails half-way leaves nothing in the connection.
            sendBuffer.ResetWrittenCount();
            try
            {
                serializationManager.Serialize(new MessagePackEncoder(sendBuffer), message);
            }
            catch (Exception e)
            {
                Logger.Error($"message serialization failed: message={message.GetType().FullName} {e.Message}");
                return false;
            }
            return socketChannel!.Send(sendBuffer.WrittenSpan);
        }
    }

    public void Close() => socketChannel?.Close();

    void ISocketChannelListener.OnConnect(ISocketChannel channel)
    {
        socketChannel = channel;
        listener.OnConnect(this);
    }

    void ISocketChannelListener.OnReceive(ISocketChannel channel)
    {
        var buffer = channel.ReadBuffer!;
        while (!framingLost && buffer.ReadableSize >= sizeof(int))
        {
            var length = buffer.PeekInt();
            if (length < 0)
            {
                // Nobody can tell any more where the next frame begins.
                framingLost = true;
                listener.OnError(this, new IOException("message length is negative. length = " + length));
                channel.Close();
                return;
            }
            if (buffer.ReadableSize - sizeof(int) < length) return;
            var frame = ArrayPool<byte>.Shared.Rent(length);
            try
            {
                buffer.Skip(sizeof(int));
                buffer.Read(frame.AsSpan(0, length));
                Deliver(frame.AsMemory(0, length));
            }
            finally
            {
                ArrayPool<byte>.Shared.Return(frame);
            }
        }
    }

    void ISocketChannelListener.OnReceiveFrom(ISocketChannel channel, ReadOnlyMemory<byte> payload)
    {
        while (payload.Length >= sizeof(int))
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(payload.Span);
            payload = payload[sizeof(int)..];
            if (length < 0 || length > payload.Length)
            {
                Logger.Warning($"message length does not fit the datagram. length = {length}");
                return;
            }
            Deliver(payload[..length]);
            payload = payload[length..];
        }
    }

    void ISocketChannelListener.OnClose(ISocketChannel channel) => listener.OnClose(this);

    void ISocketChannelListener.OnError(ISocketChannel? channel, Exception exception) => listener.OnError(this, exception);

    void Deliver(ReadOnlyMemory<byte> body)
    {
        object? message;
        try
        {
            message = serializationManager.Deserialize(new MessagePackDecoder(body));
        }
        catch (Exception e)
        {
            Logger.Error("Message Deserialize failed " + e.Message);
            return;
        }
        if (message == null)
        {
            Logger.Error("Message Deserialize failed: the message is absent");
            return;
        }
        try
        {
            listener.OnMessage(this, message);
        }
        catch (Exception e)
        {
            // The messages behind this one are still to be heard.
            Logger.Error("Caught exception at MessageChannelListener.OnMessage " + e);
        }
    }
}
