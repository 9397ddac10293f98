using System.Collections.Concurrent;

namespace Velmor.Server.Common;

/// <summary>
/// What tests and demonstrations let go wrong in the web service and the account service. It is reached from inside the
/// process only. A path is that of an action, such as "/friend/listup" or "/velmor/getdata".
/// </summary>
public sealed class Mishaps
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<Mishap>> planned = new();
    readonly ConcurrentDictionary<string, int> counts = new();

    /// <summary>Lets the next requests of a path meet with a mishap.</summary>
    public void Plan(string path, Mishap mishap, int times = 1)
    {
        for (var i = 0; i < times; i++) planned.GetOrAdd(path, _ => new()).Enqueue(mishap);
    }

    /// <summary>How many requests of a path have arrived.</summary>
    public int Count(string path) => counts.GetValueOrDefault(path);

    internal Mishap? Next(string path)
    {
        counts.AddOrUpdate(path, 1, (_, count) => count + 1);
        return planned.TryGetValue(path, out var queue) && queue.TryDequeue(out var mishap) ? mishap : null;
    }
}

/// <summary>What happens to one request.</summary>
public sealed record Mishap
{
    public TimeSpan Delay { get; init; }

    /// <summary>The request is not carried out, and answered with nothing but this HTTP status.</summary>
    public int? Status { get; init; }

    /// <summary>The request is not carried out, and refused with this code of the web service or word of the account service.</summary>
    public string? Refusal { get; init; }

    /// <summary>The request is carried out, but the connection breaks in place of the answer.</summary>
    public bool LosesAnswer { get; init; }
}
