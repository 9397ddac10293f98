using Velmor.Net.Serialization;
using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Gives each accepted connection a message channel, and hands the other events on.</summary>
sealed class ServerMessageChannelAdapter(IServerMessageChannelListener listener, DefaultSerializationManager serializationManager)
    : IServerSocketChannelListener
{
    public ISocketChannelListener CreateSocketChannelListener(ISocketChannel channel) =>
        new DefaultMessageChannel(serializationManager, listener.CreateMessageChannelListener, channel);

    public void OnServerListen(IServerSocketChannel server) => listener.OnServerListen(server);

    public void OnServerClose(IServerSocketChannel server) => listener.OnServerClose(server);

    public void OnServerError(IServerSocketChannel server, Exception exception) => listener.OnServerError(server, exception);
}
