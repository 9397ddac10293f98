/*
 * Gives tests a server on the loopback address, which listens from its constructor until Dispose.
 * The server is itself the listener of each channel unless a derived class decides otherwise, so
 * its OnMessage hears all clients and its fields are shared between them.
 */
using System.Net;
using Velmor.Net.Messages;
using Velmor.Net.Transport;

namespace Velmor.Net.Tests;

/// <summary>A server on a free port that treats all its clients alike.</summary>
abstract class FakeServer : IServerMessageChannelListener, IMessageChannelListener, IDisposable
{
    readonly IServerSocketChannel server;

    protected FakeServer() => server = new DefaultMessageChannelProcessor().Listen(new(new IPEndPoint(IPAddress.Loopback, 0)), this);

    public int Port => server.LocalAddress.Port;

    public virtual IMessageChannelListener CreateMessageChannelListener(IMessageChannel channel) => this;

    public abstract void OnMessage(IMessageChannel channel, object message, int byteSize);

    public void Dispose() => server.Close();
}
