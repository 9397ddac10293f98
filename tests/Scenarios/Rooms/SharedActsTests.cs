using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Orvel;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.World;

namespace Velmor.Scenarios.Rooms;

public class SharedActsTests
{
    const int Isles = 2, Key = 12, Food = 624, HealingStone = 444;
    const string Voice = "bv_c1_1";

    [Fact]
    public void A_guest_is_seen_to_eat_suffer_join_a_spell_throw_the_key_to_its_lock_and_teleport()
    {
        using var party = new Party(2).InRoom(Isles);
        var (host, guest) = (party[0], party[1]);
        party.SetOut(2);
        party.StopMonsters(2);
        bool ForBoth(Func<Core, bool> holds) => host.InCore(holds) && guest.InCore(holds);

        guest.InCore(core =>
        {
            Guest(core).Health = 2;
            core.Roster.OwnBag.Add(Food, 1);
            core.World.Meals.Eat(Guest(core), Food);
            Guest(core).Ailments.Begin(Ailment.Poison, frames: 89);
        });
        party.Until(() => host.InCore(core => Sights.Effects(core).Contains(CoreEffect.Eat)));
        party.Until(() => host.InCore(core => Guest(core).Health is > 2 and < 8 && Guest(core).Ailments.Has(Ailment.Poison)));

        // Two healings make haste. The host's is loosed when the guest's has come, however long that takes.
        guest.Aim(HealingStone);
        host.Play($"until voices~{Voice} {Party.Patience}");
        host.Aim(HealingStone);
        party.Until(() => ForBoth(core => Sights.Effects(core).Count(effect => effect == CoreEffect.HealRing) == 2));
        host.Play($"until voices!~{Voice} {Party.Patience}");
        guest.Loose();
        party.Until(() => host.InCore(core => Sights.Effects(core).Contains(CoreEffect.Heal)));
        host.Loose();
        host.Play($"until voices~{Voice} {Party.Patience}");
        party.Until(() => ForBoth(core => Guest(core).Ailments.Has(Ailment.Hastened)));

        // Their joint shout leaves everybody his voice.
        host.Play($"until voices!~{Voice} {Party.Patience}");
        party.Until(() => guest.InCore(core => Guest(core).Stat == Stat.Free));
        guest.InCore(core => Guest(core).Commands.Select(CommandList.Attack));
        guest.Play("press A");
        host.Play($"until voices~{Voice} {Party.Patience}");

        // He turns to the lock in the last moment, before the host has seen him turn.
        party.Until(() => guest.InCore(core => Guest(core).Stat == Stat.Free));
        guest.Play("walk -18 56 300");
        party.Until(() => GroundBelowGuest(host) == GroundBelowGuest(guest) && GroundBelowGuest(host) > 0);
        guest.Play("press B");
        party.Until(() => ForBoth(core => Guest(core).Carrying.Burden != null && Guest(core).Stat == Stat.Free));
        guest.Play("walk 0 70 300\nwalk 0 44 300");
        guest.InCore(core =>
        {
            Guest(core).Heading = Flat.Heading(Vector3.UnitX);
            core.World.Referee.Request(new Act(ActKind.Throw, Guest(core), Guest(core).Carrying.Burden));
        });
        party.Until(() => ForBoth(core => !core.World.Items.All.ToArray().Any(item => item is { IsThere: true, Item: Key })));

        guest.Play("walk 14 14 300");
        party.Until(() => guest.Member(1, member => member.CheckCommand(0)) == CommandType.COMMAND_TEREPO);
        guest.Play("press A");
        party.Until(() => host.InCore(core => Sights.Effects(core).Contains(CoreEffect.Warp)));
        party.Until(() => ForBoth(core => Flat.Distance(Guest(core).Position, new Vector3(26, 0, -110)) < 1));
    }

    static int GroundBelowGuest(GameRun game) =>
        game.Member(1, member => member.ObjAdapter.animePlayer!.animPointThunk!.GetGroundHitBit());

    static PartyMember Guest(Core core) => core.World.Party.Members[1];
}
