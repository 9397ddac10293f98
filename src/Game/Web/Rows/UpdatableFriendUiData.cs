using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>A row that also holds one change which the player wishes for it.</summary>
public sealed class UpdatableFriendUiData : FriendUiData
{
    SendData message;

    public UpdatableFriendUiData(FriendUiData other) : base(other) { }

    public UpdatableFriendUiData(FriendUserData user, FriendStatus status) : base(user, status) { }

    public UpdatableFriendUiData(FollowerUserData user, FriendStatus status) : base(user, status) { }

    public enum SendData
    {
        None = 0,
        Follow = 1,
        Block = 2,
    }

    /// <summary>A change that the relation doesn't allow leaves it as it was.</summary>
    public SendData Message
    {
        get => message;
        set => SetMessage(value);
    }

    public ErrorCode SetMessage(SendData change)
    {
        var code = (Status, change) switch
        {
            (FriendStatus.Follow or FriendStatus.Friend, SendData.Follow) => ErrorCode.WebFriendAlreadyFollow,
            (FriendStatus.Follow or FriendStatus.Friend, SendData.Block) => ErrorCode.WebBlockNeedToUnfollow,
            (FriendStatus.Block, SendData.Block) => ErrorCode.WebBlockAlreadyBlocked,
            _ => ErrorCode.None,
        };
        if (code == ErrorCode.None) message = change;
        return code;
    }
}
