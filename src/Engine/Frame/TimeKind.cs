namespace Velmor.Engine;

/// <summary>The clocks that a delay or a tween can follow.</summary>
public enum TimeKind
{
    /// <summary>Game time: stands still in a pause.</summary>
    Game,
    /// <summary>Frames, whatever the game time's scale.</summary>
    Unscaled,
    /// <summary>Real time.</summary>
    Real,
}
