/*
 * Keeps one entry for each player met, keyed by numeric id, with the time of the meeting and a
 * profile once it is known. Import fills it from saved ids and times, and Update adds the members
 * of a room. After an import, GetRequestUserProfile collects the ids to ask the service for, and
 * SetResponseUserProfile attaches the answers; until then GetHistory leaves those players out.
 */
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>When the user last met each player in a room. Their profiles are those of the cache.</summary>
public sealed class HistoryManager(UserProfileManager profiles) : IHistoryManager, ISaveableHistory, IHistoryClient
{
    public const int LIST_MAX = 100;

    readonly Dictionary<long, HistoryData> history = [];

    public ISaveableHistory Save => this;

    public IHistoryClient Client => this;

    public List<UserProfileData> GetHistory()
    {
        // Players without a profile neither count towards the limit nor get removed. With 103
        // known and 5 unknown, the 3 oldest known go and 105 entries remain.
        var known = history.Where(met => met.Value.User is not null).OrderByDescending(met => met.Value.Timestamp).ToList();
        foreach (var (id, _) in known.Skip(LIST_MAX)) history.Remove(id);
        return [.. known.Take(LIST_MAX).Select(met => met.Value.User!)];
    }

    public bool Import(List<MatchUserHistory> _collections)
    {
        history.Clear();
        // When an id occurs twice, the later time wins.
        foreach (var (id, timestamp) in _collections)
            if (!history.TryGetValue(id, out var met) || met.Timestamp < timestamp) history[id] = new HistoryData(timestamp);
        return true;
    }

    public bool Export(List<MatchUserHistory> _output)
    {
        _output.AddRange(history.Select(met => new MatchUserHistory(met.Key, met.Value.Timestamp)));
        return true;
    }

    public bool GetRequestUserProfile(List<string> _request)
    {
        var before = _request.Count;
        foreach (var (id, met) in history)
        {
            // The cache is tried first, so an id is requested only when no profile is held there
            // either.
            met.User ??= profiles.Find(UserManager.IdFormat(id));
            if (met.User is null) _request.Add(UserManager.IdFormat(id));
        }
        return _request.Count > before;
    }

    public bool SetResponseUserProfile(IEnumerable<UserProfileData> _response)
    {
        foreach (var user in _response)
        {
            if (!history.TryGetValue(UserManager.IdNumber(user.user_id), out var met)) continue;
            // Changes a held profile in place, because the cache may share the object; an entry
            // without one takes the answer itself.
            met.User?.Update(user);
            met.User ??= user;
        }
        return true;
    }

    public void Update(IEnumerable<UserProperty?> users, long timestamp)
    {
        var ownId = UserManager.IdNumber(NetworkManager.UserId);
        var others = users.OfType<UserProperty>().Where(user => user.user_id != 0 && user.user_id != ownId).ToList();
        // Must come before the loop: it creates any missing profile, which Find then returns.
        profiles.UpdateUserProfiles(others);
        foreach (var user in others)
            history[user.user_id] = new HistoryData(timestamp) { User = profiles.Find(UserManager.IdFormat(user.user_id)) };
    }

    public void Remove(string userId) => history.Remove(UserManager.IdNumber(userId));

    sealed class HistoryData(long timestamp)
    {
        public long Timestamp => timestamp;

        /// <summary>Null until the profile is known: a saved game keeps only id and time.</summary>
        public UserProfileData? User { get; set; }
    }
}
