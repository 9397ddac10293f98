using System.Collections;
using Velmor.Engine;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// What the menu shows of other players: an invitation, and that somebody new follows.
partial class WorldMapMenuController
{
    [Setting] Image newFriendSprite = null!;

    public bool IsNewFollower { get; set; }

    public bool NoticeInviteFlag { get; private set; }

    /// <summary>The search for invitations waits until a game has been loaded.</summary>
    public bool waitCheckNoticeInvite { get; set; }

    /// <summary>A click on the invitation is being answered.</summary>
    public bool onClickedNoticeInvite { get; set; }

    public void SetNoticeInviteFlag(bool value)
    {
        if (value && !NoticeInviteFlag) onClickedNoticeInvite = false;
        NoticeInviteFlag = value;
        worldMapUIController.SetNoticeInviteEnable(value);
    }

    public void UpdateNewFriendIcon()
    {
        newFriendSprite.Enabled = IsNewFollower;
        if (IsNewFollower) newFriendSprite.Owner.Active = true;
    }

    // WAITS: WorldMapMenuController.CheckNoticeInvite (with OnClickNoticeInvite and FrinedLoad)
    public IEnumerator CheckNoticeInvite()
    {
        SetNoticeInviteFlag(false);
        yield break;
    }

    internal void ReadNewFollower() => IsNewFollower = NetworkManager.Database?.Friend.IsNewFollower == true;
}
