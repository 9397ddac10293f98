namespace Velmor.Boundary.Morx;

/// <summary>Whether an instance plays.</summary>
public enum PlayingStatus
{
    None,
    Playing,
    /// <summary>It will as soon as its file is loaded.</summary>
    Require,
}
