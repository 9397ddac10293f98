/*
 * Shows one player of the friends screen and hands on the press of his row. The screen copies the
 * row once for each place in its list, gives it its action with SetOnClick, and calls
 * SetViewDetail and Setup again at each redraw, so a row keeps its place while its player changes.
 * Setup therefore writes everything that depends on the player, whichever view is on, and
 * SetViewDetail only chooses which of the two is visible.
 */
using Velmor.Engine;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>A row of the friends screen: another player, with his comment or with his member's values.</summary>
public sealed class FriendFollowUI : Component
{
    [Setting] Label years = null!;
    [Setting] Label playerName = null!;
    [Setting] Label lastLogin = null!;
    [Setting] Label attack = null!;
    [Setting] Label defense = null!;
    [Setting] Label magic = null!;
    [Setting] Label roomComment = null!;

    /// <summary>How many stages he has played with others.</summary>
    [Setting] Label clears = null!;
    [Setting] Image charaFace = null!;
    [Setting] Image status = null!;

    /// <summary>Shows what choosing the row offers.</summary>
    [Setting] Image offer = null!;
    [Setting] Sprite statusOffline = null!;
    [Setting] Sprite statusOnline = null!;
    [Setting] Sprite statusPlaying = null!;
    [Setting] Sprite spriteFollow = null!;
    [Setting] Sprite spriteUnfollow = null!;
    [Setting] SceneObject isNew = null!;
    [Setting] SceneObject heart = null!;
    [Setting] SceneObject mainViewRoot = null!;
    [Setting] SceneObject stateRoot = null!;
    [Setting] Button decideButton = null!;
    [Setting] PlatformIdPartsController? platformIdParts;

    public void Setup(FriendUiData data)
    {
        playerName.SetAndCheckNgWord(FriendLists.NameOf(data));
        lastLogin.Text = UtilGameText.GetLastLoginTime(data);
        charaFace.SetPlayerCharaFaceSpriteFromModel(data.RomId, data.TexId);
        // Hidden when the model gives no sprite, and shown again for the next player who has one.
        charaFace.Owner.Active = charaFace.Sprite is not null;
        years.Text = $"{data.Year}";
        attack.Text = $"{data.Attack}";
        defense.Text = $"{data.Defense}";
        magic.Text = $"{data.Magic}";
        clears.Text = $"{data.MultiCount}";
        roomComment.Text = UtilGameText.GetFriendComment(data.CommentId);
        heart.Active = data.Status == FriendUiData.FriendStatus.Friend;
        // Offline is asked first, so it wins over playing; online is what remains when neither
        // holds.
        status.Sprite = data.IsOffline ? statusOffline : data.IsPlaying ? statusPlaying : statusOnline;
        isNew.Active = data.IsNew;
        offer.Sprite = data.Status == FriendUiData.FriendStatus.Follower ? spriteFollow : spriteUnfollow;
        platformIdParts?.SetPlatformIcon(data);
    }

    public void SetOnClick(Action action)
    {
        // Clearing first keeps one action on the button: a second call replaces it, where adding
        // alone would run both on one press.
        decideButton.Clicked.Clear();
        decideButton.Clicked.Add(action);
    }

    public void SetViewDetail(bool isDetail)
    {
        stateRoot.Active = isDetail;
        mainViewRoot.Active = !isDetail;
    }

    public Component GetCursorPos() => decideButton;
}
