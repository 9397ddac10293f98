namespace Velmor.Net.Logging;

/// <summary>Writes log lines to standard output.</summary>
public sealed class ConsoleHandler : IHandler
{
    public void Write(Level level, string message) => Console.WriteLine(message);
}
