namespace Velmor.Net.Client.Sessions;

/// <summary>
/// Tells when a server that is asked again and again has not been heard for too long. A machine that slept, or was busy, has
/// not listened: of a long pause only a moment counts.
/// </summary>
sealed class SilenceWatch(TimeProvider time)
{
    /// <summary>
    /// Longer than a gap that a connection survives, and shorter than the 20 seconds after which the server drops a silent client.
    /// </summary>
    static readonly TimeSpan Limit = TimeSpan.FromSeconds(18);

    static readonly TimeSpan LongestStep = TimeSpan.FromSeconds(1);

    TimeSpan silence;
    long lastLook = time.GetTimestamp();

    public void Hear() => silence = TimeSpan.Zero;

    /// <summary>Whether the silence has just become too long. To be called once a frame.</summary>
    public bool IsOver()
    {
        var now = time.GetTimestamp();
        var step = time.GetElapsedTime(lastLook, now);
        lastLook = now;
        silence += step < LongestStep ? step : LongestStep;
        if (silence < Limit) return false;
        silence = TimeSpan.Zero;
        return true;
    }
}
