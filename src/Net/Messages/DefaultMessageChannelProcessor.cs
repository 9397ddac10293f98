using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Opens message channels over any transport, TCP unless another is given.</summary>
public sealed class DefaultMessageChannelProcessor(ISocketProcessor? socketProcessor = null) : IMessageChannelProcessor
{
    readonly ISocketProcessor socketProcessor = socketProcessor ?? new DefaultSocketProcessor();

    public IMessageChannel? Connect(MessageChannelConfig config, IMessageChannelListener listener)
    {
        var channel = new DefaultMessageChannel(config.SerializationManager, _ => listener);
        return channel.Connect(socketProcessor, config) ? channel : null;
    }

    /// <summary>Accepts connections. Each gets the listener that <paramref name="accept"/> makes for it.</summary>
    public IServerSocketChannel Listen(
        ServerSocketChannelConfig config,
        Func<IMessageChannel, IMessageChannelListener> accept,
        DefaultSerializationManager? serializationManager = null) =>
        socketProcessor.Listen(config, socketChannel =>
            new DefaultMessageChannel(serializationManager ?? DefaultSerializationManager.DefaultInstance, accept, socketChannel));

    public void Process() => socketProcessor.Process();

    public void Stop() => socketProcessor.Stop();
}
