namespace Velmor.Game.Session;

/// <summary>The room that the client plays in. So far everybody plays alone.</summary>
public static partial class RoomManager
{
    const uint Host = 0x80000000;

    public static bool IsSingleMode => true;

    /// <summary>For the core: whether this client is the host (bit 31), and its own and the host's seat + 1 (bits 0 to 7 and 8 to 15).</summary>
    public static int GetRoomFlag() => unchecked((int)(Host | 1 << 8 | 1));

    // WAITS: RoomManager.GetParser
    public static IRoomParse? GetParser() => null;
}
