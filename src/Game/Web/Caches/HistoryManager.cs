namespace Velmor.Game.Web;

/// <summary>The players whom the user has met in rooms.</summary>
// WAITS: HistoryManager.Client, HistoryManager.GetHistory
public sealed class HistoryManager : IHistoryManager, ISaveableHistory
{
    readonly Dictionary<long, long> lastMet = [];

    public ISaveableHistory Save => this;

    public bool Import(List<MatchUserHistory> _collections)
    {
        lastMet.Clear();
        foreach (var (userId, timestamp) in _collections)
            lastMet[userId] = Math.Max(timestamp, lastMet.GetValueOrDefault(userId, timestamp));
        return true;
    }

    public bool Export(List<MatchUserHistory> _output)
    {
        _output.AddRange(lastMet.Select(met => new MatchUserHistory(met.Key, met.Value)));
        return true;
    }
}
