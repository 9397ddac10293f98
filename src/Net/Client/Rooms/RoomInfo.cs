using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Rooms;

/// <summary>A room found by a search, with all that is needed to join it.</summary>
public sealed class RoomInfo
{
    public long id { get; init; }

    public string? name { get; init; }

    public int capacity { get; init; }

    public int memberCount { get; init; }

    public int state { get; init; }

    public bool isJoinable { get; init; }

    public double key1 { get; init; }

    public double key2 { get; init; }

    public double key3 { get; init; }

    public double key4 { get; init; }

    public double key5 { get; init; }

    public double key6 { get; init; }

    public double key7 { get; init; }

    public double key8 { get; init; }

    public string? stringKey { get; init; }

    public Dictionary<string, object?>? properties { get; init; }

    /// <summary>Properties of the room server.</summary>
    public Dictionary<string, object?> nodeProperties { get; init; } = [];

    public UID? nodeUid { get; init; }

    public string? host { get; init; }

    public int port { get; init; }

    public string protocol { get; init; } = "TCP";

    public int nodeType { get; init; }

    /// <summary>The id to join with.</summary>
    public long roomId { get; init; }

    public bool isPasswordProtected { get; init; }

    /// <summary>Where a room server's login exchanges access tokens, or "".</summary>
    public static string FindAuthUrl(IReadOnlyDictionary<string, object?> nodeProperties) =>
        nodeProperties.GetValueOrDefault("authUrl")?.ToString() ?? "";

    /// <summary>What it takes to join this room.</summary>
    public RoomJoinArgs MakeJoinArgs(RoomMemberProperties memberProperties) => new()
    {
        host = host ?? "",
        port = port,
        protocol = protocol,
        roomId = roomId,
        authUrl = FindAuthUrl(nodeProperties),
        memberProperties = memberProperties,
    };
}
