using System.Net;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Velmor.Net.Services;
using Velmor.Server.Accounts;
using Velmor.Server.Common;
using Velmor.Server.Hosting;
using Velmor.Server.Realtime;
using Velmor.Server.Web;

namespace Velmor.Server;

/// <summary>All online services, from construction until disposal: web service, account service, master and room servers.</summary>
public sealed class Services : IDisposable
{
    /// <summary>In bytes a second. A game gives up before a save has passed so slowly.</summary>
    static readonly MinDataRate LeastSpeed = new(4 * 1024, gracePeriod: TimeSpan.FromSeconds(10));

    readonly Stack<IDisposable> parts = [];

    /// <exception cref="ArgumentException">The options don't go together.</exception>
    public Services(ServerOptions options)
    {
        if (options.IsOpenToNetwork && (options.Samples || options.DebugToken.Length > 0))
            throw new ArgumentException("Samples and the debug token are for this machine only: add --address 127.0.0.1");
        options = options with { Realtime = WithinMeans(options.Realtime) };
        try
        {
            OwnersOnly.CreateFolder(options.Data);
            var hasTls = options.IsOpenToNetwork || options.Certificate.Length > 0;
            var certificate = hasTls ? Keep(ServerCertificate.Load(options)) : null;
            Thumbprint = certificate?.Thumbprint;
            Realtime = Keep(new RealtimeServer(options.Realtime with
            {
                Address = options.Address,
                ApplicationId = options.Keys.ApplicationId,
                HasSampleRooms = options.Samples,
                Time = options.Time,
            }));
            var web = Keep(new WebService(options));
            var accounts = Keep(new AccountService(options));
            Port = Listen(options, certificate, new FrontDoor(web, accounts, options.Keys.TitleCode, Realtime.MasterPort, Mishaps));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public int Port { get; }

    /// <summary>What guests know the certificate by; null while plain HTTP is spoken.</summary>
    public string? Thumbprint { get; }

    public RealtimeServer Realtime { get; }

    public Mishaps Mishaps { get; } = new();

    /// <summary>Where a client on this machine finds the services.</summary>
    public ServiceEndpoints Endpoints =>
        new($"{(Thumbprint is null ? "http" : "https")}://{IPAddress.Loopback}:{Port}", Realtime.MasterPort);

    public void Dispose()
    {
        while (parts.TryPop(out var part)) part.Dispose();
    }

    /// <summary>The HTTP server and the master server take as many connections as each room server.</summary>
    static RealtimeServerOptions WithinMeans(RealtimeServerOptions options) =>
        options with { Limits = OpenFiles.Fit(options.Limits, servers: 2 + options.RoomServerCount) };

    int Listen(ServerOptions options, X509Certificate2? certificate, FrontDoor door)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddSingleton<IHostLifetime, OwnedLifetime>();
        builder.Services.AddSingleton<SocketTransportFactory>().AddSingleton<IConnectionListenerFactory, HttpConnections>();
        builder.Services.AddSingleton(options.Realtime.Limits);
        var admission = new HttpAdmission(options.Realtime.Limits);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MinRequestBodyDataRate = kestrel.Limits.MinResponseDataRate = LeastSpeed;
            kestrel.Listen(IPAddress.Parse(options.Address), options.Port, listener =>
            {
                // Where one connection carries several requests at once, nobody could tell which of them holds too much.
                listener.Protocols = HttpProtocols.Http1;
                listener.Use(serve => connection => admission.Admit(connection, serve));
                if (certificate is not null) listener.UseHttps(certificate);
            });
        });
        var app = Keep(builder.Build());
        app.Run(door.Serve);
        app.Start();
        return new Uri(app.Urls.Single()).Port;
    }

    T Keep<T>(T part) where T : IDisposable
    {
        parts.Push(part);
        return part;
    }

    /// <summary>The usual lifetime takes the signals of the whole process, which may be a game or a test.</summary>
    sealed class OwnedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
