using Velmor.Net.Logging;

namespace Velmor.Server.Hosting;

/// <summary>
/// Writes the log of the services. Strangers can cause any number of lines, so only some of each minute are written; and while the
/// disk is full there is no log, but there are services.
/// </summary>
sealed class ServerLog(TextWriter output, TimeProvider time) : IHandler
{
    public const int LinesAMinute = 100;

    readonly Lock writing = new();
    long minuteStart = time.GetTimestamp();
    int count;

    public void Write(Level level, string message)
    {
        lock (writing)
        {
            if (time.GetElapsedTime(minuteStart) >= TimeSpan.FromMinutes(1))
            {
                if (count > LinesAMinute) TryWrite($"{count - LinesAMinute} more lines were left out");
                minuteStart = time.GetTimestamp();
                count = 0;
            }
            if (++count <= LinesAMinute) TryWrite(message);
        }
    }

    void TryWrite(string line)
    {
        try
        {
            output.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody could be told.
        }
    }
}
