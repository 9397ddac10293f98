/*
 * Pins down by example who may enter a found room, which seat he gets, how rooms are ranked for a
 * quick match and which stages a party may play next. Several tests build a room with Room and
 * User, open it with View and ask the view one question. Ages are counted back from Now, so values
 * such as 299 and 300 seconds fall exactly on either side of a limit. The last test works on the
 * static state of RoomManager, where party, last room and flags must be set before the stages are
 * asked for.
 */
using Velmor.Game.Session;
using Velmor.Game.Tests.Foundation;
using static Velmor.Game.Tests.Session.FoundRooms;

namespace Velmor.Game.Tests.Session;

public class RoomRuleTests : TestRun
{
    /// <summary>
    /// The block_list row below names this id as its target, so the two must change together.
    /// </summary>
    const long Me = 9;

    public RoomRuleTests() => World.Add(Time);

    // A seat is "-" (empty), "x" (taken), "me" (left by the newcomer) or the seconds since somebody else has left it.
    [Theory]
    [InlineData("x - - -", 4, 1)]
    [InlineData("x x 20 -", 4, 2)]
    [InlineData("x 20 30 x", 4, 2)]
    [InlineData("x - 30 x", 4, 1)]
    [InlineData("x 15 x x", 4, -1)]
    [InlineData("x 16 x x", 4, 1)]
    [InlineData("x - me -", 4, 2)]
    [InlineData("x x - -", 2, -1)]
    public void A_newcomer_gets_his_own_seat_or_the_lowest_that_is_not_held(string seats, int capacity, int expected)
    {
        var history = new UserHistory { members = [.. seats.Split(' ').Select(Seat)] };
        // A seat left 15 seconds ago is still held, one left 16 seconds ago is free. The
        // newcomer's own seat 2 wins over the empty seat 1, seats beyond the capacity are not
        // offered, and -1 means that none is left. In "x 20 30 x" the seat left longer ago, 2,
        // goes before 1.
        Assert.Equal(expected, history.ChooseSeat(Me, capacity, Now));

        // Ids 2 and 3 differ from Me, so their seats cannot pass for the newcomer's own. His own
        // was left 10 seconds ago, a time for which another's seat would still be held.
        static UserProperty Seat(string seat) =>
            seat switch { "-" => new(), "x" => User(2), "me" => User(Me, leftAgo: 10), _ => User(3, long.Parse(seat)) };
    }

    [Theory]
    [InlineData("room_lock", 4, true, true)]
    [InlineData("room_lock", 2, false, true)]
    [InlineData("room_lock", 8L, false, true)]
    [InlineData("start_boss_battle_time", 1f, false, true)]
    [InlineData("block_list", "{\"target\":[9]}", false, false)]
    [InlineData("room_lock", "no number", true, true)]
    public void A_locked_room_takes_only_those_who_were_in_it(string key, object value, bool takesNewcomer, bool takesFormerMember)
    {
        // The lock 4 lets a newcomer in while 2 and 8 shut him out, whether the number is an int
        // or a long. Text that is no number counts as no lock.
        Assert.Equal(takesNewcomer, Takes([]));
        // He left 60 seconds ago, so his seat is no longer held: having been a member is what gets
        // him past a lock. It does not get him past the block list.
        Assert.Equal(takesFormerMember, Takes([User(Me, leftAgo: 60)]));

        bool Takes(UserProperty[] guests) => Room(new() { [key] = value }, guests).View().IsJoinable(Me, null, null, false, true);
    }

    /// <summary>
    /// With -1 the blocked player 5 is still there. After 14 seconds he still bars the room and
    /// after 15 he does not, one second sooner than a seat becomes free in the seat test above.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(14, false)]
    [InlineData(15, true)]
    public void A_blocked_player_counts_while_his_seat_is_held(long leftAgo, bool isJoinable) =>
        Assert.Equal(isJoinable, Room(guests: [User(5, leftAgo)]).View().IsJoinable(Me, null, [5], false, true));

    [Theory]
    [InlineData(299, true, false, false)]
    [InlineData(300, true, false, true)]
    [InlineData(300, false, true, false)]
    [InlineData(0, true, true, true)]
    public void A_room_for_friends_opens_to_the_uninvited_after_five_minutes(int age, bool isFriend, bool isInvited, bool isAllowed)
    {
        var room = Room(
            new() { ["open_room_time"] = Now - age, ["reserve_users"] = RoomJson.WriteIds(isInvited ? [Me] : []) }, joinType: 1);
        // Friendship with the owner is needed in either case: an invited stranger is refused even
        // after 300 seconds. An invitation only spares a friend the wait, so he gets in at age 0.
        Assert.Equal(isAllowed, room.View().IsAllowFriend(Me, isFriend ? [OwnerId] : []));
    }

    [Theory]
    [InlineData("room_owner", "null", 0)]
    [InlineData("room_owner", 7, 0)]
    [InlineData("current_member", "{\"members\":[{\"user_id\":\"x\"}]}", 0)]
    [InlineData("block_list", "[", 0)]
    [InlineData("current_member", "{\"members\":[null,{\"user_id\":4,\"black_list\":null,\"user_name\":null}]}", 1)]
    public void Rooms_whose_records_cannot_be_read_are_passed_over(string key, object value, int kept)
    {
        var views = RoomInfoAdapter.Of([Room(new() { [key] = value }), Room()], RoomInfoAdapter.Atribute.Other).ToList();
        // The plain second room must survive its unreadable neighbour, hence the 1 added to kept.
        // Null members and null fields inside a readable record do no harm.
        Assert.Equal(kept + 1, views.Count(view => view.IsJoinable(Me, null, [5], false, true)));
    }

    /// <summary>
    /// User 2 left a second ago and is missing from the list, and host_id 2 puts user 3 first. User
    /// 1 is none of the guests passed in, so Room itself supplies him.
    /// </summary>
    [Fact]
    public void The_members_of_a_room_are_listed_with_the_host_first() => Assert.Equal(
        ["000000000003", "000000000001", "000000000004"],
        Room(new() { ["host_id"] = 2 }, [User(2, leftAgo: 1), User(3), User(4)]).View().MemberInfos.Select(row => row.UserId));

    [Fact]
    public void A_quick_match_ranks_by_stage_then_moral_then_freshness_then_size()
    {
        // Written in the expected order. Stage 24 leads the wish list and outweighs a moral of 90
        // and an age of 900. At equal moral, 290 and 10 seconds count as equally fresh, so the
        // room without the extra guest goes first, and 300 seconds falls behind both. Moral 45
        // comes last despite its age of 0.
        RoomInfoAdapter[] rooms =
        [
            Room(Aged(900), stage: 24, moral: 90).View(),
            Room(Aged(290), moral: 50).View(),
            Room(Aged(10), [User(2)], moral: 50).View(),
            Room(Aged(300), moral: 50).View(),
            Room(Aged(0), moral: 45).View(),
        ];
        var taste = new QuickMatchTaste(new() { moral_rate = 50 }, [], [24, 23], new Dictionary<int, int> { [23] = 0, [24] = 0 });
        // The rooms go in reversed, so a ranking that left ties as they came would fail.
        Assert.Equal(rooms, taste.Rank(Enumerable.Reverse(rooms), Now));

        static Dictionary<string, object?> Aged(int seconds) => new() { ["open_room_time"] = Now - seconds };
    }

    [Theory]
    [InlineData(36, 3, 5, true)]
    [InlineData(23, 0, 1, false)]
    public void A_quick_match_takes_rooms_up_to_the_own_level_and_those_that_tell_the_stars_of_a_night(
        int stage, int level, int told, bool isTaken)
    {
        // The dictionary holds the player's own level for the stage. At stage 23 a room of level 1
        // is too high for level 0, while at stage 36 a told 5 does not count against level 3.
        var taste = new QuickMatchTaste(new() { user_id = Me }, [], [stage], new Dictionary<int, int> { [stage] = level });
        Assert.Equal(isTaken, taste.Accepts(Room(level: told, stage: stage).View()));
    }

    [Fact]
    public void The_next_stages_are_those_that_all_may_enter_in_the_order_of_the_dungeons()
    {
        // Stage 3 comes before 2, and 4 is dropped from the result.
        Assert.Equal([23, 3, 2, 50], RoomManager.SortStageDungionID([2, 3, 4, 23, 50]));
        var party = RoomManager.GetOrCreate();
        party.InitializeMember(4);
        party.SetPartyInfo(0, new() { userId = OwnerId });
        party.SetPartyInfo(1, new() { userId = Me });
        RoomManager.LastRoom = new() { key4 = 23, properties = Room().properties };

        // The owner has cleared dungeon 1, which is stage 24, and the guest dungeon 2, which is stage 3 and not stage 2.
        RoomManager.SetPlayerReachableFLG(0, low: true, 1 << 2 | 1 << 3 | 1 << 23 | 1 << 25);
        RoomManager.SetPlayerClearFLG(0, low: true, 1 << 1);
        RoomManager.SetPlayerReachableFLG(1, low: true, 1 << 23 | 1 << 26);
        RoomManager.SetPlayerClearFLG(1, low: true, 1 << 2);
        // Stage 3 is open to the owner and follows from the guest's clear flag, so it is listed.
        // Stages 2, 25 and 26 are each open to one of the two only and are left out.
        Assert.Equal([23, 24, 3], RoomManager.GetStageID_List());
        // Bits 23 and 26 make 0x04800000 and the clear bit 2 makes 4. The word set with low: true
        // is printed before the other one.
        Assert.Equal("P1 [ (2) 0x04800000 / 0x00000000 _ 0x00000004 / 0x00000000 ] ", RoomManager.GetTestInfo_PINFO(1));

        RoomManager.LastRoom.properties!["reserve_users"] = RoomJson.WriteIds([Me]);
        // Bit 25 is set for seat 0 only, yet seat 1 passes once its user is reserved in the last
        // room.
        Assert.Equal((true, false), (RoomManager.CheckPlayerDungion(1, 25), RoomManager.CheckPlayerDungion(1, 31)));
        RoomManager.SetPlayerReachableFLG(1, low: false, 1 << RoomManager.XTAL_SP_FLG_BIT);
        Assert.Equal((true, false), (RoomManager.CheckPlayerDungion(1, 31), RoomManager.CheckPlayerDungion(1, 36)));

        // Without an owner the list shrinks to 23, although the guest's own flags still stand.
        party.SetPartyInfo(0, null);
        Assert.Equal([23], RoomManager.GetStageID_List());
    }
}
