namespace Velmor.Game.Actors;

/// <summary>Moves an actor over the map.</summary>
public sealed class MoveSimulator
{
    // WAITS: MoveSimulator.SetMode
    public static void SetMode(int mode) { }
}
