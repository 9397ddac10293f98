using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Scenarios.Rooms;

public class NextStageTests
{
    const int Goblins = 24;

    [Fact]
    public void The_party_plays_on_in_the_same_room_until_its_owner_leaves()
    {
        using var party = new Party(3).InRoom();
        party[2].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null));
        party[0].Play($"until room.members=2 {Party.Patience}");
        party[0].Do(_ => RoomManager.Lock = StageManager.RoomLockFlags.OrvelLock | StageManager.RoomLockFlags.Closing);
        GameRun[] two = [party[0], party[1]];
        foreach (var game in two)
            game.Do(_ =>
            {
                Assert.True(RoomManager.InitContinueMode());
                RoomManager.SetChangeStageID(Goblins, 0);
                RoomManager.Resume();
            });
        foreach (var game in two) game.Play($"wait 2\nuntil loading=false {Party.Patience}\nexpect script=gob_0\nexpect room.members=2");

        Assert.Equal((Goblins, 240, "gob_0"), party[1].Read(room => (room.StageId, room.ScriptId, room.ScriptName)));
        Assert.Equal(0, party[1].Read(room => room.LockFlag & ~(int)StageManager.RoomLockFlags.ScriptLoad));
        Assert.Equal(
            two.Select(game => long.Parse(game.UserId())), party[1].Read(room => room.RoomLogs!.users.Select(stay => stay.user_id)));
        Assert.Equal((true, -1), party[1].Ask(() => (RoomManager.IsContinueDungionChange(), RoomManager.GetChangeStageID())));

        List<int> heard = [];
        party[1].Do(_ =>
        {
            RoomManager.InitContinueMode();
            RoomManager.OnRoomDeleted += heard.Add;
        });
        party[0].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null));
        party.Until(() => heard.Count > 0 && party.Services.Mishaps.Count("/room/close") == 1);
        Assert.Equal((int)ErrorCode.None, heard[0]);
        Assert.Null(party.Find(2, party.RoomNumber));
    }

    [Fact]
    public void Stage_after_stage_leaves_no_shared_object_behind()
    {
        const int Stages = 3;
        using var party = new Party(2).InRoom();
        GameRun[] two = [party[0], party[1]];
        party[0].Play($"until party=2 {Party.Patience}\nwait 30");
        var shared = party[0].Client.State()["room"]!["objects"];
        for (var stage = 0; stage < Stages; stage++)
        {
            foreach (var game in two)
                game.Do(_ =>
                {
                    Assert.True(RoomManager.InitContinueMode());
                    RoomManager.SetChangeStageID(Party.River, 0);
                    RoomManager.Resume();
                });
            foreach (var game in two) game.Play($"wait 2\nuntil loading=false {Party.Patience}\nuntil party=2 {Party.Patience}");
            foreach (var game in two) game.Play($"until room.objects={shared} {Party.Patience}");
        }
    }

    [Theory]
    [InlineData(RoomManager.RoomStatus.Start)]
    [InlineData(RoomManager.RoomStatus.Ready)]
    public void Who_loads_for_longer_than_a_minute_between_two_zones_holds_nobody_up_and_hears_what_was_done(RoomManager.RoomStatus stuckAt)
    {
        const int LongestWait = 60 * Clock.FrameRate;
        using var party = new Party(2).InRoom(Goblins);
        party.SetOut(2);
        party[0].InCore(core => core.Remote.Passages.Order(
            core.Stage.Script!.Lines.Values.OfType<Way>().First(way => way.Name == "gob_1"), isDark: false));
        party.Until(() => party[1].Ask(() => Seats.At(1)!.status) == stuckAt);
        party.Freeze(1);
        party.Until(
            () => party[0].InCore(core => core.Stage is { Name: "gob_1", Zone: not null, IsInPassage: false }),
            LongestWait + Party.Patience);
        party[0].InCore(core => Sights.Living(core).ForEach(monster =>
        {
            while (monster.IsAlive) monster.Suffer(core.World.Party.Own, new Harm(Harm.Most));
        }));
        party.Until(() => party[0].InCore(core => core.Stage.IsCleared));
        party.Freeze(1, isFrozen: false);
        party.Until(() => party[1].InCore(core => core.Stage.IsCleared));
    }

    [Fact]
    public void Who_have_fallen_together_may_try_again_together_or_go_home()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        GameRun[] two = [party[0], party[1]];
        Fall();
        AgreeBeforeTheLast(party, stands: 0, last: () => party[1].Play("press A\nwait 60"));
        foreach (var game in two) game.Play($"until screens!~Continue {Party.Patience}\nuntil script=river_0 {Party.Patience}");
        foreach (var game in two) game.Play($"until loading=false {Party.Patience}\nuntil party=2 {Party.Patience}\nexpect player.hp>3");
        party.Step(30);
        Assert.All(two, game => Assert.DoesNotContain("waking stone", RecoveryTests.NewsOf(game)));

        party.SetOut(2);
        Fall();
        party.GoHome();
        foreach (var game in two) game.Play("until world.step=WAIT 900\nexpect room=null");
        Assert.Null(party.Find(1, party.RoomNumber));

        void Fall()
        {
            party.Fall();
            Assert.All(two, game => Assert.All([0, 1], seat => Assert.True(game.Ask(() => RoomManager.CheckPlayerDungion(seat, Goblins)))));
        }
    }

    [Fact]
    public void Who_have_agreed_to_go_on_do_so_when_the_last_one_leaves()
    {
        using var party = new Party(3).InRoom();
        party.SetOut(3);
        party.Fall();
        party[0].Play("press A");
        AgreeBeforeTheLast(party, stands: 1, last: () =>
        {
            party[2].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null));
            party[0].Play("wait 90");
        });
        foreach (var game in (GameRun[])[party[0], party[1]])
            game.Play($"until screens!~Continue {Party.Patience}\nuntil script=river_0 {Party.Patience}\nuntil party=2 {Party.Patience}");
    }

    [Fact]
    public void Who_have_agreed_to_go_on_read_that_the_room_has_gone_with_its_owner()
    {
        using var party = new Party(3).InRoom();
        party.SetOut(3);
        party.Fall();
        GameRun[] guests = [party[1], party[2]];
        foreach (var guest in guests) guest.Play("press A\nwait 30");
        party[0].Play("cut");
        foreach (var guest in guests) guest.Play($"until screens~Dialog {Party.Patience}");
        party.Step(90);
        foreach (var guest in guests) guest.Play($"expect screens~Dialog\npress A\nuntil script=world {Party.Patience}");
    }

    [Fact]
    public void After_the_last_stage_comes_the_one_before_it()
    {
        using var party = new Party(1).InRoom();
        party[0].Do(_ => RoomManager.StageId = 325);
        party.Until(() => party[0].Read(room => room.StageId) == 32);
        party[0].Do(_ => RoomManager.Resume());
        party[0].Play($"wait 2\nuntil loading=false {Party.Patience}\nexpect script=skyvo_0");
        party.Until(() => party[0].Read(room => room.ScriptId) == 310);
        Assert.Equal(32, party[0].Ask(RoomManager.GetPrvStageID));
    }

    /// <summary>Whose window stands still hears in one frame what the last one decides and that the others are on their way.</summary>
    static void AgreeBeforeTheLast(Party party, int stands, Action last)
    {
        party[stands].Play("press A\nwait 30");
        party.Freeze(stands);
        last();
        party.Freeze(stands, isFrozen: false);
    }
}
