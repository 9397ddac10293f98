/*
 * Builds the user's own record, used for room owners, members and filters. Make starts from the
 * cached user data, adds looks from the running game or from the last profile message, then the
 * block list, platform setting and name. It needs the caches of NetworkManager to exist.
 */
using Velmor.Game.CoreBridge;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>How the signed-in user appears to rooms.</summary>
static class OwnProfile
{
    /// <summary>A model number is a hundred times the figure, and its colours.</summary>
    const int TexturesPerModel = 100;

    /// <summary>0 without a user.</summary>
    public static long UserId => UserManager.IdNumber(NetworkManager.UserId);

    public static bool IsPlatformClosed => NetworkManager.Sequencer?.UserUpdate.ClosedPlatform ?? false;

    public static UserProperty Make()
    {
        var caches = NetworkManager.Database!;
        var profile = caches.User.GetUserProperties(caches.User.MyData);
        // A year other than 0 skips the core. With year 0 the core's member is tried, and the
        // message is the fallback when there is none.
        if (profile.year != 0 || !TryTakeLooksFromCore(profile)) TakeLooksFromLastUpdate(profile);
        profile.black_list = [.. caches.Block.GetBlockUsers().Select(UserManager.IdNumber)];
        profile.closed_flag = IsPlatformClosed ? 1 : 0;
        // The name is empty while the engine is missing or knows none, and "debug" when there is
        // no current caravan parameter.
        profile.player_name = NetworkManager.Sequencer?.UserUpdate.CurrentSyncCaravanParam is { } member
            ? OrvelEngine.Instance?.GetCaravanMemberName(member.slotId) ?? ""
            : "debug";
        return profile;
    }

    /// <summary>
    /// False leaves the profile untouched, so that the caller can fall back. A model number of 1203
    /// becomes rom_id 12 and tex_id 3.
    /// </summary>
    static unsafe bool TryTakeLooksFromCore(UserProperty profile)
    {
        var member = GameProxy.gameWork is null ? null : QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[0]);
        if (member is null) return false;
        profile.year = 1;
        profile.imitation_id = member->m_model_VAL;
        (profile.rom_id, profile.tex_id) = Math.DivRem((int)member->m_base.m_model, TexturesPerModel);
        profile.attack = member->m_base.m_str;
        profile.magic = member->m_base.m_iq;
        profile.defense = member->m_base.m_vit;
        return true;
    }

    static void TakeLooksFromLastUpdate(UserProperty profile)
    {
        var sent = NetworkManager.WebApi!.User.Set.Message;
        profile.comment_id = sent.comment_id;
        profile.year = sent.year;
        profile.imitation_id = sent.imitation_id;
        profile.rom_id = sent.rom_id;
        profile.tex_id = sent.tex_id;
        profile.attack = sent.attack;
        profile.magic = sent.magic;
        profile.defense = sent.defense;
    }
}
