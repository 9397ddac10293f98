using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Web;
using Platform = Velmor.Game.Web.PlatformManager.Type;

namespace Velmor.Game.MultiplayerUi;

/// <summary>
/// The badge beside another player's name that tells on what he plays. What it shows depends on the viewer's platform too;
/// for the one that this client signs in as, it stays empty.
/// </summary>
public sealed class PlatformIdPartsController : Component
{
    const float IdFontSize = 16;

    [Setting] Sprite switchIconCS = null!;
    [Setting] Sprite switchIconSW = null!;
    [Setting] Sprite mobileIcon = null!;
    [Setting] Image iconImage = null!;
    [Setting] Label playerId = null!;

    public enum Badge
    {
        None,
        MobileIcon,
        SwitchIconCS,
        SwitchIconSW,
        AccountName,
    }

    static UserProfileData? SignedIn => NetworkManager.Database?.User.MyData;

    public static Badge Decide(Platform viewer, Platform other) => (viewer, other) switch
    {
        (Platform.iOS or Platform.Android, _) => Badge.None,
        (Platform.Switch, Platform.Switch) => Badge.SwitchIconSW,
        (Platform.Switch, _) => Badge.None,
        (_, Platform.iOS or Platform.Android) => Badge.MobileIcon,
        (_, Platform.Switch) => Badge.SwitchIconCS,
        _ => Badge.AccountName,
    };

    /// <param name="playerId">A seat of the room.</param>
    public void SetPlatformIcon(int playerId, int uiIndex)
    {
        if (RoomManager.IsSingleMode) return;
        if (RoomManager.GetParser().CurrentMember?.members.ElementAtOrDefault(playerId) is { } member) SetPlatformIcon(member);
        else World.Log.Info($"PlatformIdPartsController member is null playerId:{playerId}");
    }

    public void SetPlatformIcon(UserProperty member)
    {
        if (!RoomManager.IsSingleMode) ShowFor(PlatformOf(member), member.user_account);
    }

    public void SetPlatformIcon(long memberUserId, string memberPlatform, string memberUserAccount)
    {
        if (!RoomManager.IsSingleMode) ShowFor(new PlatformManager.PlatformType(memberUserId, memberPlatform).Platform, memberUserAccount);
    }

    /// <summary>Shows the badge as the players on the profile's own platform see it.</summary>
    public void SetPlatformIcon(UserProfileData data)
    {
        var user = NetworkManager.Database!.User.GetUserProperties(data);
        var platform = PlatformOf(user);
        Show(Decide(platform, platform), user.user_account);
    }

    public void SetPlatformIcon(RoomInfoAdapter room)
    {
        if (SignedIn is not null) ShowFor(room.PlatformType.Platform, room.AccountName);
    }

    public void SetPlatformIcon(FriendUiData data)
    {
        if (SignedIn is not null) ShowFor(data.PlatformType.Platform, data.AccountName);
    }

    public void ResetPlatformIcon() => Show(Badge.None, null);

    public string GetPlayerId() => playerId.Text;

    public Sprite? GetPlatformSprite() => iconImage.Sprite;

    protected override void OnCreated() => playerId.FontSize = playerId.MinFontSize = IdFontSize;

    /// <summary>The user's own record always counts as made on this client.</summary>
    static Platform PlatformOf(UserProperty user)
    {
        var id = UserManager.IdFormat(user.user_id);
        if (id == SignedIn?.user_id) user.platform = PlatformManager.GetHash(id);
        return new PlatformManager.PlatformType(id, user.platform).Platform;
    }

    void ShowFor(Platform other, string? account)
    {
        var badge = Decide(Platform.Myself, other);
        World.Log.Info($"<color=red>[PlatformParts]</color> OwnerPlatform:{Platform.Myself} MemberPlatform{other} {badge}");
        Show(badge, account);
    }

    void Show(Badge badge, string? account)
    {
        iconImage.Sprite = badge switch
        {
            Badge.MobileIcon => mobileIcon,
            Badge.SwitchIconCS => switchIconCS,
            Badge.SwitchIconSW => switchIconSW,
            _ => null,
        };
        iconImage.Owner.Active = iconImage.Sprite is not null;
        playerId.Owner.Active = badge == Badge.AccountName;
        if (badge == Badge.AccountName) playerId.SetGameText(SystemText.PSNID, account ?? "");
        else playerId.Text = "";
    }
}
