namespace Velmor.Game.Ui;

/// <summary>The sign that the game waits for the network.</summary>
public sealed class ConnectingDisplay
{
    // WAITS: ConnectingDisplay.Hide
    public static void Hide() { }
}
