using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Debug;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Web;
using Velmor.Net.Messages;
using Velmor.Orvel.Entries;

namespace Velmor.Scenarios.Rooms;

public class RecoveryTests
{
    const int Patience = Party.Patience;

    static int? ScoreOfGuest => ScoreOf(1);

    internal static string NewsOf(GameRun game)
    {
        var notice = game.Find<PartyNews>().Owner.Find("Notice")!;
        return notice.Get<HudPanel>()!.Displayed ? notice.Find("Text")!.Get<Label>()!.Text : "";
    }

    static int? ScoreOf(int seat) => ScoreSynchronizer.Instance?.GetScore(seat)?.GetTotalBonus2();

    static (int?, int?) Scores() => (ScoreOf(0), ScoreOf(1));

    static void NewsMakeRoomForHint(GameRun game)
    {
        const int HintOfThreeLines = 3114;
        game.Do(_ => Run.Current.Get<Border.Seat>().Core!.Talk.Hint(HintOfThreeLines));
        game.Play("until message~alarm 20\nwait 20");
        var hint = game.Ask(() => MessageFactory.Instance!.Newest!.Get<UiRect>()!);
        var news = game.Find<PartyNews>().Owner.Find("Notice")!.Get<UiRect>()!;
        Assert.NotEqual("", NewsOf(game));
        Assert.True(news.Transform.TransformPoint(new(news.Area.Max, 0)).Y < hint.Transform.TransformPoint(new(hint.Area.Min, 0)).Y);
    }

    [Fact]
    public void A_guest_who_is_cut_off_returns_to_his_seat_or_to_the_world_map()
    {
        using var party = new Party(2).InRoom();
        var guest = party[1];
        party.Until(() => party[0].Ask(() => ScoreOfGuest) == 0 && guest.Ask(() => ScoreOfGuest) == 0);
        party[0].Play($"until hud~Portrait1 {Patience}");
        foreach (var game in (GameRun[])[party[0], guest])
            game.Do(_ => ScoreSynchronizer.Instance!.UpdateScore(slot: 1, (int)BcalcType.BCALC_KILL_MONSTER, up: 0, down: 0));
        guest.Play($"cut\nuntil scene=stg999map000 {Patience}");
        party.Until(() => NewsOf(party[0]).Contains(" has lost the connection"));
        party[0].Play("expect hud~Portrait1");
        NewsMakeRoomForHint(party[0]);
        guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        // Nobody lets him in at first, as when the host's link has died too, or his own still counts as standing.
        party.Freeze(0);
        party.Skip(seconds: 12);
        guest.Play("expect screens~ConnectingHeader");
        party.Freeze(0, isFrozen: false);
        guest.Play($"until room.seat=1 {Patience}\nuntil loading=false {Patience}\nexpect script=river_0");
        party[0].Play($"until room.members=2 {Patience}");
        party.Until(() => NewsOf(party[0]).Contains(" is back"));
        party.Until(() => party[0].Ask(() => ScoreOfGuest) == 1 && guest.Ask(() => ScoreOfGuest) == 1);
        Assert.Equal((1, 0), (party.Services.Mishaps.Count("/room/join"), party.Services.Mishaps.Count("/room/leave")));

        guest.Play($"cut\nuntil scene=stg999map000 {Patience}\nuntil loading=false {Patience}");
        guest.Do(_ => OrvelEngine.Instance!.ChangeScript("village_0", 0, 0));
        guest.Play($"until script=village_0 30\nuntil script=qarn_8 {Patience}\nuntil loading=false {Patience}");
        // The web service misses that he has left, and would show him playing for good.
        party.Services.Mishaps.Plan("/room/leave", new() { Status = 500 });
        guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.No);
        guest.Play($"until script=world {Patience}\nuntil loading=false {Patience}\nwait 30\nexpect script=world");
        party.Until(() => party.Services.Mishaps.Count("/room/leave") == 2);
        party.Until(() => NewsOf(party[0]).Contains(" has left"));
    }

    [Fact]
    public void Who_wants_to_return_when_the_others_have_their_result_is_sent_home_with_a_word()
    {
        using var party = new Party(2).InRoom();
        party[0].Play($"until hud~Portrait1 {Patience}");
        party[1].Play($"cut\nuntil scene=stg999map000 {Patience}");
        party.Until(() => NewsOf(party[0]).Contains(" has lost the connection"));
        party[0].Do(_ => GameProxy.SendSyncResults());
        party[1].Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        party[1].Play($"until screens~ConnectingHeader 30\nuntil screens!~ConnectingHeader {Patience}");
        party[1].Answer(SystemText.Room_Lost, MenuText.Close);
        party[1].Play($"until script=world {Patience}");
    }

    [Fact]
    public void Silence_of_the_others_ends_a_membership_only_if_the_web_service_is_silent_too()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        Assert.True(party[1].Ask(() => NetworkManager.GameConnection!.Monitoring));
        var mishaps = party.Services.Mishaps;
        var before = mishaps.Count("/auth/heartbeat");
        party.Freeze(0);
        // Whenever the last heartbeat came: a room that is silent for 18 seconds must count as lost first, with the way back.
        var monitor = party[1].Find<InGameConnection>();
        for (var last = 0; last < 2; last++)
        {
            party[1].Do(_ => monitor.ReceiveHeartbeat());
            party.Skip(seconds: 24);
            Assert.Equal(before, mishaps.Count("/auth/heartbeat"));
        }
        party.Skip(seconds: 3);
        Assert.Equal(before + 1, mishaps.Count("/auth/heartbeat"));
        party[1].Play("expect room.seat=1");

        mishaps.Plan("/auth/heartbeat", new() { Status = 500 });
        party.Skip(seconds: 27);
        party[1].Play($"until scene=stg999map000 {Patience}");
        party[1].Answer(SystemText.Room_Lost, MenuText.Close);
        party[1].Play($"until script=world {Patience}");
    }

    [Fact]
    public void Who_is_not_heard_by_the_others_but_hears_them_is_offered_the_way_back()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        var guest = party[1];
        party.Services.Realtime.HoldBack(guest.Ask(() => QuorlNetwork.instance.roomSession.uid!), hold: true);
        party.Until(() => guest.Ask(() =>
        {
            // The way down still stands.
            var session = QuorlNetwork.instance.roomSession;
            if (session.messageChannel is { IsOpen: true } channel) ((IMessageChannelListener)session).OnMessage(channel, "", byteSize: 0);
            return !session.IsConnected;
        }));
        guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        guest.Play($"until room.seat=1 {Patience}\nuntil loading=false {Patience}\nexpect script=river_0");
    }

    [Fact]
    public void A_guest_who_is_cut_off_while_the_stage_loads_is_not_left_waiting()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        Assert.Equal(ErrorCode.None, party.Await(party[1].Begin(RoomRequests.Join(party.Find(1, party.RoomNumber)!))));
        party.Freeze(0);
        party[1].Do(world => world.Routines.Start(QuickRoom.EnterStage()));
        party[1].Play($"wait 60\nexpect loading=true\ncut\nuntil focus=DialogBoxController {Patience}");
        party[1].Answer(SystemText.Room_Lost, MenuText.Close);
        party[1].Play($"until script=world {Patience}\nuntil loading=false {Patience}");
    }

    [Fact]
    public void A_host_whose_machine_has_slept_returns_as_a_guest_with_his_points()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        party.Until(() => party[1].Ask(Scores) == (0, 0));
        for (var seat = 0; seat < 2; seat++)
            party[seat].Do(_ => ScoreSynchronizer.Instance!.UpdateScore(seat, (int)BcalcType.BCALC_KILL_MONSTER, up: 0, down: 0));
        party.Until(() => party[1].Ask(Scores) == (1, 1));
        party[0].Do(world =>
        {
            world.ReportSuspended(true);
            world.ReportSuspended(false);
        });
        party[0].Play($"until scene=stg999map000 {Patience}");
        party[0].Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        party[0].Play($"until room.members=2 {Patience}\nuntil loading=false {Patience}\nuntil party=2 {Patience}\nexpect room.host=false");
        party[1].Play($"expect room.host=true\nuntil hud~Portrait1 {Patience}");
        party.Until(() => party[0].Ask(Scores) == (1, 1) && party[1].Ask(Scores) == (1, 1));
    }
}

public class ForcedLeaveTests
{
    [Fact]
    public void Who_is_turned_out_of_a_running_stage_comes_home()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        var guest = party[1].Ask(() => QuorlNetwork.instance.roomSession.uid!);
        party[0].Do(_ => QuorlNetwork.instance.KickRoomMember(guest, null, null));
        party[1].Play($"until room=null {Party.Patience}\nuntil script=world {Party.Patience}\nuntil loading=false {Party.Patience}");
        party[0].Play("until room.members=1 60\nexpect script=river_0");
    }

    [Fact]
    public void Who_walks_out_on_a_friend_three_times_is_refused_a_room()
    {
        using var party = new Party(2);
        for (var stage = 0; stage < 3; stage++)
        {
            party.InRoom().SetOut(2);
            for (var player = 0; player < 2; player++)
            {
                party[player].InCore(core => core.Stage.WalkOut("world"));
                party[player].Play($"until script=world {Party.Patience}\nuntil world.step=WAIT {Party.Patience}");
            }
        }
        Assert.Equal(ErrorCode.MatchingPenaltyForCreateError, party.Await(party[0].Begin(RoomRequests.Create())));
    }

    [Fact]
    public void Who_joins_a_stage_that_has_set_out_is_watched_too()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        party.SetOut(1);
        party.Join(1);
        party.Until(() => party[1].Ask(() => RoomManager.MyPartyInfo is { isInGame: true }));
        party[1].Do(_ =>
        {
            StageManager.SetPlayerDead(1, true);
            GameConnectionManager.Limits.timeWithoutInput = 1;
        });
        // The fallen can only wait.
        party[1].Play("wait 90\nexpect room.seat=1");
        party[1].Do(_ => StageManager.SetPlayerDead(1, false));

        // A menu can be used by mouse alone.
        party[1].Play("press Y\nuntil screens~InGameMenu 60");
        for (var click = 0; click < 6; click++) party[1].Play("click 640 700\nwait 20");
        party[1].Play("expect room.seat=1\nuntil room=null 300");
    }

    [Fact]
    public void Who_quits_goes_straight_to_the_world_map_and_who_idles_is_told()
    {
        using var party = new Party(3).InRoom();
        party[0].Play($"until hud~Portrait2 {Party.Patience}\nwait 5");
        Assert.Equal((true, false), party[1].Ask(() => (Quit(), Quit())));
        party.Until(() => RecoveryTests.NewsOf(party[0]).Contains(" has left"));
        party[0].Play("expect hud!~Portrait1");
        party[1].Play($"until script=world {Party.Patience}\nexpect focus!=DialogBoxController");
        Assert.False(party[1].Ask(() => QuorlNetwork.instance.roomSession.IsConnected));

        party[0].Play("hold Up 2");
        party[0].Do(_ => GameConnectionManager.Limits.timeWithoutInput = 1);
        party[0].Play("hold Up 45\nexpect room.seat=0\nuntil room=null 45");
        party[0].Play($"until scene=stg999map000 {Party.Patience}");
        // The last presses of a fight don't close it unread.
        party[0].Play("until focus=DialogBoxController 90\nwait 15\npress A\nwait 5\npress A");
        party[0].Answer(SystemText.Room_Idle, MenuText.Close);
        party[0].Play($"until script=world {Party.Patience}\nuntil loading=false {Party.Patience}");

        // Who waits alone for a friend keeps his room.
        party[2].Do(_ => GameConnectionManager.Limits.timeWithoutInput = 1);
        party[2].Play("wait 90\nexpect room.seat=2");

        // Nothing of the last room is held against the next.
        party[0].Do(_ => GameConnectionManager.Limits.timeWithoutInput = 240);
        party.Host(0, new() { StageId = Party.River });
        party[0].Play("wait 10\nexpect room.seat=0");

        static bool Quit() => NetworkManager.GameConnection!.ForcedLeaveRoom(false, isFastReturnToWorld: true, shouldChangeScript: true);
    }
}
