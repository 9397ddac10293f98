using System.Diagnostics;

namespace Velmor.Server.Realtime;

/// <summary>Meters traffic. What isn't used adds up, to that of one second.</summary>
sealed class TrafficAllowance(int bytesPerSecond)
{
    readonly double rate = bytesPerSecond;
    double balance = bytesPerSecond;
    long lastCharged = Stopwatch.GetTimestamp();

    /// <summary>How long after its last charge the client must wait to be within its allowance again.</summary>
    public TimeSpan Debt => TimeSpan.FromSeconds(Math.Max(0, -balance / rate));

    /// <summary>Charges nothing while there is a debt, and then gives false.</summary>
    public bool TryCharge(long bytes)
    {
        Charge(0);
        if (balance < 0) return false;
        Charge(bytes);
        return true;
    }

    public void Charge(long bytes)
    {
        var now = Stopwatch.GetTimestamp();
        var earned = Stopwatch.GetElapsedTime(lastCharged, now).TotalSeconds * rate;
        balance = Math.Min(balance + earned, rate) - bytes;
        lastCharged = now;
    }
}
