using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using static Velmor.Scenarios.Rooms.RoomRequests;

namespace Velmor.Scenarios.Rooms;

public class MembershipTests
{
    [Fact]
    public void Seats_and_host_agree_on_all_clients_until_the_room_is_closed()
    {
        using var party = new Party(3).InRoom();
        Assert.InRange(party.RoomNumber, 100_000, 999_999);
        Assert.Equal([0x80000101, 0x102, 0x103], Enumerable.Range(0, 3).Select(i => (uint)party[i].Ask(RoomManager.GetRoomFlag)));
        Assert.Equal(ErrorCode.GameDeletePermissionDenied, party.Await(party[1].Begin((c, ok, no) => c.CloseRoom(ok, no, null, true))));

        // Only who has been told of the owner's world can carry it on.
        party[1].Do(_ => OrvelEngine.Instance!.RequestOrvelParmanent(withGimmik: true));
        party.Until(() => party[1].Ask(StageManager.CheckWorldInfoGetFLG));
        List<int> newHosts = [];
        party[2].Do(_ => RoomManager.OnChangeHost += host => newHosts.Add(host.partyId));
        Assert.Equal(ErrorCode.None, party.Await(party[0].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null))));
        party.Until(
            () => newHosts.Count > 0 && party[2].Read(room => room.HostId) == 1 && party.Services.Mishaps.Count("/room/leave") == 1);
        Assert.Equal([1], newHosts);
        Assert.Equal((0x203, true), party[2].Ask(() => (RoomManager.GetRoomFlag(), RoomManager.IsReservationTime(0))));
        Assert.NotEqual(0, party[2].Read(room => room.CurrentMember!.members[0]!.end_time));

        Assert.Equal(ErrorCode.None, party.Await(party[1].Begin((c, ok, no) => c.CloseRoom(ok, no, null, shouldDisconnect: true))));
        party[2].Play($"until room=null {Party.Patience}");
        party.Until(() => party.Services.Mishaps.Count("/room/close") == 1);
        Assert.Null(party.Find(0, party.RoomNumber));
    }

    [Fact]
    public void A_room_is_made_once_and_only_if_the_web_service_agrees()
    {
        using var party = new Party(1);
        party.Services.Mishaps.Plan("/room/create", new() { Refusal = "1705" });
        var refused = party[0].Begin(Create());
        Assert.Equal([ErrorCode.GameCreateRequesting], party[0].Begin(Create()));
        Assert.Equal(ErrorCode.MatchingPenaltyForCreateError, party.Await(refused));
        party.Until(() => party[0].Ask(() => RoomManager.Instance is null));

        Assert.Equal(ErrorCode.None, party.Await(party[0].Begin(Create(stage: 32))));
        Assert.Equal([ErrorCode.GameCreateAlready], party[0].Begin(Create()));
        var number = party[0].Read(room => room.SearchId);
        party.Until(() => party.Find(0, number) is not null);
        IReadOnlyList<Net.Client.Rooms.RoomInfo>? all = null;
        party[0].Do(_ => QuorlNetwork.instance.SearchRoom(10, 0, found => all = found.roomInfoCollection, null));
        party.Until(() => all is not null);

        var stored = Assert.Single(all!);
        Assert.Equal(
            ("last_5", 325, 32, number, 1, 4), (stored.stringKey, stored.key3, stored.key4, stored.key5, stored.key6, stored.key8));
        Assert.Equal(
            "room_owner String, reserve_time Int32, start_boss_battle_time Single, start_battle_time Single, open_room_time Int64, "
            + "reserve_users String, block_list String, platform_mask Int32, closed_platform Int32, current_member String, room_id Int64, "
            + "comment_id Int32, stage_index Int32, room_log String, easy_create Int32, room_mana Int32, edition String",
            string.Join(", ", party[0].Ask(() => new MatchingManager { StageId = 32 }.CreateRoomInfo().properties!)
                .Select(entry => $"{entry.Key} {entry.Value!.GetType().Name}")));
        Assert.Equal(party[0].Read(room => room.RoomId), party[0].Ask(() => RoomManager.GetParser(stored).RoomLogs!.id));
    }
}

public class AdmissionTests
{
    [Fact]
    public void Only_the_word_of_the_host_admits_and_a_failed_join_holds_no_seat()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River, Capacity = 3 });
        party.Join(1);
        var room = party.Find(2, party.RoomNumber)!;

        party.Freeze(0);
        var unheard = party[2].Begin(Join(room));
        party.Until(() => party[1].Ask(() => QuorlNetwork.instance.roomMembers.Count) == 3);
        var forged = new MatchingApproved { user_id = party[2].UserId() };
        party[1].Do(_ => QuorlNetwork.instance.SendRoomDirectRelay(QuorlNetwork.instance.sortedRoomMembers[2].uid!, forged, null, null));
        Assert.Equal(ErrorCode.GameJoinUnmatch, party.Await(unheard));
        Assert.Null(party[2].Ask(() => QuorlNetwork.instance.room));
        party.Freeze(0, isFrozen: false);
        party.Until(() => party[0].Read(read => read.CurrentMember!.members[2]!.end_time) != 0);

        party.Services.Mishaps.Plan("/room/join", new() { Refusal = "1704" });
        Assert.Equal(ErrorCode.WebRoomUnderPenalty, party.Await(party[2].Begin(Join(room))));

        // Once he is admitted, a slow web service costs him only time.
        party.Services.Mishaps.Plan("/room/join", new() { Delay = TimeSpan.FromSeconds(1) });
        var slow = party[2].Begin(Join(room));
        party.UntilAsked(2, "/room/join", times: 3);
        // These frames don't wait for the answer.
        for (var frame = 0; frame < 6 * Clock.FrameRate; frame++) party[2].Client.StepFrame(draw: false);
        Assert.Equal(ErrorCode.None, party.Await(slow));
    }

    [Fact]
    public void The_seat_of_a_newcomer_who_goes_after_the_host_is_free_again()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River });
        party.Join(1);
        party[1].Do(_ => OrvelEngine.Instance!.RequestOrvelParmanent(withGimmik: true));
        party.Until(() => party[1].Ask(StageManager.CheckWorldInfoGetFLG));
        party.Await(party[2].Begin(Join(party.Find(2, party.RoomNumber)!)));
        foreach (var player in (int[])[0, 2]) party.Await(party[player].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null)));
        party.Until(() => party[1].Read(room => room.CurrentMember!.members[2]!.end_time) != 0);
    }

    [Fact]
    public void A_newcomer_is_turned_out_after_the_boss_is_met_but_waits_for_a_room_that_only_loads()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        var room = party.Find(1, party.RoomNumber)!;

        party[0].Do(_ => RoomManager.StartBossBattleTime = 125.5f);
        party[0].Do(_ => RoomManager.StartBossBattleTime = 130);
        Assert.Equal(125.5f, party[0].Ask(() => RoomManager.StartBossBattleTime));
        Assert.Equal(ErrorCode.MatchingNotFoundError, party.Await(party[1].Begin(Join(room))));

        party[0].Do(_ =>
        {
            RoomManager.StartBossBattleTime = 0;
            SystemProxy.SetRoomLock(2);
        });
        party.Until(() => !party.Find(1, party.RoomNumber)!.QuorlRoom!.isJoinable);
        var refusals = 0;
        party[1].Do(_ => NetworkManager.Errors!.OnError = (code, _) => refusals += code == ErrorCode.GameJoinTryLater ? 1 : 0);
        var tired = party[1].Begin(Join(room));
        for (var heard = 1; heard <= 30; heard++)
        {
            party.Until(() => refusals >= heard);
            party.Skip(0.9f);
        }
        Assert.Equal((ErrorCode.GameJoinUnmatch, 31), (party.Await(tired), refusals));

        refusals = 0;
        var patient = party[1].Begin(Join(room));
        party.Until(() => refusals == 2);
        party[0].Do(_ => SystemProxy.SetRoomLock(3));
        Assert.Equal(ErrorCode.None, party.Await(patient));
    }

    [Fact]
    public void A_profile_that_would_fill_the_room_is_refused()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        var room = party.Find(1, party.RoomNumber)!.QuorlRoom;
        var profile = JsonRecords.Write(new UserProperty { user_id = 7, black_list = [.. Enumerable.Range(1000, 9000)] });
        Assert.Equal(ErrorCode.MatchingNotFoundError, party.Await(party[1].Begin((connection, success, failure) =>
        {
            connection.RegisterRoomInfo(room, new() { properties = new() { ["user_info"] = profile } });
            return connection.JoinRoom(success, failure, null);
        })));
    }

    [Fact]
    public void The_host_keeps_the_seat_of_an_invited_friend_for_five_minutes()
    {
        using var party = new Party(2);
        party[0].Play($"follow {party[1].UserId()}");
        party[1].Play($"follow {party[0].UserId()}");
        var friends = party[0].Ask(() => NetworkManager.Sequencer!.ExecuteRoomMatch());
        party.Until(() => friends.IsMatched);
        var settings = new MatchingManager { StageId = Party.River, JoinType = RoomManager.JoinType.FriendOnly, Capacity = 2 };
        settings.AddReserveUser(7);
        party.Host(0, settings);
        var room = party.Find(1, party.RoomNumber)!;

        Assert.Equal(ErrorCode.MatchingNotFoundError, JoinAfter(seconds: 200));
        Assert.Equal(ErrorCode.None, JoinAfter(seconds: 300));

        ErrorCode JoinAfter(int seconds)
        {
            // By the clients' own clocks, which fall behind the day's on a slow machine.
            var opened = Math.Min(party[0].Ask(() => UnixTime.Now), party[1].Ask(() => UnixTime.Now)) - seconds;
            party[0].Do(_ =>
            {
                QuorlNetwork.instance.room!.properties!["open_room_time"] = opened;
                RoomManager.Status = RoomManager.Status;
            });
            // Who was refused counts as a member until the host has heard that he is gone.
            party.Until(() => party[0].Ask(() => QuorlNetwork.instance.room!.memberCount == 1));
            party.Until(() => party.Find(1, party.RoomNumber)! is var seen && party[1].Ask(() => seen.OpenRoomTime == opened));
            return party.Await(party[1].Begin(Join(room)));
        }
    }
}
