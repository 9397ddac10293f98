/*
 * Collects rooms for a list and hands it over through ReportList. Gather waits for the master
 * connection, starts the search for invitations, lets SearchOthers fill a second list unless the
 * mode is FriendMatch, and joins the two by room number. SearchOthers runs its searches side by
 * side and then sorts out rooms that the player can't enter. Meanwhile OnFrame watches the network
 * services and ends everything with a null list when they close. ReloadFriendData must be set
 * before Gather comes to read it.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using static Velmor.Game.Session.RoomInfoAdapter;

namespace Velmor.Game.Session;

/// <summary>Gathers the room list: invitations, the rooms of friends, of followed players and of others, and the user's own.</summary>
public sealed class FriendMatchingSequencer : RoomListupSequencer
{
    MatchingManager.MatchMode matchMode = MatchingManager.MatchMode.ListupMatch;

    /// <summary>The friend lists are loaded anew before the search.</summary>
    public bool ReloadFriendData { get; set; }

    /// <summary>
    /// With <see cref="MatchingManager.MatchMode.FriendMatch"/> only invitations are listed. To be set before the first frame.
    /// </summary>
    public void SetMatchingMode(MatchingManager.MatchMode mode) => matchMode = mode;

    protected override void OnStarted() => StartRoutine(Gather());

    protected override void OnFrame()
    {
        if (NetworkManager.Enable) return;
        // Disabling and stopping come before the report, so that neither a later frame nor Gather
        // can report a second time.
        Enabled = false;
        StopRoutines();
        LastErrorCode = ErrorCode.RoomSearchNetworkError;
        ReportList(null);
    }

    private protected override bool MayFollowInto(int stage, StageManager.ReachableStage reachable) =>
        reachable.EnabledStage(stage, isInvited: true);

    /// <summary>By room number, those of these users who play there.</summary>
    static ILookup<long, string> PlayersByRoom(List<FriendUserData> users) => users
        .Select(static user => (user.id, room: NetworkManager.Database!.User.Find(user.id)?.room_id ?? 0))
        .Where(static user => user.room != 0)
        .ToLookup(static user => user.room, static user => user.id);

    IEnumerator Gather()
    {
        yield return null;
        yield return MasterConnectSequencer.Await();
        if (!MasterConnectSequencer.IsConnected)
        {
            ReportList(null);
            yield break;
        }
        if (ReloadFriendData)
        {
            NetworkManager.Sequencer!.LoadFriendLists(reload: true);
            yield return NetworkManager.Sequencer.FriendLoad!.Await();
        }

        var invitations = new Invitations();
        // The search starts here and is awaited only after SearchOthers, so both run at the same
        // time.
        var invited = invitations.Search(this);
        List<RoomInfoAdapter> others = [];
        if (matchMode != MatchingManager.MatchMode.FriendMatch) yield return SearchOthers(others);
        // DistinctBy keeps the first entry of a number. Invitations stand in front, so a room that
        // is also a friend's stays marked as Invite.
        yield return invited;
        // A search that has failed has closed the services; the next frame reports that.
        if (NetworkManager.Enable) ReportList([.. invitations.Joinable(invited).Concat(others).DistinctBy(static room => room.RoomId)]);
    }

    IEnumerator SearchOthers(List<RoomInfoAdapter> rooms)
    {
        var cache = NetworkManager.Database!.Friend;
        var friends = PlayersByRoom(cache.GetFriendList());
        var followed = PlayersByRoom(cache.GetFollowList());
        var ofFriends = RoomSearch.ByNumbers(this, [.. friends.Select(static room => room.Key)]);
        var ofFollowed = RoomSearch.ByNumbers(this, [.. followed.Select(static room => room.Key)], isForAnyoneOnly: true);
        var open = new RoomSearch(this, RoomSearch.WithFreeSeat().AndForAnyone());
        RoomInfoAdapter? myRoom = null;
        yield return SearchOwnRoom(room => myRoom = room);
        yield return Wait.Until(() => ofFriends.IsDone && ofFollowed.IsDone && open.IsDone);

        var me = OwnProfile.Make();
        var reachable = new StageManager.ReachableStage(bMulti: true);
        // The cached numbers can be out of date. If friend A is noted in room 7 but the room's
        // user is B, who isn't noted there, the room is dropped.
        rooms.AddRange(
            Joinable(ofFriends, Atribute.Friend, cache.GetFriendUserIds()).Where(room => friends[room.RoomId].Contains(room.UserId)));
        rooms.AddRange(Joinable(ofFollowed, Atribute.Follow, null).Where(room => followed[room.RoomId].Contains(room.UserId)));
        var byMe = Joinable(open, Atribute.Other, null).ToLookup(static room => room.UserId == NetworkManager.UserId);
        rooms.AddRange(byMe[false]);
        // The own room skips the filters of Joinable when its direct search has found it; else the
        // last own room of the open search serves.
        if ((myRoom ?? byMe[true].LastOrDefault()) is { } mine) rooms.Add(mine);

        IEnumerable<RoomInfoAdapter> Joinable(RoomSearch search, Atribute attribute, List<long>? friendIds) =>
            search.Views(attribute).Where(
            room => reachable.EnabledStage(room.StageId, isInvited: false) && room.Admits(me) && room.IsAllowFriend(me.user_id, friendIds));
    }

    static IEnumerator SearchOwnRoom(Action<RoomInfoAdapter> found)
    {
        // The cached number of the user's room goes first, then the parser's; 0 from both means
        // there is nothing to look up.
        var number = NetworkManager.Database!.User.MyData.room_id is not 0 and var known ? known : RoomManager.GetParser().SearchId;
        if (number == 0) yield break;
        var search = NetworkManager.Sequencer!.SearchRoomId(number);
        yield return Wait.Until(() => !search.Enabled || !search.Exists());
        if (search.Room is { } room && room.UserId == NetworkManager.UserId) found(room);
    }
}
