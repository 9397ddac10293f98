using System.Net;

namespace Velmor.Net.Transport;

/// <summary>Where connections are accepted, port 0 for any free one, and how they are treated.</summary>
public sealed record ServerSocketChannelConfig(IPEndPoint Address)
{
    /// <summary>What each connection may hold.</summary>
    public ChannelLimits Limits { get; init; } = new();

    /// <summary>Runs the events of the connections later, on a thread of its choice. Without it they run on the socket threads.</summary>
    public Action<Action>? Dispatch { get; init; }
}
