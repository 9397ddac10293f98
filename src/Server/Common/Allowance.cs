using System.Net;

namespace Velmor.Server.Common;

/// <summary>
/// Lets each one try something only so often within a period, counted from his first try, and each address a few times as often,
/// since a family or a school has one together. Setting the clock changes nothing.
/// </summary>
sealed class Allowance(int tries, TimeSpan period, TimeProvider time)
{
    const int PlayersAtOneAddress = 6;

    readonly Dictionary<string, (int Used, TimeSpan End)> accounts = [];
    readonly long start = time.GetTimestamp();
    TimeSpan nextSweep;

    /// <summary>Takes a try from each of them; false, and none is taken, when one has none left.</summary>
    public bool TryTake(IPAddress address, params string[] others)
    {
        lock (accounts)
        {
            var now = time.GetElapsedTime(start);
            if (now >= nextSweep) Sweep(now);
            if (Of($"{address}", now).Used >= tries * PlayersAtOneAddress || others.Any(one => Of(one, now).Used >= tries)) return false;
            foreach (var one in others.Append($"{address}")) accounts[one] = (Of(one, now).Used + 1, Of(one, now).End);
            return true;
        }
    }

    /// <summary>A try that was no guess doesn't count. It is taken first all the same, so that tries side by side gain nothing.</summary>
    public void GiveBack(IPAddress address, params string[] others)
    {
        lock (accounts)
        {
            foreach (var one in others.Append($"{address}"))
                if (accounts.TryGetValue(one, out var account)) accounts[one] = (account.Used - 1, account.End);
        }
    }

    (int Used, TimeSpan End) Of(string one, TimeSpan now) =>
        accounts.TryGetValue(one, out var account) && account.End > now ? account : (0, now + period);

    void Sweep(TimeSpan now)
    {
        nextSweep = now + period;
        foreach (var (one, account) in accounts)
            if (account.End <= now) accounts.Remove(one);
    }
}
