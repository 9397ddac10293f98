namespace Velmor.Desktop.Drive;

/// <summary>A line that can't be played, or whose expectation failed.</summary>
public sealed class DriveException(string message) : Exception(message);
