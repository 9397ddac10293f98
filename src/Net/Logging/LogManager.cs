using System.Collections.Concurrent;

namespace Velmor.Net.Logging;

/// <summary>Holds the loggers of the library, the level from which on lines are written, and their destination.</summary>
public sealed class LogManager
{
    readonly ConcurrentDictionary<string, Logger> loggers = new();

    LogManager()
    {
    }

    /// <summary>The one manager of the process.</summary>
    public static LogManager Instance { get; } = new();

    /// <summary>Where the lines of all loggers go.</summary>
    public IHandler Handler { get; set; } = new ConsoleHandler();

    /// <summary>Makes the lines of all loggers.</summary>
    public IFormatter Formatter { get; set; } = new SimpleFormatter();

    /// <summary>Lines from this level on are written, whatever the filter of their logger.</summary>
    public Level Filter { get; set; } = Level.INFO;

    /// <summary>The logger of that name, made on first use.</summary>
    public Logger GetLogger(string name) => loggers.GetOrAdd(name, static (name, manager) => new Logger(name, manager), this);
}
