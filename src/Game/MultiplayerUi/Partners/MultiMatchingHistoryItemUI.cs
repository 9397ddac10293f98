using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.Web.FriendUiData;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A recent partner, with the buttons that follow and block him.</summary>
public sealed class MultiMatchingHistoryItemUI : PlayerCard
{
    [Setting] Label comment = null!;
    [Setting] SceneObject heart = null!;
    [Setting] ImageSpriteChanger followSign = null!;

    [Setting] public Button followButton { get; private set; } = null!;

    [Setting] public Button blockButton { get; private set; } = null!;

    public bool IsFollowed { get; private set; }

    public bool IsBlockButtonEnable => blockButton.Owner.Active;

    public void Setup(FriendUiData friend)
    {
        ShowPlayer(friend);
        comment.Text = UtilGameText.GetFriendComment(friend.CommentId);
        heart.Active = friend.Status == FriendStatus.Friend;
        IsFollowed = friend.Status is FriendStatus.Follow or FriendStatus.Friend;
        followSign.SetSprite(IsFollowed);
        blockButton.Owner.Active = !IsFollowed && friend.Status != FriendStatus.Block;
    }
}
