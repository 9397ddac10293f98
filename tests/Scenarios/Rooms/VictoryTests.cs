using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Web;
using Velmor.Orvel;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Scenarios.Rooms;

public class VictoryTests
{
    const int RiverByNight = 41;

    static void MeetBoss(Party party, GameRun[] games)
    {
        party.Until(() => games.All(game => game.InCore(core => core.Remote.ReadyPoint.IsOn)));
        foreach (var game in games) game.Play("press A");
        foreach (var game in games) game.Play($"until awaits=A {Party.Patience}\npress A\npress A");
        foreach (var game in games) game.Play($"until hud~BossName {Party.Patience}");
    }

    static GameRun[] MeetBossWithSaves(Party party)
    {
        GameRun[] both = [party[0], party[1]];
        MeetBoss(party.WithSaves().InRoom(RiverByNight), both);
        return both;
    }

    static void FellBoss(Party party, GameRun host)
    {
        host.InCore(core => core.World.Monsters.All.ToArray().First(monster => monster is { IsAlive: true, Row.Boss: true }).GiveUp());
        party.Step(30);
    }

    [Fact]
    public void All_have_saved_the_victory_soon_after_the_boss_has_fallen()
    {
        using var party = new Party(2);
        var both = MeetBossWithSaves(party);
        FellBoss(party, host: party[0]);

        Assert.All(both, game =>
        {
            var saved = game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.script!);
            Assert.Equal(1, saved[GlobalWord.WonDungeons]);
            Assert.NotEqual(0, saved[GlobalWord.OwedTreasure]);
        });

        var guest = party[1];
        guest.InCore(core => core.Roster.OwnBag.AddMoney(100));
        var money = guest.InCore(core => core.Roster.OwnBag.Money);
        guest.Do(world => world.Get<InputState>().Post(new(WindowEventKind.Quit)));
        guest.Client.Play();
        Assert.Equal(money, guest.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.caravan![0]!.Wuz));
    }

    // With the night's likeness no message holds his stage up.
    [Fact]
    public void What_lies_beside_the_treasure_is_shared_out_also_when_a_guest_ends_the_stage_by_taking_it()
    {
        const int Likeness = 845, Coins = 160;
        using var party = new Party(2);
        var both = MeetBossWithSaves(party);
        var guest = party[1];
        guest.InCore(core => core.Roster.OwnBag.Add(Likeness, 1));
        FellBoss(party, host: party[0]);
        party.Until(() => guest.InCore(core => core.World.Items.HasLoot));
        party[0].InCore(core => core.World.Items.DropMoney(Coins, new(-30, 0, -40)));
        party.Until(() => guest.InCore(core => core.World.Items.Money) == party[0].InCore(core => core.World.Items.Money));
        var money = both.Sum(Money) + guest.InCore(core => core.World.Items.Money);

        guest.InCore(core => core.World.Party.Own.Position = Treasure(core).Position);
        party.Step(30);
        guest.InCore(core => core.World.Referee.Request(new Act(ActKind.PickUp, core.World.Party.Own, Treasure(core))));
        party.Until(() => guest.InCore(core => core.Remote.Finale.HasBegun));
        Assert.Equal(money, both.Sum(Money));

        static FieldItem Treasure(Core core) => core.World.Items.All.ToArray().Single(item => item.IsPresent && Bag.IsArtifact(item.Item));

        static int Money(GameRun game) => game.InCore(core => core.Roster.OwnBag.Money);
    }

    [Fact]
    public void Between_two_stages_all_save_their_own_world_with_the_victory_counted()
    {
        using var party = new Party(2);
        var both = MeetBossWithSaves(party);
        party[0].InCore(core => core.Land.Element = 8);
        FellBoss(party, host: party[0]);
        foreach (var game in both)
            game.InCore(core =>
            {
                core.Stage.Interrupt();
                core.Stage.Finish(core.Stage.Script!.Lines.Values.OfType<Finish>().First());
            });
        party.Until(() =>
        {
            foreach (var game in both) game.InCore(core => core.Stage.ResultIsOver = true);
            return both.All(game => game.Client.State()["screens"]!.ToJsonString().Contains("Continue", StringComparison.Ordinal));
        });
        party.Step(30);

        Assert.All(both, game =>
        {
            var saved = game.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!);
            var record = (saved.game!.Clear![0], saved.game.Mana, saved.game.XtalAttrib, (int)saved.caravan![0]!.NumMemory);
            Assert.Equal(game.InCore(Journey), record);
            Assert.Equal(0, saved.script![GlobalWord.WonDungeons]);
        });

        static unsafe (int, int, int, int) Journey(Core core) =>
            (core.Land.Clears(0), core.Land.Splinters, core.Land.Element, core.Roster.AtSeat(core.Remote.OwnSeat)->m_numMemory);
    }

    [Theory]
    [InlineData("as a guest")]
    [InlineData("as the heir of the room")]
    [InlineData("and loses the link again")]
    public unsafe void Who_has_made_a_room_and_comes_back_to_it_as_a_guest_keeps_the_own_journey(string how)
    {
        const int OwnYear = 1, FriendsYear = 4, OwnClears = 0, FriendsClears = 9, Word = 200, OwnElement = 2, FriendsElement = 8;
        using var party = new Party(2);
        var (owner, friend) = (party[0], party[1]);
        GameRun[] both = [owner, friend];
        foreach (var game in both)
        {
            var (year, clears) = game == owner ? (OwnYear, OwnClears) : (FriendsYear, FriendsClears);
            game.Do(_ =>
            {
                var world = GameProxy.gameWork;
                (world->m_year, world->m_clear_top[0], world->m_evtWord_top[Word]) = (year, (byte)clears, (short)year);
                world->m_xtalAttrib = game == owner ? OwnElement : FriendsElement;
                NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0);
            });
            game.Complete(() => CoopSaveTests.Save(isFirst: true));
        }
        party.InRoom();
        party.SetOut(2);
        LoseLink();

        // The friend has inherited the room, and hosts its next stage in his own world, with the crystal of the room's owner.
        friend.Do(_ => RoomManager.SetOrgXtalAttr(OwnElement));
        foreach (var game in both)
        {
            game.InCore(core => core.Remote.Home.Restore());
            game.Do(_ =>
            {
                Assert.True(RoomManager.InitContinueMode());
                RoomManager.SetChangeStageID(RiverByNight, 0);
                RoomManager.Resume();
            });
        }
        party.Step(2);
        MeetBoss(party, both);
        if (how == "and loses the link again") LoseLink();
        var inherits = how == "as the heir of the room";
        if (inherits) friend.Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null));
        owner.Play($"until room.host={(inherits ? "true" : "false")} {Party.Patience}\nuntil hud~BossName {Party.Patience}");
        Assert.Equal((FriendsYear, OwnElement), owner.Ask(() => (GameProxy.gameWork->m_year, GameProxy.gameWork->m_xtalAttrib)));
        Assert.Equal(FriendsElement, friend.Ask(() => GameProxy.gameWork->m_xtalAttrib));
        FellBoss(party, host: inherits ? owner : friend);

        var saved = owner.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!);
        Assert.Equal((OwnYear, OwnClears, OwnYear), (saved.game!.Year, saved.game.Clear![0], saved.game.EvtWord![Word]));
        Assert.NotEqual(0, saved.script![GlobalWord.WonDungeons]);
        Assert.Equal(1, saved.script[GlobalWord.UnheardSplinters]);

        void LoseLink()
        {
            owner.Do(world =>
            {
                world.ReportSuspended(true);
                world.ReportSuspended(false);
            });
            owner.Play($"until scene=stg999map000 {Party.Patience}");
            owner.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
            owner.Play($"until room.members=2 {Party.Patience}\nuntil loading=false {Party.Patience}\nuntil party=2 {Party.Patience}");
        }
    }
}
