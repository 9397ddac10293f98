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

    /// <summary>Accepts connections. An address that isn't free is an exception.</summary>
    public IServerSocketChannel Listen(
        ServerSocketChannelConfig config, IServerMessageChannelListener listener, DefaultSerializationManager? serialization = null) =>
        socketProcessor.Listen(
            config, new ServerMessageChannelAdapter(listener, serialization ?? DefaultSerializationManager.DefaultInstance));

    public void Process() => socketProcessor.Process();

    public void Stop() => socketProcessor.Stop();
}
