namespace Velmor.Net.Logging;

/// <summary>Writes the log lines of one class.</summary>
public sealed class Logger
{
    readonly LogManager manager;

    internal Logger(string name, LogManager manager)
    {
        Name = name;
        Filter = manager.Filter;
        this.manager = manager;
    }

    /// <summary>Stands in every line of this logger.</summary>
    public string Name { get; }

    /// <summary>Lines from this level on are written, even if the manager would drop them.</summary>
    public Level Filter { get; }

    /// <summary>The logger of that name.</summary>
    public static Logger GetLogger(string name) => LogManager.Instance.GetLogger(name);

    /// <summary>Whether a line of this level would be written.</summary>
    public bool IsLogEnabled(Level level) => level >= Filter || level >= manager.Filter;

    /// <summary>Writes one line.</summary>
    public void Log(Level level, string message)
    {
        if (IsLogEnabled(level)) manager.Handler.Write(level, manager.Formatter.Format(level, new LogRecord(message, level, this)));
    }

    /// <summary>Writes one line, whose text is only made if it is wanted.</summary>
    public void Log(Level level, Func<string> message)
    {
        if (IsLogEnabled(level)) Log(level, message());
    }

    /// <summary>Writes a line about a single step.</summary>
    public void Trace(string message) => Log(Level.TRACE, message);

    /// <summary>The same, for a text that is costly to make.</summary>
    public void Trace(Func<string> message) => Log(Level.TRACE, message);

    /// <summary>Writes a line for finding faults.</summary>
    public void Debug(string message) => Log(Level.DEBUG, message);

    /// <summary>The same, for a text that is costly to make.</summary>
    public void Debug(Func<string> message) => Log(Level.DEBUG, message);

    /// <summary>Writes a line about a normal event.</summary>
    public void Info(string message) => Log(Level.INFO, message);

    /// <summary>The same, for a text that is costly to make.</summary>
    public void Info(Func<string> message) => Log(Level.INFO, message);

    /// <summary>Writes a line about something odd that does no harm.</summary>
    public void Warning(string message) => Log(Level.WARNING, message);

    /// <summary>The same, for a text that is costly to make.</summary>
    public void Warning(Func<string> message) => Log(Level.WARNING, message);

    /// <summary>Writes a line about a failure.</summary>
    public void Error(string message) => Log(Level.ERROR, message);
}
