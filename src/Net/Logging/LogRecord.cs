namespace Velmor.Net.Logging;

/// <summary>One message on its way to the formatter.</summary>
public readonly record struct LogRecord(string Message, Level Level, Logger Logger);
