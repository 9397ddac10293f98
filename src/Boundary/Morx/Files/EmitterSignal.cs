namespace Velmor.Boundary.Morx;

/// <summary>What an emitter tells the client.</summary>
public enum EmitterSignal
{
    None,
    /// <summary>A sound to play, when it starts.</summary>
    Sound,
    /// <summary>An event, when it starts.</summary>
    Event,
    /// <summary>Where each of its particles is, in every step.</summary>
    Position,
}
