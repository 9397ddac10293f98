namespace Velmor.Server.Realtime;

/// <summary>A slow link. Each message takes the delay, give or take the jitter, and none overtakes another.</summary>
sealed class Lag(TimeSpan delay, TimeSpan jitter)
{
    readonly Queue<Action> incoming = new();
    readonly Queue<Action> outgoing = new();
    readonly Random random = new(0);

    // Whichever wait ends next lets the oldest message through.
    public void Pass(ServerLoop loop, bool isOutgoing, Action arrive)
    {
        var line = isOutgoing ? outgoing : incoming;
        line.Enqueue(arrive);
        loop.Schedule(delay + jitter * (2 * random.NextDouble() - 1), () => line.Dequeue()());
    }
}
