using Velmor.Boundary;

namespace Velmor.Game.Ui;

/// <summary>The short sounds by which screens answer the player's hands.</summary>
public enum SE
{
    CursorMoved = 1,
    Decided = 2,
    Cancelled = 3,
    Refused = 4,
    ModeChanged = 90,
}

// WAITS: AudioManager.PlaySE (let the screens call it and delete this class)
/// <summary>Where screens ask for their sounds. Whoever can play them listens.</summary>
public sealed class InterfaceSounds
{
    public event Action<SE>? Asked;

    public static InterfaceSounds Current => Run.Current.Get<InterfaceSounds>();

    public void Play(SE sound) => Asked?.Invoke(sound);
}
