using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;
using Velmor.Server.Realtime;

// Settings come from the command line ("--realtime:masterPort 9122"), the environment or a file appsettings.json.
var builder = Host.CreateApplicationBuilder(args);
var options = builder.Configuration.GetSection("realtime").Get<RealtimeServerOptions>() ?? new();
using var realtime = new RealtimeServer(options);
using var host = builder.Build();
host.Run();
