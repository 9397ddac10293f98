using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>The players whom the user has met in rooms.</summary>
public interface IHistoryManager
{
    ISaveableHistory Save { get; }

    IHistoryClient Client { get; }

    /// <summary>Those whose profiles are known, newest first. Beyond a hundred of them, the oldest are forgotten.</summary>
    List<UserProfileData> GetHistory();
}

/// <summary>What the save data keep of the players met.</summary>
public interface ISaveableHistory
{
    bool Import(List<MatchUserHistory> _collections);

    bool Export(List<MatchUserHistory> _output);
}

/// <summary>How rooms and the web service keep the players met up to date.</summary>
public interface IHistoryClient
{
    /// <summary>Adds the ids whose profiles are not known. False when there are none.</summary>
    bool GetRequestUserProfile(List<string> _request);

    bool SetResponseUserProfile(IEnumerable<UserProfileData> _response);

    /// <summary>The user is in a room with these members, at this time in Unix seconds.</summary>
    void Update(IEnumerable<UserProperty?> users, long timestamp);

    void Remove(string userId);
}

/// <summary>A player met, and when, in Unix seconds.</summary>
public sealed record MatchUserHistory(long userId, long timestamp);
