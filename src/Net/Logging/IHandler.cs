namespace Velmor.Net.Logging;

/// <summary>Where finished log lines go. Called from any thread.</summary>
public interface IHandler
{
    /// <summary>Takes one finished line.</summary>
    void Write(Level level, string message);
}
