/*
 * Leads from the top menu of playing together into a room. Making a room, picking one and the
 * quick match each show a screen and ask the network; a room that can be played leads to its
 * stage, while a failed search, creation or joining goes through Fail, which tells the reason and
 * then gives back the screen or leaves the menu. They share the connecting sign and RoomManager,
 * whose StageId and GameStartMode are read once a room is made or joined. The top menu's input is
 * unblocked again when the player backs out.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// The three ways into a room: making one, picking one from the list, and the quick match.
partial class WorldMapMenuSubMenuState
{
    const int BlackOutFrames = 30;
    const int MusicFadeFrames = 60;

    static MultiMatchingMakeRoomUI MakeRoomScreen => UIController.multiMatchingMakeRoomUI!;

    static MultiMatchingRoomSelectUI RoomList => UIController.multiMatchingSelectRoomUI!;

    // Two who only press on begin where the journey does.
    static IEnumerable<int> InOrderOfJourney(List<int> stageIds) => stageIds.OrderBy(id => StageDat.Find(id)?.stageindex);

    static void EnterJoinedRoom()
    {
        PrepareBgm(RoomManager.StageId, RoomManager.GameStartMode, pendingPlay: true);
        AudioManager.Instance?.FadeOutBgm(MusicFadeFrames);
        MultiDungeonEntry.ChangeToRoomsStage();
    }

    /// <summary>
    /// The screen answers false when the player backs out, which only hides it, and true when the
    /// room is to be made. A refused connection ends the whole menu.
    /// </summary>
    void OpenMultiMatchingMakeRoomUI() => MakeRoomScreen.Show(InOrderOfJourney(GetStageIds().Listup), Hub.FriendLoad, isMakeRoom =>
    {
        if (!isMakeRoom)
        {
            MakeRoomScreen.Hide(UnblockTop);
            return;
        }
        ConnectingDisplay.Display(isDialog: true);
        Connect(RequestNetworkMode.NormalRequest, granted: CreateRoom, refused: () =>
        {
            ConnectingDisplay.Hide();
            LeaveMultiplayer();
        });
    });

    void CreateRoom()
    {
        var settings = new MatchingManager
        {
            StageId = MakeRoomScreen.GetStageId(),
            JoinType = MakeRoomScreen.isFriendOnly() ? RoomManager.JoinType.FriendOnly : RoomManager.JoinType.Anyone,
            Capacity = MakeRoomScreen.GetPlayerMax(),
            ReserveTime = MakeRoomScreen.GetReserveTime(),
            CommentId = MakeRoomScreen.GetCommentID(),
        };
        settings.SetReserveUsers(MakeRoomScreen.GetReserveUsers());
        NetworkManager.GameConnection!.CreateRoom(settings, OnCreatedRoom, OnFailed, config: null);

        // Both ways out are the same, so a failed creation leaves the menu whatever the code; the
        // text for a room not found becomes a network error, as nothing was searched for.
        void OnFailed(int errorId) => Fail(
            (ErrorCode)errorId, usable: LeaveMultiplayer, over: LeaveMultiplayer, notFound: MultiMatchingText.NetworkError);

        void OnCreatedRoom()
        {
            if (IsDestroyed) return;
            FadeManager.BlackOutScreen(BlackOutFrames);
            StartRoutine(OpenMultiMatchingMakeRoomUI_ConDspHide_CO());
        }
    }

    IEnumerator OpenMultiMatchingMakeRoomUI_ConDspHide_CO()
    {
        TopMenu!.Get<Canvas>()!.SortingOrder = 0;
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        // The screen is removed and the stage changed only after as many frames as the black-out
        // was given, so the player doesn't see the swap.
        for (var frame = 0; frame < BlackOutFrames; frame++) yield return null;
        MakeRoomScreen.HideNoAnime(null);
        PrepareBgm(RoomManager.StageId, RoomManager.GameStartMode, pendingPlay: false);
        MultiDungeonEntry.ChangeToRoomsStage();
        ConnectingDisplay.Hide();
    }

    void OpenMultiMatchingSelectRoomUI() => SearchRooms(usable: UnblockTop, found: rooms => RoomList.Show(
        rooms, GetStageIds(), MultiMatchingSelectRoomUI_CallbackSelected, MultiMatchingSelectRoomUI_CallbackUpdate, LeaveMultiplayer));

    /// <summary>
    /// The list is already open here, so a matching error gives input back to it, whereas the first
    /// search gives it back to the top menu.
    /// </summary>
    void MultiMatchingSelectRoomUI_CallbackUpdate() => SearchRooms(usable: RoomList.EnableInput, found: rooms =>
    {
        RoomList.EnableInput();
        RoomList.UpdateRoomInfo(rooms);
    });

    void SearchRooms(Action usable, Action<List<RoomInfoAdapter>> found)
    {
        ConnectingDisplay.Display(isDialog: true);
        var matching = Hub.ExecuteRoomMatch();
        matching.OnMatched = roomList =>
        {
            if (roomList is null) Fail(matching.LastErrorCode, usable, over: LeaveMultiplayer);
            // Fail has ended the waiting itself for a missing list; an answer with a list does it
            // here and stops if the world map has gone.
            if (roomList is null || !EndWaiting()) return;
            var rooms = FilterAndSortRooms(roomList);
            UpdateInvitedFlag(rooms);
            found(rooms);
        };
    }

    void UpdateInvitedFlag(List<RoomInfoAdapter> list)
    {
        if (ApplicationController.Instance!.Get_OptInvitationNotice() == 0) return;
        var isInvited = list.Exists(room => room.RoomType == RoomInfoAdapter.Atribute.Invite);
        ctr.SetNoticeInviteFlag(isInvited);
        TopMenu?.SetInvited(isInvited);
    }

    void MultiMatchingSelectRoomUI_CallbackSelected(RoomInfoAdapter? selected)
    {
        if (selected is null)
        {
            // Backing out needs a top menu to return to, so one that isn't running is opened again
            // before the list hides.
            if (TopMenu is not { IsRunning: true }) OpenMultiMatchingSelectMenuImpl(opensRoomList: false);
            RoomList.Hide(UnblockTop);
            return;
        }
        ConnectingDisplay.Display(isDialog: true);
        // Set before joining, and taken back if joining fails or the stage turns out not to be
        // playable.
        RoomManager.IsStartMulti = true;
        var matching = Hub.RoomListup!;
        matching.OnJoined = OnJoinedFromList;
        matching.OnJoinFailed = errorId =>
        {
            RoomManager.IsStartMulti = false;
            Fail((ErrorCode)errorId, usable: () => RoomList.EnableInput(), over: LeaveMultiplayer, notFound: RoomRefusals.TextOf(selected));
        };
        matching.JoinRoom(selected);
    }

    void OnJoinedFromList()
    {
        if (!EndWaiting()) return;
        RoomList.HideNoAnime(null);
        if (RoomManager.IsStagePlayPossible(RoomManager.StageId / RoomManager.ScriptsPerStage))
        {
            EnterJoinedRoom();
            return;
        }
        NetworkManager.GameConnection!.LeaveForWorld();
        RoomManager.IsStartMulti = false;
    }

    void OpenQuickMatchingUI() => UIController.multiMatchingQuickMatchingUI!.Show(GetStageIds(), canceled: UnblockTop, selected: stageIds =>
    {
        ConnectingDisplay.Display(isDialog: true);
        Connect(RequestNetworkMode.StartSession,
            refused: () => Fail(ErrorCode.NetworkError, usable: UnblockTop, over: LeaveMultiplayer), granted: () => QuickMatch(stageIds));
    });

    void QuickMatch(List<int> chosen)
    {
        ConnectingDisplay.Hide();
        // Stages are checked against the present list: a choice of 3 and 5 where only 5 and 7 are
        // listed searches for 5 alone, and an empty rest ends in the dialog.
        var stageIds = chosen.FindAll(GetStageIds().Listup.Contains);
        if (stageIds.Count == 0)
        {
            WorldMapDialogs.Tell(this, MultiMatchingText.MatchingError, FriendText.Close, UnblockTop);
            return;
        }
        var settings = new MatchingManager();
        settings.SetRoomFilters(stageIds);
        Hub.ExecuteQuickMatch(settings);
        StartRoutine(WaitQuickMatchingConnection());
    }

    IEnumerator WaitQuickMatchingConnection()
    {
        ConnectingDisplay.Display(isDialog: true);
        while (Hub.QuickMatching is { IsSuccess: false, IsFailed: false }) yield return null;
        ConnectingDisplay.Hide();
        // A missing QuickMatching also ends the loop; it gives Unknown, which leaves the menu. The
        // last argument matters for MatchingNotFoundError: the barred room's reason first, then
        // nobody found if the connection stands, else a network error.
        if (Hub.QuickMatching is { IsSuccess: true }) EnterJoinedRoom();
        else Fail((ErrorCode?)Hub.QuickMatching?.LastErrorCode ?? ErrorCode.Unknown, usable: UnblockTop, over: LeaveMultiplayer,
            notFound: Hub.QuickMatching?.Barred is { } room ? RoomRefusals.TextOf(room)
                : NetworkManager.GameConnection is { IsMatchingConnected: true } ? MultiMatchingText.QuickMatch_Nobody
                : MultiMatchingText.NetworkError);
    }
}
