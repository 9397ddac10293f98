using System.Net;
using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Opens message channels over any transport, TCP unless another is given.</summary>
public sealed class DefaultMessageChannelProcessor(ISocketProcessor? socketProcessor = null) : IMessageChannelProcessor
{
    readonly ISocketProcessor socketProcessor = socketProcessor ?? new DefaultSocketProcessor();

    /// <inheritdoc/>
    public IMessageChannel? Connect(MessageChannelConfig config, IMessageChannelListener listener)
    {
        var channel = new DefaultMessageChannel(config.SerializationManager);
        channel.AddListener(listener);
        return channel.Connect(socketProcessor, config) ? channel : null;
    }

    /// <summary>
    /// Accepts connections at a local address, port 0 for any free one. <paramref name="accept"/> gets each
    /// channel before its first event, to add its listener; the events come on socket threads.
    /// </summary>
    public IServerSocketChannel Listen(
        IPEndPoint address, Action<IMessageChannel> accept, DefaultSerializationManager? serializationManager = null) =>
        socketProcessor.Listen(address, socketChannel =>
        {
            var channel = new DefaultMessageChannel(serializationManager ?? DefaultSerializationManager.DefaultInstance, socketChannel);
            accept(channel);
            return channel;
        });

    /// <inheritdoc/>
    public void Process() => socketProcessor.Process();
}
