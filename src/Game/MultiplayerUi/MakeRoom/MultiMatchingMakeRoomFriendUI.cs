/*
 * Fills one row of the invite list from a friend's data, while the mark and the choice between its
 * two views are set apart from that, so they can change without a new Setup.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A friend for whom a seat can be kept. The whole row is its button.</summary>
public sealed class MultiMatchingMakeRoomFriendUI : PlayerCard
{
    [Setting] Label lastLogin = null!;
    [Setting] Label comment = null!;
    [Setting] Image status = null!;
    [Setting] Sprite onLine = null!;
    [Setting] Sprite offLine = null!;
    [Setting] Sprite busy = null!;
    [Setting] ImageSpriteChanger invited = null!;
    [Setting] SceneObject mainViewRoot = null!;
    [Setting] MemberValues stateRoot = null!;

    public void Setup(FriendUiData friend)
    {
        ShowPlayer(friend);
        lastLogin.Text = UtilGameText.GetLastLoginTime(friend);
        // Offline is tested first, so it wins even if the friend also counts as playing.
        status.Sprite = friend.IsOffline ? offLine : friend.IsPlaying ? busy : onLine;
        comment.Text = UtilGameText.GetFriendComment(friend.CommentId);
        stateRoot.Show(friend.Year, friend.Attack, friend.Defense, friend.Magic, friend.MultiCount);
        // Rows are used again for other friends, so an old mark must not stay.
        SetInvited(false);
    }

    public void SetInvited(bool isInvited) => invited.SetSprite(isInvited);

    public void SetStateView(bool visible)
    {
        stateRoot.Owner.Active = visible;
        mainViewRoot.Active = !visible;
    }
}
