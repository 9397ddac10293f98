using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using static Velmor.Boundary.Core.CarryItemType;
using static Velmor.Scenarios.Rooms.Sights;

namespace Velmor.Scenarios.Rooms;

public class SharedActorsTests
{
    const int Sword = 2, Spare = 3, Food = 624, LifeFeather = 476;

    [Fact]
    public void A_guest_is_seen_to_walk_aim_suffer_and_strike_and_the_party_meets_again_in_the_next_zone()
    {
        using var party = new Party(2).InRoom();
        var (host, guest) = (party[0], party[1]);
        party.SetOut(2);
        guest.Play("walk 0 235 200\npress R\nwait 5\npress R\nwait 5");
        guest.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.Space });
        guest.Play("wait 5\nhold Left 10");
        party.Until(() => IsAtRest(party, 1, host));
        party.Until(() => guest.Member(1, RingOf) != default && AreNear(host.Member(1, RingOf), guest.Member(1, RingOf)));
        guest.Client.Input.Post(new(WindowEventKind.KeyUp) { Key = Key.Space });
        party.Until(() => host.Member(1, RingOf) == default);

        guest.Play("wait 40\npress L\nwait 5\npress L\nwalk 6 140 600");
        party.Until(() => guest.Member(1, member => member.NowHp < member.MaxHp) && IsAsHealthy(party, 1, host));
        var monsters = host.Monsters().Length;
        guest.Play("fight 1800");
        party.Until(() => host.Monsters().Length < monsters && guest.HasMonstersOf(host));

        host.Play("walk 46 196 600\nlift\nwalk 50 100 600\nwalk 20 -110 900\nwalk 20 -200 300");
        party.Until(() => host.Monsters().Length == 1 && guest.HasMonstersOf(host));
        party.Until(() => IsAtRest(party, 0, guest) && IsAtRest(party, 1, host));
        Assert.Equal(host.Client.Ask(LinksIn).Count, guest.Client.Ask(LinksIn).Count);
        Assert.InRange(host.Client.Ask(LinksIn).Count, 3, 4);
    }

    [Fact]
    public void One_of_two_gets_the_crystal_a_latecomer_sees_it_and_the_game_goes_on_without_its_carrier_and_host()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River });
        party.Join(1);
        party.SetOut(2);
        party[0].Do(_ => OrvelEngine.Instance!.ChangeEquipPos(0, Sword));
        party[0].Play("walk 55 197 200");
        party[1].Play("walk 45 197 200");
        party[1].Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.X });
        party[0].Play("press B");
        party[1].Client.Input.Post(new(WindowEventKind.KeyUp) { Key = Key.X });
        party.Until(() => party[1].Thing(CARRY_XTAL, CarrierOf) == 0);
        party.Step(10);
        Assert.Equal((true, false), (party[0].Member(0, Carries), party[1].Member(1, Carries)));

        party[0].InCore(core =>
        {
            const int FirstFreeCommand = 2;
            core.World.Party.Own.Commands.Set(FirstFreeCommand, Spare);
            core.World.Party.Own.Commands.Select(FirstFreeCommand);
        });
        party.Join(2);
        var late = party[2];
        party.Until(() => late.InCore(core => core.World.Party.Members[0].Carrying.Burden != null));
        party.Until(() => late.InCore(core => core.World.Party.Members[0].Stat == Stat.Free), 60);
        party.Until(() => late.HasMonstersOf(party[0]) && late.Thing(CARRY_XTAL, CarrierOf) == 0);
        party.Until(() => IsAtRest(party, 0, late) && IsAtRest(party, 1, late) && IsAsHealthy(party, 0, late));
        party.Until(() => late.Member(0, Belongings) == party[0].Member(0, Belongings));
        Assert.Equal(Sword, party[1].Member(0, Belongings).Weapon);
        party.Until(() => late.InCore(core => core.World.Party.Members[0].Weapon == Spare));
        party[0].Do(_ => OrvelEngine.Instance!.ChangeEquipPos(1, 0));
        party.Step(10);
        Assert.Equal(Spare, late.InCore(core => core.World.Party.Members[0].Weapon));

        party[0].Play("cut");
        party.Until(() => party[1].Thing(CARRY_XTAL, CarrierOf) == -1 && late.Thing(CARRY_XTAL, CarrierOf) == -1);
        party.Until(() => party[1].Ask(() => RoomManager.IsHost));
        var places = late.Monsters();
        party.Until(() => late.Monsters().Zip(places).Any(both => Vector3.Distance(both.First.Place, both.Second.Place) > 20));
        party.Until(() => late.HasMonstersOf(party[1]));
        party.Until(() => AreNear(party[1].Thing(CARRY_XTAL, PlaceOf), late.Thing(CARRY_XTAL, PlaceOf)));
    }

    [Fact]
    public void Who_hears_late_of_a_whole_carrying_sees_the_crystal_where_it_lies()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        party[0].Play("walk 55 197 200");
        party.Freeze(1);
        party[0].Play("press B\nwait 40\nwalk 50 100 300\npress B\nwait 30");
        party.Freeze(1, isFrozen: false);
        party.Until(() => AreNear(party[0].Thing(CARRY_XTAL, PlaceOf), party[1].Thing(CARRY_XTAL, PlaceOf)), 200);
    }

    [Fact]
    public void A_copy_whose_owner_leaves_before_he_answers_asks_the_next()
    {
        using var party = new Party(3).InRoom();
        party.SetOut(3);
        party[1].Do(_ => OrvelEngine.Instance!.RequestOrvelParmanent(withGimmik: true));
        party.Until(() => party[1].Ask(StageManager.CheckWorldInfoGetFLG) && party[2].HasMonstersOf(party[0]));

        // The host hears no more calls, and the last member has to begin again with all monsters.
        party[0].Do(_ => QuorlNetwork.instance.replicatorManager.NetworkInstances.Clear());
        party[2].Do(world =>
        {
            MonsterLinksIn(world).ForEach(link => link.Owner.DestroyNow());
            QuorlNetwork.instance.RespawnReplicas();
        });
        party.Step(30);
        Assert.DoesNotContain(true, party[2].Client.Ask(AreMonstersLinked));
        party[0].Play("cut");
        party.Until(() => !party[2].Client.Ask(AreMonstersLinked).Contains(false) && party[2].HasMonstersOf(party[1]));

        static List<QuorlAdapter> MonsterLinksIn(World world) =>
            [.. LinksIn(world).Where(link => link.adapterType == QuorlAdapter.AdapterType.Enemy)];

        static List<bool> AreMonstersLinked(World world) => MonsterLinksIn(world).ConvertAll(link => link.IsAttached);
    }

    [Fact]
    public void A_fall_is_seen_by_all_and_when_all_have_fallen_they_come_to_the_world_map()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        party[1].Do(Exhaust);
        party.Until(() => party[0].Ask(() => StageManager.IsPlayerDead(1)) && party[0].Member(1, member => member.NowHp) == 0);
        party[1].Play("press Start\nuntil screens~CommandTab 15\nwait 15\npress Start\nuntil screens!~CommandTab 30");
        Assert.True(HopesForHelp(party[1]));
        party[0].Do(Exhaust);
        party.Until(() => party[1].Ask(StageManager.AreAllDead));
        party[1].Play("wait 1");
        Assert.False(HopesForHelp(party[1]));
        party.AwaitQuestion();
        party.GoHome();
        party[1].Play($"until loading=false {Party.Patience}");
        Assert.Empty(party[1].Client.Ask(LinksIn));
    }

    static bool HopesForHelp(GameRun game) => game.Find<FallenNotice>().Owner.Find("Notice")!.Get<HudPanel>()!.Displayed;

    /// <summary>Leaves the own member its last half heart, and nothing that would raise it again.</summary>
    static unsafe void Exhaust(World world)
    {
        var member = (CaravanWork*)QuendPluginIF.Orvel_GetCaravanWorkPtr(0);
        member->m_base.m_hpNow = 1;
        Player.GetMyPlayer()!.SetItemNum(LifeFeather, 0);
    }

    static bool Carries(Player member) => member.IsCarryingItem();

    static Vector3 RingOf(Player member) => member.TargetRing?.Transform.Position ?? default;

    static List<QuorlAdapter> LinksIn(World world)
    {
        List<QuorlAdapter> links = [];
        world.FindAll(links);
        return links;
    }

    static (int Food, int Weapon) Belongings(Player member)
    {
        var worn = new short[4];
        member.GetEquipmentArray(worn);
        return (member.GetItemNum(Food), worn[0]);
    }

    static bool AreNear(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < 1;

    static bool IsAtRest(Party party, int seat, GameRun watcher) =>
        AreNear(party[seat].Member(seat, PlaceOf), watcher.Member(seat, PlaceOf));

    static bool IsAsHealthy(Party party, int seat, GameRun watcher) =>
        party[seat].Member(seat, member => member.NowHp) == watcher.Member(seat, member => member.NowHp);
}
