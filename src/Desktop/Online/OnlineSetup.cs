using System.ComponentModel;
using Velmor.Engine;
using Velmor.Game.Web;
using Velmor.Net.Services;
using Velmor.Server.Hosting;

namespace Velmor.Desktop.Online;

/// <summary>Gives a world its HTTP and its online services: those of a driven run, a server named before, or this machine's own.</summary>
static class OnlineSetup
{
    const string ServerPreference = "network.server";

    public static void AddTo(World world, Options options, Preferences preferences, bool isDriven)
    {
        if (options.Server is { } named)
        {
            preferences.Set(ServerPreference, named);
            preferences.Save();
        }
        var server = ServerAddress.Read(preferences.Get(ServerPreference, ServerAddress.Own));
        var http = world.Add(new HttpService(server?.Thumbprint));
        world.Add(new ServiceSearch(WayToSearch())
        {
            IsForThisMachine = server is null && !isDriven,
            IsElsewhere = server is { Url.IsLoopback: false },
        });

        Func<Task<ServiceEndpoints?>> WayToSearch()
        {
            if (server is not null) return Tolerate(() => server.Greet(http), world);
            if (isDriven) return () => Task.FromResult(options.Services);
            // It may die in the middle of a game, and another program get its port.
            http.IsServedAt = ServiceFolder.Usual.IsServedAt;
            var own = world.Add(new OwnServices(ServiceFolder.Usual));
            return Tolerate(() => own.Find(http), world);
        }
    }

    /// <summary>Without the services the game is played alone. It looks again and again, but says each reason once.</summary>
    static Func<Task<ServiceEndpoints?>> Tolerate(Func<Task<ServiceEndpoints>> find, World world)
    {
        HashSet<string> told = [];
        return async () =>
        {
            try
            {
                return await Task.Run(find).ConfigureAwait(false);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or Win32Exception)
            {
                // Who closes the game ends the search.
                if (!world.IsEnding && told.Add(e.Message)) world.Log.Error($"The online services are closed: {e.Message}");
                return null;
            }
        };
    }
}
