using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>A member of the party.</summary>
public class Player : Component
{
    // WAITS: Player.PlayerId
    public int PlayerId => 0;

    // WAITS: Player.GetMyPlayer
    public static Player? GetMyPlayer() => null;

    // WAITS: Player.GetItemArray
    public void GetItemArray(short[] inventoryItems) { }
}
