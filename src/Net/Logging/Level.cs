namespace Velmor.Net.Logging;

/// <summary>How severe a log line is, the least severe first.</summary>
public enum Level
{
    TRACE,
    DEBUG,
    INFO,
    WARNING,
    ERROR,
    FATAL,
}
