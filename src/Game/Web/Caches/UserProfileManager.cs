using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>The profiles of the user and of other players.</summary>
public sealed class UserProfileManager
{
    readonly Dictionary<string, UserProfileData> userList = [];

    /// <summary>In real seconds of the run, which nobody can set.</summary>
    double penaltyEnd;

    public UserProfileManager() => MatchingHistory = new HistoryManager(this);

    /// <summary>Before the first sign-in it has the id 0 and no name.</summary>
    public UserProfileData MyData { get; set; } = new() { user_id = UserManager.IdFormat(0) };

    /// <summary>The user id that is kept on this device.</summary>
    public string? LocalUserId { get; set; }

    public IHistoryManager MatchingHistory { get; set; }

    /// <summary>The user is kept out of rooms for now.</summary>
    public bool IsMultiPenalty => Current.Clock.RealTime < penaltyEnd;

    /// <summary>Among the others: <see cref="MyData"/> is kept apart.</summary>
    public UserProfileData? Find(string userId) => userList.GetValueOrDefault(userId);

    public void UpdatePenaltyTime() => penaltyEnd = ServiceTime.Read(MyData.last_penalty_date) is { } end
        ? Current.Clock.RealTime + (end - NetworkManager.ServerTime).TotalSeconds
        : 0;

    public void UpdateUserProfiles(IEnumerable<UserProfileData> _users)
    {
        foreach (var user in _users)
            if (!userList.TryAdd(user.user_id, user)) userList[user.user_id].Update(user);
    }

    public void UpdateUserProfiles(IEnumerable<UserProperty> _users)
    {
        foreach (var user in _users)
        {
            var id = UserManager.IdFormat(user.user_id);
            userList.TryAdd(id, new UserProfileData());
            userList[id].Update(user);
        }
    }

    /// <summary>What a room is told of a profile.</summary>
    public UserProperty GetUserProperties(UserProfileData userData) => new()
    {
        user_id = UserManager.IdNumber(userData.user_id),
        user_name = userData.name,
        user_account = userData.account_name,
        platform = userData.platform_hash,
        comment_id = userData.comment_id,
        year = userData.year,
        imitation_id = userData.imitation_id,
        rom_id = userData.rom_id,
        tex_id = userData.tex_id,
        attack = userData.attack,
        magic = userData.magic,
        defense = userData.defense,
        multi_count = userData.multi_count,
        moral_rate = userData.moral_rate,
    };
}
