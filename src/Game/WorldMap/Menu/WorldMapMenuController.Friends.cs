using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// What the menu shows of other players: an invitation, and that somebody new follows.
partial class WorldMapMenuController
{
    /// <summary>Real seconds between two searches for invitations.</summary>
    const float InvitationInterval = 30;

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

    /// <summary>Asks at the arrival, and again while the player stands on the map, whether a friend invites to a room.</summary>
    public IEnumerator CheckNoticeInvite()
    {
        SetNoticeInviteFlag(false);
        worldMapUIController.SetNoticeInviteOnClick(OnClickNoticeInvite);
        while (waitCheckNoticeInvite) yield return null;
        while (true)
        {
            SearchInvitations();
            do yield return Wait.RealSeconds(World.Clock, InvitationInterval);
            while (!Fsm.IsCurrentState(WorldMapMenuStateRunner.Step.WAIT));
        }
    }

    /// <summary>Opens the menu and goes straight on to the list of rooms.</summary>
    public void OnClickNoticeInvite()
    {
        if (!Fsm.IsCurrentState(WorldMapMenuStateRunner.Step.WAIT) || onClickedNoticeInvite) return;
        onClickedNoticeInvite = true;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        StartRoutine(FollowInvitation());
    }

    /// <summary>Loads the friend lists anew, and tells whether somebody new follows.</summary>
    public IEnumerator FrinedLoad(Action<bool> callback)
    {
        IsNewFollower = false;
        if (!NetworkManager.IsClosed && NetworkManager.Sequencer is { } hub)
        {
            hub.LoadFriendLists(reload: true);
            while (hub.FriendLoad?.Load is not (InitStatus.Progress.Success or InitStatus.Progress.Failed)) yield return null;
            IsNewFollower = hub.FriendLoad.Load == InitStatus.Progress.Success && hub.FriendLoad.FollowerList.Exists(row => row.IsNew);
        }
        callback(IsNewFollower);
    }

    internal void ReadNewFollower() => IsNewFollower = NetworkManager.Database?.Friend.IsNewFollower == true;

    void SearchInvitations()
    {
        if (IsFirstPlay) return;
        if (NetworkManager.IsClosed && NetworkManager.CheckNetwork()) NetworkManager.ServiceCheck(static _ => { });
        if (ApplicationController.Instance?.Get_OptInvitationNotice() is null or 0)
        {
            // The search would also bring the followers, among whom may be a new one.
            if (NetworkManager.Enable) NetworkManager.WebApi!.Friend.Listup.Send();
            return;
        }
        if (NetworkManager.Sequencer?.CheckInvitedMessage() is not { } poll) return;
        poll.OnResponse = _ =>
        {
            poll.Cancel();
            // A search that has failed says nothing about an invitation that is known.
            if (!IsDestroyed && poll.RoomList is { } rooms) OnInvitationsChecked(rooms);
        };
    }

    void OnInvitationsChecked(List<RoomInfoAdapter> rooms)
    {
        var isPending = WorldMapMenuSubMenuState.FilterAndSortRooms(rooms).Count > 0;
        if (isPending == NoticeInviteFlag) return;
        SetNoticeInviteFlag(isPending);
        if (PadHelpController.Instance is { IsShowFlg: true }) ShowPadHelp(true);
    }

    IEnumerator FollowInvitation()
    {
        bool? isGranted = null;
        ServiceManager.RequestNetworkConnectionAsync(RequestNetworkMode.StartSession, Owner, _ => isGranted = true, _ => isGranted = false);
        try
        {
            PadController.Instance?.DeactivateInput();
            ConnectingDisplay.Display(isDialog: false);
            while (isGranted is null) yield return null;
        }
        finally
        {
            PadController.Instance?.ActivateInput();
            ConnectingDisplay.Hide();
        }
        if (isGranted == false)
        {
            WorldMapDialogs.Tell(this, NetworkManager.Unreachable, FriendText.Close, () => onClickedNoticeInvite = false);
            yield break;
        }
        MatchingSelectRoomAutoOpen = true;
        SelectMenuKind = MenuKind.MULTIPLAYER;
        CarouselCtr.SetPos((int)MenuKind.MULTIPLAYER);
        SetWorldParam_WM_MENU_STATE(1);
    }
}
