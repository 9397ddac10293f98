using Velmor.Engine;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>Writes the networking library's lines into the game's log.</summary>
sealed class QuendLogHandler(Log log) : IHandler
{
    public void Write(Level level, string message)
    {
        var line = "Quorl: " + message;
        if (level >= Level.ERROR) log.Error(line);
        else if (level == Level.WARNING) log.Warning(line);
        else log.Info(line);
    }
}
