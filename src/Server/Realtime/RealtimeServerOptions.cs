using System.Net;

namespace Velmor.Server.Realtime;

/// <summary>Settings of the realtime service.</summary>
public sealed record RealtimeServerOptions
{
    /// <summary>The local address to listen at. Other machines reach the service only if this is theirs to reach.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The port of the master server; 0 takes any free one.</summary>
    public int MasterPort { get; init; } = 9122;

    /// <summary>The port of the room server; 0 takes any free one, which the master server tells.</summary>
    public int RoomPort { get; init; }

    /// <summary>What clients must know to log in.</summary>
    public required string ApplicationId { get; init; }

    /// <summary>How long a client of the room server may be silent before it counts as gone.</summary>
    public TimeSpan SilenceLimit { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>The clock that clients set theirs by.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;
}
