using Velmor.Game.Web;

namespace Velmor.Game.Save;

/// <summary>The player's account and acquaintances, between the save data and the web client.</summary>
static class SavedAccount
{
    /// <summary>After a read: signs in with the saved account, and fills in what the services don't know yet.</summary>
    public static void HandOver(SaveData saved)
    {
        var isSignedIn = NetworkManager.WebApi is { IsLogined: true };
        var token = Filled(saved.AccountToken);
        var hub = NetworkManager.Sequencer;
        NetworkManager.UserId = saved.user_id;
        if (token != null && !isSignedIn && Filled(saved.user_id) != null)
        {
            ApiController.Instance?.AccountRegister(token);
            hub?.Login(token);
        }
        else if (NetworkManager.AccountToken is null && Filled(saved.user_name) is { } name)
        {
            hub?.UserUpdate.ChangeUserName(name);
        }
        // A token that was saved before its first login is the account all the same: a new one would never be saved.
        if (token != null && NetworkManager.AccountToken is null) ApiController.Instance?.AccountRegister(token);
        hub?.SetAccountAutoSave(token is null);

        ServiceManager.SetUUID_Vyx(Filled(ServiceManager.GetUUID_Vyx()) ?? saved.UUID);
        ServiceManager.SetFriendCode_Vyx(Filled(ServiceManager.GetFriendCode_Vyx()) ?? saved.Vyx_FriendCode);
        ServiceManager.SetLastNotificationDate(Filled(ServiceManager.GetLastNotificationDate()) ?? saved.LastNoticDate);
    }

    /// <summary>Before a write: takes what the services know by now. A saved token is never replaced.</summary>
    public static void PreWrite(SaveData saved)
    {
        saved.AccountToken = Filled(saved.AccountToken) ?? NetworkManager.AccountToken ?? saved.AccountToken;
        saved.user_id = NetworkManager.UserId;
        saved.user_name = Filled(NetworkManager.UserName) ?? ApplicationController.Instance?.Get_LocalPlayerName();
        saved.UUID = Filled(ServiceManager.GetUUID_Vyx()) ?? saved.UUID;
        saved.Vyx_FriendCode = Filled(ServiceManager.GetFriendCode_Vyx()) ?? saved.Vyx_FriendCode;
        saved.LastNoticDate = Filled(ServiceManager.GetLastNotificationDate()) ?? saved.LastNoticDate;
        saved.LastFriendDate = Filled(NetworkManager.Database?.Friend.NewFriendTime) ?? saved.LastFriendDate;
    }

    /// <summary>After an import: this device becomes the user whose data it has received.</summary>
    public static void Adopt(SaveData imported)
    {
        // The answer to a login that is on its way would sign in the former user.
        NetworkManager.WebApi?.Auth.Login.CancelAll(force: true);
        NetworkManager.UserId = imported.user_id;
        ApiController.Instance?.AccountRegister(imported.AccountToken);
        ApiController.Instance?.SetConnection("", imported.user_id);
        NetworkManager.Database?.Block.ClearAll();

        if (NetworkManager.Sequencer is not { } hub) return;
        hub.UserUpdate.CacheReset();
        var token = Filled(imported.AccountToken);
        if (token != null) hub.Login(token);
        hub.SetAccountAutoSave(token is null);
    }

    /// <summary>What all slots share: the players met, and up to when friends count as seen.</summary>
    public static void HandOverAcquaintances(SaveData saved)
    {
        if (NetworkManager.Database is not { } caches) return;
        if (saved.MatchHistory is { } words)
        {
            var pairs = words.Chunk(2).Where(pair => pair.Length == 2);
            caches.User.MatchingHistory.Save.Import([.. pairs.Select(pair => new MatchUserHistory(pair[0], pair[1]))]);
        }
        if (Filled(saved.LastFriendDate) is not { } seen) return;
        caches.Friend.NewFriendTime = seen;
        caches.Friend.NewFollowTime = seen;
        caches.Friend.NewFollowerTime = seen;
    }

    /// <summary>User id and time of each player met, one after the other.</summary>
    public static long[] MetPlayers()
    {
        var met = new List<MatchUserHistory>();
        NetworkManager.Database?.User.MatchingHistory.Save.Export(met);
        return [.. met.SelectMany(player => new[] { player.userId, player.timestamp })];
    }

    static string? Filled(string? text) => string.IsNullOrEmpty(text) ? null : text;
}
