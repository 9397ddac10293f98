using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>Receives the events of a server that message channels connect to, on whichever thread they arise.</summary>
public interface IServerMessageChannelListener
{
    /// <summary>A connection was accepted; the answer hears what becomes of it.</summary>
    IMessageChannelListener CreateMessageChannelListener(IMessageChannel channel);

    /// <summary>From now on connections are accepted.</summary>
    void OnServerListen(IServerSocketChannel server)
    {
    }

    /// <summary>No more connections are accepted.</summary>
    void OnServerClose(IServerSocketChannel server)
    {
    }

    /// <summary>Accepting failed. Unless the close event follows, it goes on.</summary>
    void OnServerError(IServerSocketChannel server, Exception exception)
    {
    }
}
