using System.Net;
using Velmor.Net.Services;
using Velmor.Server.Realtime;
using Velmor.Server.Web;

namespace Velmor.Server;

/// <summary>Settings of all services. Each is an option of the command line: "--port 8000", "--realtime:masterPort 8001".</summary>
public sealed record ServerOptions
{
    /// <summary>The folder for all that the services keep.</summary>
    public string Data { get; init; } = "";

    /// <summary>The local address to listen at. Any other than loopback opens the services to the network, over TLS.</summary>
    public string Address { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>The port of the web service and the account service; 0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>A PKCS#12 file with a certificate and its key. Without one the server makes its own, once.</summary>
    public string Certificate { get; init; } = "";

    public string CertificatePassword { get; init; } = "";

    /// <summary>Whether clients are told to use the staging keys of the account service.</summary>
    public bool Staging { get; init; }

    /// <summary>Whether there are invented users and rooms. On loopback only.</summary>
    public bool Samples { get; init; }

    /// <summary>Lets the developers' tools sign in with this token; empty lets nobody. On loopback only.</summary>
    public string DebugToken { get; init; } = "";

    public List<Notice> Notices { get; init; } = [];

    /// <summary>Its address, application id, samples and clock are taken from here.</summary>
    public RealtimeServerOptions Realtime { get; init; } = new() { MasterPort = 0 };

    public ServiceKeys Keys { get; init; } = ServiceKeys.Read();

    public TimeProvider Time { get; init; } = TimeProvider.System;

    internal AccountKeys AccountKeys => Staging ? Keys.Staging : Keys.Production;

    internal bool IsOpenToNetwork => !IPAddress.IsLoopback(IPAddress.Parse(Address));
}
