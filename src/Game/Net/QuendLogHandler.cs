using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>
/// Writes the networking library's lines into the log of the run that is current. The library has one handler for the whole
/// process; lines of threads that work for no run go to the console.
/// </summary>
sealed class QuendLogHandler : IHandler
{
    readonly ConsoleHandler console = new();

    /// <summary>From now on the lines of the current run go to this log.</summary>
    public static void Install(Log log)
    {
        Run.Current.Get<Destination>().Log = log;
        LogManager.Instance.Handler = new QuendLogHandler();
    }

    public void Write(Level level, string message)
    {
        var line = "Quorl: " + message;
        if (!Run.HasCurrent || Run.Current.Get<Destination>().Log is not { } log) console.Write(level, line);
        else if (level >= Level.ERROR) log.Error(line);
        else if (level == Level.WARNING) log.Warning(line);
        else log.Info(line);
    }

    sealed class Destination
    {
        public Log? Log { get; set; }
    }
}
