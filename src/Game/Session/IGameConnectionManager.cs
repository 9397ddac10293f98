namespace Velmor.Game.Session;

/// <summary>The connection to a co-op room.</summary>
public interface IGameConnectionManager
{
    bool IsRoomConnected { get; }
}
