using System.Net;
using Microsoft.AspNetCore.Connections;
using Velmor.Server.Realtime;

namespace Velmor.Server.Common;

/// <summary>
/// Knows the HTTP connections, and decides which of them may stay. One too many takes the place of one that is idle: at first of
/// those that have never asked for anything. When their bodies together are too large, the connection with most goes.
/// </summary>
sealed class HttpAdmission(ServerLimits limits)
{
    readonly Lock access = new();
    readonly HashSet<HttpGuest> guests = [];
    long bodySize;

    /// <summary>Serves a connection until it ends.</summary>
    public async Task Admit(ConnectionContext connection, ConnectionDelegate serve)
    {
        var guest = new HttpGuest(connection, this);
        if (!TryAdd(guest)) return;
        connection.Features.Set(guest);
        try
        {
            await serve(connection);
        }
        finally
        {
            lock (access) Remove(guest);
        }
    }

    public void Begin(HttpGuest guest)
    {
        lock (access) (guest.HasAsked, guest.IdleSince) = (true, null);
    }

    public void Hold(HttpGuest guest, int bytes)
    {
        lock (access)
        {
            if (!guests.Contains(guest)) return;
            guest.BodySize += bytes;
            bodySize += bytes;
            if (bodySize > limits.MaxTotalBodySize) Drop(guests.MaxBy(one => one.BodySize)!);
        }
    }

    public void End(HttpGuest guest)
    {
        lock (access)
        {
            if (guests.Contains(guest)) bodySize -= guest.BodySize;
            guest.BodySize = 0;
            guest.IdleSince = Environment.TickCount64;
        }
    }

    bool TryAdd(HttpGuest guest)
    {
        lock (access)
        {
            var isFromHere = IPAddress.IsLoopback(guest.Household);
            return (isFromHere || HasRoom(guests.Where(one => one.Household.Equals(guest.Household)), limits.MaxConnectionsPerAddress))
                && HasRoom(guests, limits.MaxConnections)
                && guests.Add(guest);
        }
    }

    bool HasRoom(IEnumerable<HttpGuest> others, int most)
    {
        if (others.Count() < most) return true;
        if (others.Where(one => one.IdleSince is not null).MinBy(one => (one.HasAsked, one.IdleSince)) is not { } idle) return false;
        Drop(idle);
        return true;
    }

    void Drop(HttpGuest guest)
    {
        Remove(guest);
        guest.Abort();
    }

    void Remove(HttpGuest guest)
    {
        if (guests.Remove(guest)) bodySize -= guest.BodySize;
    }
}
