namespace Velmor.Net.Logging;

/// <summary>Makes the finished line of a message. Called from any thread.</summary>
public interface IFormatter
{
    /// <summary>The line for the handler.</summary>
    string Format(Level level, LogRecord record);
}
