namespace Velmor.Game.Session;

/// <summary>What a lost room leads to.</summary>
public enum RoomReconnectState
{
    /// <summary>The player is offered to join again.</summary>
    Enable,
    /// <summary>Nothing.</summary>
    Disable,
    /// <summary>The world map, without a word.</summary>
    FastReturnToWorld,
    /// <summary>A dialog, then the world map.</summary>
    ReturnToWorld,
}
