using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.Session.RoomInfoAdapter;

namespace Velmor.Scenarios.Rooms;

public class FindingTests
{
    [Fact]
    public void Invitations_are_noticed_and_listed_first_and_a_malformed_room_is_passed_over()
    {
        using var party = new Party(4);
        var (seeker, friend, stranger, forger) = (party[0], party[1], party[2], party[3]);
        seeker.Play($"follow {friend.UserId()}");
        friend.Play($"follow {seeker.UserId()}");
        Assert.False(IsInvited());

        party.Await(forger.Begin(RoomRequests.Create()));
        forger.Do(_ => RoomManager.SetRoomParameter(RoomManager.RoomFields.CurrentMember, "{\"members\":7", force: true));
        party.Await(stranger.Begin(RoomRequests.Create()));
        var forFriends = new MatchingManager { StageId = Party.River, JoinType = RoomManager.JoinType.FriendOnly };
        forFriends.SetReserveUsers([seeker.UserId()]);
        party.Host(1, forFriends);
        // He stands on the map and does nothing.
        party.Until(() => seeker.Ask(() => UIController.worldMapMenuController!.NoticeInviteFlag));
        Assert.True(IsInvited());

        var list = seeker.Ask(() => NetworkManager.Sequencer!.ExecuteRoomMatch());
        party.Until(() => list.IsMatched);
        Assert.Equal(
            [("Birch", Atribute.Invite), ("Cedar", Atribute.Other)], list.RoomList!.Select(room => (room.PlayerName, room.RoomType)));

        seeker.Play($"follow {stranger.UserId()}");
        list = seeker.Ask(() => NetworkManager.Sequencer!.ExecuteRoomMatch());
        party.Until(() => list.IsMatched);
        Assert.Equal([Atribute.Invite, Atribute.Follow], list.RoomList!.Select(room => room.RoomType));

        var invitations = seeker.Ask(() => NetworkManager.Sequencer!.ExecuteFriendMatch());
        party.Until(() => invitations.IsMatched);
        seeker.Do(_ => invitations.JoinRoom(Assert.Single(invitations.RoomList!)));
        party.Until(() => invitations.IsJoined || invitations.IsJoinFailed);
        Assert.Equal((ErrorCode.None, party.RoomNumber), (invitations.LastErrorCode, seeker.Read(room => room.SearchId)));

        bool IsInvited()
        {
            List<bool> answers = [];
            seeker.Do(_ => NetworkManager.Sequencer!.CheckInvitedMessage().OnResponse = answers.Add);
            party.Until(() => answers.Count > 0);
            return Assert.Single(answers);
        }
    }
}

public class NewFriendTests
{
    [Fact]
    public void A_room_for_friends_takes_who_has_become_one_since_it_was_made()
    {
        using var party = new Party(2);
        var (host, guest) = (party[0], party[1]);
        party.Host(0, new() { StageId = Party.River, JoinType = RoomManager.JoinType.FriendOnly });
        Assert.Equal(ErrorCode.MatchingNotFoundError, Join());

        host.Play($"follow {guest.UserId()}");
        guest.Play($"follow {host.UserId()}");
        Assert.Equal(ErrorCode.None, Join());

        ErrorCode Join() => party.Await(guest.Begin(RoomRequests.Join(party.Find(1, party.RoomNumber)!)));
    }
}

public class EditionTests
{
    [Fact]
    public void A_room_in_which_another_game_is_played_takes_nobody_and_says_whose_game_has_to_change()
    {
        using var party = new Party(2);
        var (host, guest) = (party[0], party[1]);
        party.Host(0, new() { StageId = Party.River });
        host.Do(_ => RoomManager.GameStartMode = RoomManager.JoinMode.Manual);
        var own = host.Ask(() => GameEdition.Own);
        (string? Edition, MultiMatchingText Reason)[] others =
        [
            ($"99.0.0+{own.World}", MultiMatchingText.SelRoom_NewerGame), ($"1.1.0+{own.World}", MultiMatchingText.SelRoom_OlderGame),
            (null, MultiMatchingText.SelRoom_OlderGame), ($"{own.Version}+0", MultiMatchingText.SelRoom_OtherGame),
        ];
        foreach (var (edition, reason) in others)
        {
            var room = Publish(edition);
            Assert.Equal(ErrorCode.MatchingNotFoundError, party.Await(guest.Begin(RoomRequests.Join(room))));
            Assert.Equal(reason, guest.Ask(() => RoomRefusals.TextOf(room)));
            Assert.Equal((MultiMatchingText.SelRoom_AlreadyIn, reason), (InCopyOfHost(room), host.Ask(() => RoomRefusals.TextOf(room))));
        }
        var match = guest.Ask(() => NetworkManager.Sequencer!.ExecuteQuickMatch(new()));
        party.Until(() => match.Barred is not null);
        Publish(own.ToString());
        party.Until(() => match.IsSuccess);

        MultiMatchingText InCopyOfHost(RoomInfoAdapter room)
        {
            var id = host.UserId();
            return guest.Ask(() =>
            {
                var user = NetworkManager.Database!.User.MyData;
                var guests = user.user_id;
                user.user_id = id;
                var text = RoomRefusals.TextOf(room);
                user.user_id = guests;
                return text;
            });
        }

        RoomInfoAdapter Publish(string? edition)
        {
            host.Do(_ =>
            {
                QuorlNetwork.instance.room!.properties!["edition"] = edition;
                RoomManager.Status = RoomManager.Status;
            });
            RoomInfoAdapter? room = null;
            party.Until(() => (room = party.Find(1, party.RoomNumber))?.QuorlRoom!.properties!["edition"] as string == edition);
            return room!;
        }
    }
}

public class QuickMatchTests
{
    [Fact]
    public void A_quick_match_widens_its_search_to_a_started_room_and_stops_at_a_penalty()
    {
        using var party = new Party(2);
        party[0].Do(_ => NetworkManager.Database!.User.MyData.moral_rate += 25);
        party.Host(0, new() { StageId = Party.River });
        party[0].Do(_ => RoomManager.GameStartMode = RoomManager.JoinMode.Auto);
        party.Until(() => party.Find(1, party.RoomNumber) is { } room && !party[1].Ask(() => room.IsStarted));
        var tooEarly = Match();
        party.Step(30);
        party.Skip(8);
        Assert.Equal((int)ErrorCode.MatchingNotFoundError, End(tooEarly));

        party[0].Do(_ => RoomManager.GameStartMode = RoomManager.JoinMode.Manual);
        party.Services.Mishaps.Plan("/room/join", new() { Refusal = "1704" });
        Assert.Equal((int)ErrorCode.MatchingPenaltyError, End(Match()));

        var match = Match();
        End(match);
        Assert.True(match.IsSuccess);
        Assert.Equal(2, party[1].Ask(() => QuorlNetwork.instance.room!.memberCount));

        IJoinRandomRoomSequencer Match() => party[1].Ask(() => NetworkManager.Sequencer!.ExecuteQuickMatch(new()));

        int End(IJoinRandomRoomSequencer running)
        {
            party.Until(() => running.IsSuccess || running.IsFailed);
            return running.LastErrorCode;
        }
    }

    [Fact]
    public void A_quick_match_that_is_turned_out_tries_the_next_room()
    {
        using var party = new Party(3);
        foreach (var host in new[] { 0, 1 })
        {
            party.Host(host, new() { StageId = Party.River });
            party[host].Do(_ => RoomManager.GameStartMode = RoomManager.JoinMode.Manual);
            party.Until(() => party.Find(2, party.RoomNumber) is { } room && party[2].Ask(() => room.IsStarted));
        }
        party.Services.Mishaps.Plan("/room/join", new() { Status = 500 });
        var match = party[2].Ask(() => NetworkManager.Sequencer!.ExecuteQuickMatch(new()));
        party.Until(() => match.IsSuccess || match.IsFailed);

        Assert.True(match.IsSuccess);
        var seeker = long.Parse(party[2].UserId());
        Assert.All([party[0], party[1]], host => Assert.True(host.Read(room => room.RoomLogs!.HasUserId(seeker))));
    }
}
