using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sync;

/// <summary>
/// This client's estimate of the clock that the members of a room share, in seconds. The host's first answer fixes the room time;
/// each later one corrects <see cref="SyncTime"/>, which on all members, the host too, runs one cycle behind it.
/// </summary>
public sealed class SyncTimeManager
{
    public const float DefaultSyncInterval = 0.8f;
    public const int AverageCount = 5;
    public const float PingInterval = AverageCount * DefaultSyncInterval;

    readonly Clock clock = Current.World.Clock;

    /// <summary>Half round trips.</summary>
    readonly Queue<float> history = new(AverageCount + 1);

    /// <summary>Real time minus room time; null until the host has answered.</summary>
    double? offsetTime;

    float currentTime;
    float lastTime;
    float receiveTime;
    float syncTime;
    int ping;
    int delayedCount;
    bool isRoundTripKnown = true;

    SyncTimeManager() { }

    /// <summary>It is time to ask the host. Gets the room time; the answer is not used.</summary>
    public event Func<float, bool>? OnRequestHostTime;

    public static float SyncInterval
    {
        get => Shared.SyncInterval;
        set => Shared.SyncInterval = value;
    }

    /// <summary>The time that the members agree on. It moves once a frame; 0 outside a room.</summary>
    public static float SyncTime => Shared.Manager is { } it ? it.syncTime + (it.currentTime - it.lastTime) : 0;

    /// <summary>Half the round trip to the host in milliseconds; 0 until there are enough samples.</summary>
    public static int Ping => Shared.Manager?.ping ?? 0;

    /// <summary>How often the host's time was wanted since its last answer.</summary>
    public static int DelayedCount => Shared.Manager?.delayedCount ?? 0;

    /// <summary>The host's last answer.</summary>
    public float HostTime { get; private set; }

    /// <summary>The room time.</summary>
    public float CurrentTime => (float)(clock.RealTime - offsetTime.GetValueOrDefault());

    static Slot Shared => Run.Current.Get<Slot>();

    public static SyncTimeManager Instance() => Shared.Manager ??= new();

    public static void Destroy()
    {
        Shared.Manager?.OnRequestHostTime = null;
        Shared.Manager = null;
    }

    public void SetHostTime(float hostTime)
    {
        if (offsetTime is null) Align(hostTime);
        HostTime = hostTime;
        delayedCount = 0;
        receiveTime = CurrentTime;
    }

    /// <summary>The next answer is not to the request that is out, so the time between them is no round trip.</summary>
    public void ForgetRequest() => isRoundTripKnown = false;

    public void Update()
    {
        if (Shared.Manager != this) return;
        currentTime = CurrentTime;
        if (currentTime - lastTime < SyncInterval) return;
        if (delayedCount == 0) EndCycle();
        delayedCount++;
        OnRequestHostTime?.Invoke(currentTime);
    }

    void Align(float hostTime)
    {
        offsetTime = clock.RealTime - hostTime;
        currentTime = lastTime = hostTime;
        syncTime = Math.Max(hostTime - SyncInterval, 0);
        ForgetRequest();
    }

    void EndCycle()
    {
        if (isRoundTripKnown) TakeSample((receiveTime - lastTime) / 2);
        else syncTime = HostTime + (currentTime - receiveTime) - SyncInterval;
        isRoundTripKnown = true;
        lastTime = currentTime;
    }

    void TakeSample(float halfRoundTrip)
    {
        syncTime = HostTime + halfRoundTrip;
        history.Enqueue(halfRoundTrip);
        if (history.Count <= AverageCount) return;
        history.Dequeue();
        float sum = 0;
        foreach (var sample in history) sum += sample;
        ping = (int)MathF.Floor(sum / AverageCount * 1000 + 0.5f);
    }

    sealed class Slot
    {
        internal SyncTimeManager? Manager;
        internal float SyncInterval = DefaultSyncInterval;
    }
}
