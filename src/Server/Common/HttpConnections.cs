using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Velmor.Server.Realtime;

namespace Velmor.Server.Common;

/// <summary>
/// Accepts HTTP connections no faster than those beyond the limit are closed. Until then each is an open file, and the system allows only
/// so many.
/// </summary>
sealed class HttpConnections(SocketTransportFactory sockets, ServerLimits limits) : IConnectionListenerFactory
{
    const int MostBeingClosed = 16;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Listener(await sockets.BindAsync(endpoint, cancellationToken), limits.MaxConnections + MostBeingClosed);

    sealed class Listener(IConnectionListener sockets, int most) : IConnectionListener
    {
        readonly SemaphoreSlim places = new(most);

        public EndPoint EndPoint => sockets.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken = default)
        {
            await places.WaitAsync(cancellationToken);
            var connection = await sockets.AcceptAsync(cancellationToken);
            connection?.ConnectionClosed.Register(() => places.Release());
            return connection;
        }

        public async ValueTask UnbindAsync(CancellationToken cancellationToken = default)
        {
            await sockets.UnbindAsync(cancellationToken);
            // Who waits for a place is to find that out.
            places.Release();
        }

        public ValueTask DisposeAsync() => sockets.DisposeAsync();
    }
}
