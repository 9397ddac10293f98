namespace Velmor.Game.Web;

/// <summary>The players whom the user has met in rooms.</summary>
public interface IHistoryManager
{
    ISaveableHistory Save { get; }
}

/// <summary>What the save data keep of the players met.</summary>
public interface ISaveableHistory
{
    bool Import(List<MatchUserHistory> _collections);

    bool Export(List<MatchUserHistory> _output);
}

/// <summary>A player met, and when, in Unix seconds.</summary>
public sealed record MatchUserHistory(long userId, long timestamp);
