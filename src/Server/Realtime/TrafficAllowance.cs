using System.Diagnostics;

namespace Velmor.Server.Realtime;

/// <summary>Meters a client's traffic. What it doesn't use adds up, to that of one second.</summary>
sealed class TrafficAllowance(int bytesPerSecond)
{
    readonly double rate = bytesPerSecond;
    double balance = bytesPerSecond;
    long lastCharged = Stopwatch.GetTimestamp();

    /// <summary>How long after its last charge the client must wait to be within its allowance again.</summary>
    public TimeSpan Debt => TimeSpan.FromSeconds(Math.Max(0, -balance / rate));

    public void Charge(long bytes)
    {
        var now = Stopwatch.GetTimestamp();
        var earned = Stopwatch.GetElapsedTime(lastCharged, now).TotalSeconds * rate;
        balance = Math.Min(balance + earned, rate) - bytes;
        lastCharged = now;
    }
}
