using Velmor.Engine;
using Velmor.Net.Services;

namespace Velmor.Game.Web;

/// <summary>Where the online services are. The program looks for them, or starts them, while the game begins.</summary>
public sealed class ServiceSearch(Func<Task<ServiceEndpoints?>> look)
{
    Task<ServiceEndpoints?> search = look();
    ServiceEndpoints? lastFound;

    /// <summary>They are this machine's own, and no other device can reach them.</summary>
    public bool IsForThisMachine { get; set; }

    /// <summary>They are looked for on another machine.</summary>
    public bool IsElsewhere { get; set; }

    public ServiceKeys Keys => field ??= ServiceKeys.Read();

    public bool IsDone => search.IsCompleted;

    /// <summary>Null while the first search goes on. Null afterwards means that the services are closed.</summary>
    public ServiceEndpoints? Endpoints => (search.IsCompletedSuccessfully ? search.Result : null) ?? lastFound;

    /// <summary>A world that was given no search has no services.</summary>
    public static ServiceSearch Of(World world) =>
        world.GetOrAdd(static _ => new ServiceSearch(static () => Task.FromResult<ServiceEndpoints?>(null)));

    /// <summary>
    /// Looks again: a server may have started since, or this machine's own has died and is to be started anew. When none is found, the
    /// last one counts, as only the line to it may be broken.
    /// </summary>
    public void Repeat()
    {
        if (!IsDone) return;
        lastFound = Endpoints;
        search = look();
    }
}
