using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Velmor.Server.Common;

/// <summary>One HTTP connection, which carries one request after the other.</summary>
sealed class HttpGuest(ConnectionContext connection, HttpAdmission admission)
{
    public IPAddress Household { get; } = ((IPEndPoint)connection.RemoteEndPoint!).Address.Household();

    public bool HasAsked { get; set; }

    /// <summary>Null during a request.</summary>
    public long? IdleSince { get; set; } = Environment.TickCount64;

    /// <summary>What the request under way has brought, and what it is answered.</summary>
    public long BodySize { get; set; }

    public async Task Serve(Func<Task> request)
    {
        admission.Begin(this);
        try
        {
            await request();
        }
        finally
        {
            admission.End(this);
        }
    }

    /// <summary>To be called for each piece of a body that is kept in memory.</summary>
    public void Hold(int bytes) => admission.Hold(this, bytes);

    public void Abort() => connection.Abort();
}
