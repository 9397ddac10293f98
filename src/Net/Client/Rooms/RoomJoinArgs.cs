namespace Velmor.Net.Client.Rooms;

/// <summary>Where a room is, and how to join it.</summary>
public sealed class RoomJoinArgs
{
    public string host { get; set; } = "";

    public int port { get; set; }

    public string protocol { get; set; } = "TCP";

    public long roomId { get; set; }

    public string? password { get; set; }

    /// <summary>Where the room server's login exchanges an access token; "" where it knows none.</summary>
    public string authUrl { get; set; } = "";

    public RoomMemberProperties memberProperties { get; set; } = new();
}
