/*
 * Checks what a guest gets when he joins late, or when messages between him and the host are lost
 * or delayed. The tests bring about the bad timing themselves: they take away a seat number or
 * freeze one game while the other goes on. They then let things run again and wait for both sides
 * to agree. Create and Join come from RoomRequests and run as requests that can be left pending.
 */
using Velmor.Game.Debug;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using static Velmor.Scenarios.Rooms.RoomRequests;

namespace Velmor.Scenarios.Rooms;

public class LateGuestTests
{
    const int Flats = 15, Gate = 24, Comet = 31;

    [Fact]
    public void A_member_whose_answer_was_lost_is_asked_again_in_a_running_stage()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);

        // Without his seat he can't say whose character it is that he sends.
        party[1].Do(_ => RoomManager.Instance!.SetMyPartyId(-1));
        // The reset comes first, as a character already known from the start would make the check
        // below meaningless.
        party[0].Do(_ =>
        {
            StageManager.ResetSyncCaravanWork(1, force: true);
            StageManager.RequestSyncCaravanWork(1, force: true);
        });
        // Twenty steps are enough for the request to arrive and go unanswered.
        party.Step(20);
        Assert.False(party[0].Ask(() => StageManager.IsSyncCaravanWork(1)));
        party[1].Do(_ => RoomManager.Instance!.SetMyPartyId(1));
        // The test sends no second request, so the host can only get the character within these
        // 200 steps by asking again himself.
        party.Until(() => party[0].Ask(() => StageManager.IsSyncCaravanWork(1)), 200);
    }

    [Theory]
    [InlineData(Party.River, 11)]
    [InlineData(Gate, 10)]
    [InlineData(Flats, 10)]
    [InlineData(Comet, 10)]
    public void Who_comes_late_leaves_open_what_the_others_have_opened(int stage, int barrier)
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = stage });
        party[0].Play($"until hud~StandBy {Party.Patience}");
        // Throws both switches in the host's core as if somebody else had done it, before the
        // second player is in the room.
        party[0].InCore(core =>
        {
            for (var gimmick = 1; gimmick <= 2; gimmick++) core.Progress.Switch(gimmick, on: true, isOwn: false);
        });
        // Presses A on each try, because the barrier opens only once the stage has begun.
        party.Until(() =>
        {
            party[0].Play("press A");
            return !IsShut(0);
        });

        party.Join(1);
        party.Until(() => party[1].InCore(core => core.Stage.IsFree));
        // Sixty further steps give a late message the chance to shut the barrier again in either
        // game.
        party.Step(60);
        Assert.False(IsShut(0) || IsShut(1));

        bool IsShut(int player) => party[player].InCore(core => core.Scenery.IsShut(barrier));
    }

    [Fact]
    public void What_a_guest_finds_before_the_host_has_heard_his_score_counts_once()
    {
        using var party = new Party(2);
        party.Host(0, new() { StageId = Party.River });
        Assert.Equal(ErrorCode.None, party.Await(party[1].Begin(Join(party.Find(1, party.RoomNumber)!))));
        party[1].Do(world => world.Routines.Start(QuickRoom.EnterStage()));
        // The order matters: the guest has his score object while the host hasn't been seen to
        // have it. Freezing the guest then holds back his news until the host is ready and the
        // bonus is noted.
        party.Until(() => party[1].Ask(() => Score() is not null));
        party.Freeze(1);
        party.Until(() => party[0].Ask(() => Score() is not null));
        party[1].Do(_ => Score()!.NotificationUpdateScore(BcalcType.BCALC_GET_ITEM, 0, 0));
        party.Freeze(1, isFrozen: false);
        party.Until(() => party[0].Ask(() => Score()!.GetTotalBonus2()) > 0);
        // The first count above zero isn't enough, as a second copy of the same bonus could
        // follow; these steps would let it in.
        party.Step(30);
        Assert.Equal(1, party[0].Ask(() => Score()!.GetTotalBonus2()));

        // Seat 1 is the guest. The result is null until the synchronizer exists, which the waits
        // above rely on.
        static BonusSynchronizer? Score() => ScoreSynchronizer.Instance?.GetScore(1);
    }

    [Fact]
    public void A_guest_joins_before_the_host_has_loaded_and_both_begin_together()
    {
        using var party = new Party(2);
        var created = party[0].Begin(Create());
        // The web service has been asked to create the room, but the frozen host doesn't get to
        // read the answer. The room can thus be found while its host is still behind.
        party.UntilAsked(0, "/room/create");
        party.Freeze(0);
        var list = party[1].Ask(() => NetworkManager.Sequencer!.ExecuteRoomMatch());
        party.Until(() => list.IsMatched);

        // The host has yet to hear of the room's number, by which a guest tells the web service where he is.
        var room = Assert.Single(list.RoomList!);
        Assert.Equal(0, room.RoomId);
        // Begun without waiting, because the host can't let anybody in while frozen. Awaiting it
        // here would never end.
        var joined = party[1].Begin(Join(room));
        party.Step(30);
        party.Freeze(0, isFrozen: false);
        Assert.Equal(ErrorCode.None, party.Await(created));
        Assert.Equal(ErrorCode.None, party.Await(joined));
        Assert.Equal(party[0].Read(read => read.SearchId), party[1].Read(read => read.SearchId));
        // The guest enters first, so he can't lean on a host who is already in the stage.
        foreach (var player in (int[])[1, 0]) party[player].Do(world => world.Routines.Start(QuickRoom.EnterStage()));
        party.SetOut(2);
    }
}
