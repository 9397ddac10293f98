using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;
using static Velmor.Boundary.Core.CarryItemType;

namespace Velmor.Scenarios.Rooms;

public class BadLinkTests
{
    const int Patience = Party.Patience;

    [Fact]
    public void Another_member_comes_to_rest_without_overshooting()
    {
        using var party = new Party(2).InRoom();
        party.SetOut(2);
        List<float> seen = [];
        party[1].Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.A });
        Watch(frames: 25);
        party[1].Client.Input.Post(new(WindowEventKind.KeyUp) { Key = Key.A });
        Watch(frames: 25);

        const float Tremor = 0.1f;
        Assert.InRange(seen[^1] - seen[0], 30, 60);
        Assert.All(seen.Zip(seen.Skip(1)), step => Assert.True(step.Second > step.First - Tremor, string.Join(' ', seen)));

        void Watch(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                seen.Add(party[0].Member(1, Sights.PlaceOf).X);
                party.Step(1);
            }
        }
    }

    [Fact]
    public void What_is_put_down_during_a_silence_of_the_link_lies_at_one_place_for_all()
    {
        using var party = new Party(2).InRoom();
        var (host, guest) = (party[0], party[1]);
        party.SetOut(2);
        host.Play("walk 46 196 600\nlift");
        party.Until(() => guest.Thing(CARRY_XTAL, Sights.CarrierOf) == 0);
        party.Freeze(1);
        host.Play("walk 50 100 600\ndrop\nwait 30");
        party.Freeze(1, isFrozen: false);
        party.Until(() => guest.Thing(CARRY_XTAL, Sights.CarrierOf) == -1);
        party.Step(30);
        Assert.InRange(Vector3.Distance(host.Thing(CARRY_XTAL, Sights.PlaceOf), guest.Thing(CARRY_XTAL, Sights.PlaceOf)), 0, 1);
    }

    [Fact]
    public void Who_is_cut_off_in_the_lair_returns_there_and_without_the_services_all_come_home()
    {
        using var party = new Party(2).InRoom();
        var (host, guest) = (party[0], party[1]);
        party.SetOut(2);
        host.Play($"walk 46 196 600\nlift\nwalk 50 100 600\nwalk 20 -110 900\nwalk 20 -200 300\nuntil scene=stg023map001 {Patience}");
        guest.Play($"until awaits=A {Patience}\ncut\nuntil scene=stg999map000 {Patience}");
        guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        guest.Play($"until room.seat=1 {Patience}\nuntil hud~BossName {Patience}\nexpect script=river_1\nuntil message=null 90");
        party.Until(() => guest.Monsters().Length == 1 && guest.HasMonstersOf(host));

        host.Play($"outage\nuntil scene=stg999map000 {Patience}");
        host.Answer(SystemText.ConnectionRecovery_Body, MenuText.No);
        guest.Play($"until scene=stg999map000 {Patience}");
        guest.Answer(SystemText.ConnectionRecovery_Body, MenuText.Yes);
        guest.Play($"until screens!~ConnectingHeader {Patience}");
        guest.Answer(SystemText.Room_Lost, MenuText.Close);
        foreach (var game in (GameRun[])[host, guest]) game.Play($"until world.step=WAIT {Patience}");
    }
}
