using System.Buffers;
using System.Buffers.Binary;
using System.Collections.Immutable;
using System.Net;
using Velmor.Net.Logging;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Writes messages as frames into a socket channel and cuts the frames that arrive back into messages.</summary>
sealed class DefaultMessageChannel(DefaultSerializationManager serializationManager, ISocketChannel? socketChannel = null)
    : IMessageChannel, ISocketChannelListener
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultMessageChannel));

    readonly ArrayBufferWriter<byte> sendBuffer = new();
    readonly Lock sendLock = new();
    ISocketChannel? socketChannel = socketChannel;
    ImmutableArray<IMessageChannelListener> listeners = [];
    bool framingLost;

    public bool IsOpen => socketChannel is { IsOpen: true };

    public IPEndPoint? RemoteAddress => socketChannel?.RemoteAddress;

    public bool Connect(ISocketProcessor processor, MessageChannelConfig config)
    {
        socketChannel = processor.Connect(config, this);
        return socketChannel != null;
    }

    public void AddListener(IMessageChannelListener listener) =>
        ImmutableInterlocked.Update(ref listeners, static (list, added) => list.Add(added), listener);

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

            int size = sendBuffer.WrittenCount;
            if (!socketChannel!.Send(sendBuffer.WrittenSpan))
            {
                Logger.Warning("Write is not possible");
                return false;
            }

            foreach (IMessageChannelListener listener in listeners)
            {
                Guard(() => listener.OnMessageSent(this, message, size));
            }

            return true;
        }
    }

    public void Close() => socketChannel?.Close();

    void ISocketChannelListener.OnConnect(ISocketChannel channel)
    {
        socketChannel = channel;
        foreach (IMessageChannelListener listener in listeners)
        {
            listener.OnConnect(this);
        }
    }

    void ISocketChannelListener.OnReceive(ISocketChannel channel)
    {
        ListBuffer buffer = channel.ReadBuffer!;
        while (!framingLost && buffer.ReadableSize >= sizeof(int))
        {
            int length = buffer.PeekInt();
            if (length < 0)
            {
                // Nobody can tell any more where the next frame begins.
                framingLost = true;
                ((ISocketChannelListener)this).OnError(channel, new IOException("message length is negative. length = " + length));
                channel.Close();
                return;
            }

            if (buffer.ReadableSize - sizeof(int) < length)
            {
                return;
            }

            byte[] frame = ArrayPool<byte>.Shared.Rent(length);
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
            int length = BinaryPrimitives.ReadInt32BigEndian(payload.Span);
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

    void ISocketChannelListener.OnClose(ISocketChannel channel)
    {
        foreach (IMessageChannelListener listener in listeners)
        {
            listener.OnClose(this);
        }
    }

    void ISocketChannelListener.OnError(ISocketChannel? channel, Exception exception)
    {
        foreach (IMessageChannelListener listener in listeners)
        {
            listener.OnError(this, exception);
        }
    }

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

        foreach (IMessageChannelListener listener in listeners)
        {
            Guard(() => listener.OnMessage(this, message, body.Length));
        }
    }

    /// <summary>Lets the other listeners have the message even if this one fails.</summary>
    static void Guard(Action deliver)
    {
        try
        {
            deliver();
        }
        catch (Exception e)
        {
            Logger.Error("Caught exception at MessageChannelListener.OnMessage " + e);
        }
    }
}
