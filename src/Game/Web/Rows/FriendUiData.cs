using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Web;

/// <summary>Another player as lists show one. Lists share their rows, so a row is changed in place.</summary>
public class FriendUiData
{
    public FriendUiData(FriendUiData other) => Copy(other);

    public FriendUiData(FriendUserData user, FriendStatus status) : this(user.id, user.updated_at, status) => IsNew = IsUnseenFollow;

    public FriendUiData(FollowerUserData user, FriendStatus status) : this(user.id, user.updated_at, status) =>
        IsNew = ServiceTime.IsAfter(UpdatedAt, NetworkManager.Database?.Friend.NewFollowerTime);

    /// <summary>Takes only the profile's id and last login.</summary>
    public FriendUiData(UserProfileData user, FriendStatus status) : this(user.user_id, user.last_login_date, status)
    {
        LoginedAt = user.last_login_date;
        IsNew = true;
    }

    FriendUiData(string userId, string updatedAt, FriendStatus status)
    {
        UserId = userId;
        UpdatedAt = updatedAt;
        Status = status;
    }

    public enum FriendStatus
    {
        None = 0,

        /// <summary>The player follows this user.</summary>
        Follow = 1,

        /// <summary>This user follows the player.</summary>
        Follower = 2,
        Friend = 3,
        Block = 4,
    }

    public string UserId { get; set; } = "";

    public string PlayerName { get; set; } = "";

    /// <summary>Null until the row is filled.</summary>
    public string? AccountName { get; set; }

    public string CharacterName { get; set; } = "";

    public IPlatformType PlatformType { get; set; } = new PlatformManager.PlatformType("", "");

    public int CommentId { get; set; }

    public int ImitationId { get; set; }

    public int RomId { get; set; }

    public int TexId { get; set; }

    public int Attack { get; set; }

    public int Magic { get; set; }

    public int Defense { get; set; }

    public int Year { get; set; }

    public int MultiCount { get; set; }

    public bool IsOffline { get; set; }

    /// <summary>In a room. It means nothing while <see cref="IsOffline"/>.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>The relation is newer than what the player has seen.</summary>
    public bool IsNew { get; set; }

    public FriendStatus Status { get; set; }

    /// <summary>When the relation last changed.</summary>
    public string UpdatedAt { get; private set; } = "";

    /// <summary>The last login as "yyyy-MM-dd HH:mm:ss", in UTC.</summary>
    public string LoginedAt { get; set; } = "";

    public bool canFollow => Status is FriendStatus.None or FriendStatus.Follower or FriendStatus.Block;

    bool IsUnseenFollow => Status switch
    {
        FriendStatus.Follow => ServiceTime.IsAfter(UpdatedAt, NetworkManager.Database?.Friend.NewFollowTime),
        FriendStatus.Friend => ServiceTime.IsAfter(UpdatedAt, NetworkManager.Database?.Friend.NewFriendTime),
        _ => false,
    };

    /// <summary>Forgets the profile, but for the account name and the last login.</summary>
    public void Initialize()
    {
        TakeProfile(new UserProfileData { account_name = AccountName! });
        IsOffline = false;
        IsPlaying = false;
    }

    public void Copy(FriendUiData other)
    {
        foreach (var property in typeof(FriendUiData).GetProperties().Where(property => property.CanWrite))
            property.SetValue(this, property.GetValue(other));
    }

    public ErrorCode Refresh(FriendUiData other)
    {
        if (other.UserId != UserId) return ErrorCode.WebFriendNotFound;
        Copy(other);
        return ErrorCode.None;
    }

    public ErrorCode Refresh(FriendApplicationResponse response)
    {
        if (response.user.user_id != UserId) return ErrorCode.WebFriendNotFound;
        UpdateUserData(response.user);
        UpdatedAt = response.friend.updated_at;
        Status = response.friend.status switch
        {
            FriendUserData.Mutual => FriendStatus.Friend,
            FriendUserData.OneWay => FriendStatus.Follow,
            _ => FriendStatus.None,
        };
        if (Status != FriendStatus.None) IsNew = IsUnseenFollow;
        return ErrorCode.None;
    }

    public ErrorCode Refresh(FriendCancelResponse response)
    {
        if (response.user != UserId) return ErrorCode.WebFriendNotFound;
        Status = FriendStatus.None;
        return ErrorCode.None;
    }

    public ErrorCode Refresh(BlockAddResponse response)
    {
        if (response.user.id != UserId) return ErrorCode.WebBlockNotFound;
        Status = FriendStatus.Block;
        return ErrorCode.None;
    }

    public void UpdateUserData(UserProfileData? user)
    {
        if (user is null) return;
        TakeProfile(user);
        LoginedAt = user.last_login_date;
        IsOffline = UserManager.IsOffline(user.attribute);
        if (!IsOffline) IsPlaying = user.room_id != 0;
    }

    /// <summary>Fills the row from what a member of a room tells of himself.</summary>
    public void UpdateUserFromProperty(UserProperty? user)
    {
        if (user is null) return;
        var profile = new UserProfileData();
        profile.Update(user);
        TakeProfile(profile);
        IsOffline = false;
        IsPlaying = false;
        IsNew = false;
    }

    /// <summary>A filled row, with the relation that the cache knows unless another is given.</summary>
    internal static FriendUiData Of(UserProfileData user, FriendStatus? status = null)
    {
        var related = status is null ? NetworkManager.Database?.Friend.CreateUiData(user.user_id) : null;
        var row = related ?? new FriendUiData(user.user_id, "", status ?? FriendStatus.None);
        row.UpdateUserData(user);
        return row;
    }

    void TakeProfile(UserProfileData user)
    {
        PlatformType = new PlatformManager.PlatformType(user.user_id, user.platform_hash);
        PlayerName = user.name;
        AccountName = user.account_name;
        CharacterName = user.character_name;
        CommentId = user.comment_id;
        ImitationId = user.imitation_id;
        RomId = user.rom_id;
        TexId = user.tex_id;
        Attack = user.attack;
        Magic = user.magic;
        Defense = user.defense;
        Year = user.year;
        MultiCount = user.multi_count;
    }
}
