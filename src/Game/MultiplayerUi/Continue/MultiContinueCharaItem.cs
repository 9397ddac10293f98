/*
 * Draws one member's row and holds the user info behind it. Setup must run first: it fills the row
 * and brings the balloon and the follow button back to hidden. After that the dialog switches the
 * parts on and off and asks the row for its id, name and cursor place.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

/// <summary>One member in the dialog after a stage.</summary>
public sealed class MultiContinueCharaItem : Component
{
    const int CharacterNames = 1;

    [Setting] Label playerName = null!;
    [Setting] Image face = null!;
    [Setting] Image faceBg = null!;

    /// <summary>By seat.</summary>
    [Setting] Sprite[] faceBgSprites = [];

    [Setting] SceneObject okBalloon = null!;
    [Setting] SceneObject isHost = null!;
    [Setting] Button followButton = null!;
    [Setting] PlatformIdPartsController platformIdParts = null!;

    /// <summary>
    /// Null until Setup; UserId fails before that.
    /// </summary>
    RoomManager.UserInfo userInfo = null!;

    /// <summary>As the web service writes it.</summary>
    public string UserId => UserManager.IdFormat(userInfo.userId);

    /// <param name="objectAdapter">Null while the member has no model.</param>
    public void Setup(ObjectAdapter? objectAdapter, UserProperty? userProperty, RoomManager.UserInfo userInfo, Action followButtonCallback)
    {
        this.userInfo = userInfo;
        face.Sprite = objectAdapter is null ? null : PlayersUI.FaceOf(objectAdapter);
        face.Enabled = face.Sprite is not null;
        // The seat is used as an index without a check, so there must be a sprite for each seat.
        faceBg.Sprite = faceBgSprites[userInfo.partyId];
        faceBg.Owner.Active = true;

        var name = userProperty?.user_name ?? "";
        // With this option the character's name takes the place of the user's. Without a model or
        // a player the call is skipped, and the user's name, or an empty one, remains.
        if (ApplicationController.Instance?.Get_OptBattleName() == CharacterNames) objectAdapter?.player?.GetCharacterName(out name);
        playerName.SetAndCheckNgWord(name);
        if (userProperty is null) platformIdParts.ResetPlatformIcon();
        else platformIdParts.SetPlatformIcon(userProperty);

        isHost.Active = userInfo.isHost;
        SetOkBalloon(false);
        SetFollowButtonActive(false);
        // A row can be set up again; without clearing, one press would also run the callbacks of
        // earlier setups.
        followButton.Clicked.Clear();
        followButton.Clicked.Add(followButtonCallback);
    }

    /// <summary>Leaves his name, and the button by which he can be followed.</summary>
    public void ShowAsGone() => faceBg.Owner.Active = isHost.Active = okBalloon.Active = false;

    public void SetOkBalloon(bool show) => okBalloon.Active = show;

    public void SetFollowButtonActive(bool active) => followButton.Owner.Active = active;

    public void SetFollowButtonInteractable(bool value) => followButton.Interactable = value;

    /// <summary>
    /// Both are asked, because the button's own flag can still be set in a row that is hidden. The
    /// pad's search for a row relies on this.
    /// </summary>
    public bool IsFollowButton() => Owner.Active && followButton.Owner.Active;

    public string GetName() => playerName.Text;

    public Component GetCursorPos() => followButton;

    public RoomManager.UserInfo GetUserInfo() => userInfo;

    public Image GetCharIcon() => face;
}
