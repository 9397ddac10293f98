namespace Velmor.Boundary.Core;

/// <summary>The narrations that the core asks for.</summary>
public enum CoreVoice
{
    Opening = 11,
    Ending,
    Defeat,
}
