using Velmor.Server.Realtime;

string applicationId = args is [var given, ..] ? given : throw new ArgumentException("usage: Velmor.Server APPLICATION-ID");
using var server = new RealtimeServer(new RealtimeServerOptions { ApplicationId = applicationId });
Console.WriteLine($"master server at port {server.MasterPort}, room server at port {server.RoomPort}");
using var ended = new ManualResetEventSlim();
Console.CancelKeyPress += (_, e) =>
{
    e.Cancel = true;
    ended.Set();
};
ended.Wait();
