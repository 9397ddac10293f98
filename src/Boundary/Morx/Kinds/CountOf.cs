namespace Velmor.Boundary.Morx;

/// <summary>How many there are.</summary>
public enum CountOf
{
    Trigger = 32,
}
