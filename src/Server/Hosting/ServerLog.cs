using Velmor.Net.Logging;

namespace Velmor.Server.Hosting;

/// <summary>
/// Writes the log of the services. Strangers can cause any number of lines, so only some of each minute are written; and while the
/// disk is full there is no log, but there are services. Nobody waits for the output: a console that is stopped, or in which
/// somebody selects the line for his guests, takes nothing until it is let go.
/// </summary>
sealed class ServerLog(TextWriter output, TimeProvider time) : IHandler
{
    public const int LinesAMinute = 100;

    readonly Lock writing = new();
    long minuteStart = time.GetTimestamp();
    int count;

    /// <summary>Ends with the last line that is to be written.</summary>
    public Task Written { get; private set; } = Task.CompletedTask;

    public void Write(Level level, string message)
    {
        lock (writing)
        {
            if (Written.IsCompleted && time.GetElapsedTime(minuteStart) >= TimeSpan.FromMinutes(1))
            {
                if (count > LinesAMinute) Add($"{count - LinesAMinute} more lines were left out");
                minuteStart = time.GetTimestamp();
                count = 0;
            }
            if (++count <= LinesAMinute) Add(message);
        }
    }

    void Add(string line) => Written = Written.ContinueWith(_ => TryWrite(line), TaskScheduler.Default);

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
