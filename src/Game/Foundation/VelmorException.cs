namespace Velmor.Game.Foundation;

/// <summary>A failure with the code by which the screens tell it.</summary>
public sealed class VelmorException(ErrorCode code, string? message = null, Exception? cause = null) : Exception(message, cause)
{
    public ErrorCode code { get; } = code;
}
