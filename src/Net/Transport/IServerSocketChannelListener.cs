namespace Velmor.Net.Transport;

/// <summary>Receives the events of a server socket channel, on whichever thread they arise.</summary>
public interface IServerSocketChannelListener
{
    /// <summary>A connection was accepted; the answer hears what becomes of it.</summary>
    ISocketChannelListener CreateSocketChannelListener(ISocketChannel channel);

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
