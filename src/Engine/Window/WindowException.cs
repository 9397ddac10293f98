namespace Velmor.Engine;

/// <summary>The machine offers no window, or none that can be drawn into.</summary>
public sealed class WindowException(string message, bool hasDisplay) : Exception(message)
{
    /// <summary>True when there is a screen, and only the drawing is lacking.</summary>
    public bool HasDisplay => hasDisplay;
}
