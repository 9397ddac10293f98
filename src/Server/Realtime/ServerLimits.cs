namespace Velmor.Server.Realtime;

/// <summary>What clients can make the services hold and do. All are far above what the game needs. Sizes are in bytes.</summary>
public sealed record ServerLimits
{
    const int KB = 1 << 10;
    const int MB = 1 << 20;

    /// <summary>Connections of one server, that for HTTP too; more are closed.</summary>
    public int MaxConnections { get; init; } = 2000;

    /// <summary>Connections of one server from one other address, behind which there may be a school.</summary>
    public int MaxConnectionsPerAddress { get; init; } = 128;

    /// <summary>Connections of one server that haven't logged in; the oldest makes way for the next.</summary>
    public int MaxStrangers { get; init; } = 256;

    /// <summary>How long a connection may take to log in.</summary>
    public TimeSpan LoginTime { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>How long the master server keeps an idle connection. Clients come back unnoticed.</summary>
    public TimeSpan MasterIdleTime { get; init; } = TimeSpan.FromMinutes(10);

    /// <summary>A larger message closes its connection.</summary>
    public int MaxFrameSize { get; init; } = 1 * MB;

    /// <summary>The same, for a connection that hasn't logged in.</summary>
    public int MaxFrameSizeBeforeLogin { get; init; } = 8 * KB;

    /// <summary>The values of one request, where what is only passed on counts as one.</summary>
    public int MaxRequestValues { get; init; } = 16_384;

    /// <summary>Frames of one connection that are no message; each is a line in the log, and with more it is closed.</summary>
    public int MaxUndecodable { get; init; } = 32;

    /// <summary>What may wait in one connection, to be sent or to be handled; with more it is closed.</summary>
    public int MaxBacklog { get; init; } = 4 * MB;

    /// <summary>What may wait in all connections together; with more the one with most is closed.</summary>
    public long MaxTotalBacklog { get; init; } = 12 * MB;

    /// <summary>The bodies of all HTTP requests and answers under way; with more the connection with the largest is closed.</summary>
    public long MaxTotalBodySize { get; init; } = 32 * MB;

    /// <summary>The traffic that one client may send and cause in a second; with more it is made to wait.</summary>
    public int TrafficPerSecond { get; init; } = 2 * MB;

    /// <summary>The largest object that is passed from member to member.</summary>
    public int MaxRelaySize { get; init; } = 256 * KB;

    /// <summary>Rooms of one room server.</summary>
    public int MaxRooms { get; init; } = 1000;

    /// <summary>Members of one room, whatever its capacity says.</summary>
    public int MaxMembers { get; init; } = 8;

    /// <summary>The properties of one room, member or replica.</summary>
    public int MaxPropertiesSize { get; init; } = 64 * KB;

    /// <summary>One room with its members and replicas.</summary>
    public int MaxRoomSize { get; init; } = 512 * KB;

    /// <summary>All rooms of the service together.</summary>
    public long MaxTotalRoomSize { get; init; } = 32 * MB;

    /// <summary>The conditions of one search, at all depths.</summary>
    public int MaxConditions { get; init; } = 256;

    /// <summary>The text patterns of one search.</summary>
    public int MaxPatterns { get; init; } = 8;
}
