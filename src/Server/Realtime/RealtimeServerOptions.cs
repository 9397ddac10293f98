using System.Net;

namespace Velmor.Server.Realtime;

/// <summary>Settings of the realtime service.</summary>
public sealed record RealtimeServerOptions
{
    /// <summary>The local address to listen at. As it stands, other machines can't reach the service.</summary>
    public string Address { get; init; } = IPAddress.Loopback.ToString();

    /// <summary>The port of the master server; 0 takes any free one.</summary>
    public int MasterPort { get; init; } = 9122;

    /// <summary>The port of the first room server, which the others follow. 0 takes any free ones: the master server tells them.</summary>
    public int RoomPort { get; init; }

    /// <summary>How many room servers share the rooms. Each has a thread of its own.</summary>
    public int RoomServerCount { get; init; } = 1;

    /// <summary>Whether one more room server can be reached over reliable UDP only. Clients choose among all of them by chance.</summary>
    public bool HasUdpRoomServer { get; init; }

    /// <summary>What clients must know to log in.</summary>
    public string ApplicationId { get; init; } = "";

    /// <summary>Whether there are a few rooms from the start, so that somebody alone has something to see in the list.</summary>
    public bool HasSampleRooms { get; init; }

    /// <summary>How long a client of a room server may be silent before it counts as gone.</summary>
    public TimeSpan SilenceLimit { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>What clients can make the service hold and do.</summary>
    public ServerLimits Limits { get; init; } = new();

    /// <summary>The clock that clients set theirs by.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;
}
