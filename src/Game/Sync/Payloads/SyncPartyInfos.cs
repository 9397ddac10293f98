using Velmor.Game.Session;

namespace Velmor.Game.Sync;

/// <summary>Who sits where.</summary>
public sealed class SyncPartyInfos
{
    /// <summary>By seat; null for an empty one.</summary>
    public RoomManager.UserInfo?[]? partyInfos;
}
