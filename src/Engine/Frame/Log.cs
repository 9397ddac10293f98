namespace Velmor.Engine;

/// <summary>How much a log line matters.</summary>
public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The log of one run. Whoever shows or keeps lines subscribes.</summary>
public sealed class Log
{
    /// <summary>Raised for every line, on the thread that wrote it.</summary>
    public event Action<LogLevel, string>? Written;

    /// <summary>Lines that matter less than this are dropped.</summary>
    public LogLevel Least { get; set; }

    public void Write(LogLevel level, string text)
    {
        if (level >= Least) Written?.Invoke(level, text);
    }

    public void Info(string text) => Write(LogLevel.Info, text);

    public void Warning(string text) => Write(LogLevel.Warning, text);

    public void Error(string text) => Write(LogLevel.Error, text);
}
