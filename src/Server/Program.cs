using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;
using Velmor.Server.Realtime;

// Settings come from the command line ("--realtime:masterPort 9122"), the environment or a file appsettings.json.
HostApplicationBuilder builder = Host.CreateApplicationBuilder(args);
RealtimeServerOptions options = builder.Configuration.GetSection("realtime").Get<RealtimeServerOptions>() ?? new();
using var realtime = new RealtimeServer(options);
using IHost host = builder.Build();
host.Run();
