namespace Velmor.Net.Logging;

/// <summary>Writes level, logger and message with blanks between them.</summary>
public sealed class SimpleFormatter : IFormatter
{
    public string Format(Level level, LogRecord record) => $"{level} {record.Logger.Name} {record.Message}";
}
