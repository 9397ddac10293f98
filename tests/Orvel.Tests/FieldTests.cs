using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tests;

public unsafe class FieldTests
{
    const int CureStone = 444;

    [Fact]
    public void A_crystal_takes_the_element_of_the_spot_it_is_put_on_and_can_be_lifted_again_after_a_step_back()
    {
        using var client = FakeClient.Begin("""
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                item crystal
                    is 10
                    at 20 0 28
                spot warmth
                    is 10
                    at 20 0 100
                    radius 16
                    carry
                        element 8
            """);
        var player = new Player(client) { View = 0 };

        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        client.Advance(20);
        Assert.Equal(10, client.Member(0)->m_carryId);
        player.WalkTo(20, 90);
        client.Advance(5);
        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        client.Advance(5);

        Assert.Equal(0, client.Member(0)->m_carryId);
        Assert.Equal(8, client.Game->m_xtalAttrib);

        client.Advance(20);
        player.WalkTo(20, 86);
        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        client.Advance(5);
        Assert.Equal(10, client.Member(0)->m_carryId);
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 1)]
    public void The_mascot_brings_the_crystal_along_unless_it_is_called_back(bool isCalledBack, int element)
    {
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                item crystal
                    is 10
                    at 60 0 0
                spot warmth
                    is 10
                    at 20 0 200
                    radius 40
                    carry
                        element 8
            """);
        var player = new Player(client) { View = 0 };

        player.Tap(PadStatusFlag.PAD_BUTTON_X);
        if (isCalledBack) player.Tap(PadStatusFlag.PAD_BUTTON_X);
        client.Advance(60);
        player.WalkTo(20, 200);
        client.Advance(30);
        player.Tap(PadStatusFlag.PAD_BUTTON_X);
        client.Advance(5);

        Assert.Equal(element, client.Game->m_xtalAttrib);
    }

    // It runs along beside the member, and that may be just where he turns to.
    [Theory]
    [InlineData(90)]
    [InlineData(270)]
    public void The_mascot_steps_out_of_the_way_when_the_members_face_is_shown(int facing)
    {
        const int Mascot = 122;
        using var client = FakeClient.Begin($"""
            battle
            zone field
                map 1 1
                start 20 0 20 facing {facing}
                view 0
                enter
                    close-up player head 46
                    wait 90
            """);
        client.Advance(60);
        Assert.InRange(Math.Abs(client.Body(Mascot)->m_pos.Z - client.Hero->m_pos.Z), 10, 30);
    }

    [Theory]
    [InlineData(24, true)]
    [InlineData(34, false)]
    [InlineData(34, false, CureStone)]
    [InlineData(34, false, CureStone, 99)]
    public void Of_who_talks_and_what_the_hand_can_take_the_nearer_one_gets_the_prompt(
        int place, bool talks, int loot = 0, int owned = 0)
    {
        using var client = FakeClient.Begin($"""
            battle
            zone field
                map 1 1
                start 20 0 {place} facing 0
                view 0
                person hob
                    is 10
                    at 20 0 10
                    talk
                        script world
                item crystal
                    is 10
                    at 20 0 40
            """);
        client.Within(core => core.Orvel_AddItem(loot, owned, 0));
        client.Within(_ => Run.Current.Get<Border.Seat>().Core!.World.Items.Drop(loot, new Vector3(20, 0, 40)));
        client.Advance(5);
        Assert.Equal(talks ? Command.Talk : Command.Attack, (Command)client.Member(0)->m_commandA);
        Assert.Equal(loot > 0 && owned == 0 ? Command.PickUp : Command.Lift, (Command)client.Member(0)->m_commandB);
    }

    [Fact]
    public void Only_where_a_fire_waits_for_the_water_does_the_hand_offer_to_pour_it_and_there_it_is_out()
    {
        using var client = FakeClient.Begin("""
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                item pot
                    is 13
                    at 20 0 28
                spot fire
                    is 13
                    at 20 0 120
                    radius 20
                    carry
                        script world
            """);
        var player = new Player(client) { View = 0 };
        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        client.Advance(20);
        Assert.Equal(Command.PutDown, (Command)client.Member(0)->m_commandB);

        player.WalkTo(20, 90);
        client.Advance(5);
        Assert.Equal(Command.ThrowWater, (Command)client.Member(0)->m_commandB);

        // Who still runs doesn't throw it beyond the fire.
        player.WalkTo(20, 130);
        client.Step(player.Lean(Vector3.UnitZ) with
        {
            m_down = (uint)PadStatusFlag.PAD_BUTTON_B, m_button = (uint)PadStatusFlag.PAD_BUTTON_B,
        });
        player.WaitFor("world");
    }

    [Fact]
    public void Who_lets_go_of_a_burden_in_pain_does_so_afterwards()
    {
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                item pot
                    is 13
                    at 20 0 28
                monster cinderpip
                    is 8
                    at 20 0 60
            """);
        new Player(client) { View = 0 }.Tap(PadStatusFlag.PAD_BUTTON_B);
        for (var frame = 0; frame < 900 && client.Hero->m_stat != (short)Stat.Hurt; frame++) client.Step();
        Assert.Equal(13, client.Member(0)->m_carryId);

        client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_B));
        client.Advance(40);
        Assert.Equal(0, client.Member(0)->m_carryId);
    }

    [Fact]
    public void Who_means_to_strike_with_a_burden_in_his_arms_hears_that_he_cannot()
    {
        const string Sound = "> PlaySeSoundStatusParam";
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                item crystal
                    is 10
                    at 20 0 28
            """, records: true);
        var player = new Player(client) { View = 0 };
        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        client.Advance(40);
        client.Recorder.Clear();
        client.Advance(5);
        Assert.DoesNotContain(Sound, client.Recorder.Calls);

        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        Assert.Contains(Sound, client.Recorder.Calls);
    }

    [Fact]
    public void A_well_is_seen_through_while_it_hides_the_member()
    {
        const int Well = 65;
        using var client = FakeClient.Begin("""
            zone field
                map 1 1
                start 20 0 60
                view 0
                thing well
                    is 3
                    at 20 0 0
            """);
        var player = new Player(client) { View = 0 };
        Assert.Equal(1, client.Body(Well)->m_alphaWork);

        player.WalkTo(20, 25);
        client.Step();
        Assert.True(client.Body(Well)->m_alphaWork < 1);

        player.WalkTo(60, 25);
        client.Step();
        Assert.Equal(1, client.Body(Well)->m_alphaWork);
    }

    // The mascot walks to the left or right of the member, 18 away: there the well is.
    [Theory]
    [InlineData(2)]
    [InlineData(38)]
    public void Neither_the_member_nor_the_mascot_gets_into_a_well(int x)
    {
        const int Mascot = 122, Rim = 10;
        using var client = FakeClient.Begin($"""
            zone field
                map 1 1
                start {x} 0 60
                view 0
                thing well
                    is 3
                    at 20 0 0
            """);
        var player = new Player(client) { View = 0 };
        var well = new Vector3(20, 0, 0);

        player.WalkTo(x, 0);
        client.Advance(90);
        Assert.InRange(Flat.Distance(client.Body(Mascot)->m_pos, well), Rim, 40);

        player.WalkTo(20, 1);
        Assert.InRange(Flat.Distance(client.Hero->m_pos, well), Rim, 40);
    }

    [Fact]
    public void A_spell_works_where_the_ring_lies()
    {
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20
                view 0
            """);
        var member = client.Member(0);
        member->m_base.m_hpNow = 2;
        client.Within(core => core.Orvel_SetCommand(2, CureStone, 0));

        client.Step(Player.Press(PadStatusFlag.PAD_TRIGGER_L));
        for (var frame = 0; frame < 10; frame++) client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_A));
        client.Advance(3);
        Assert.Equal(3, member->m_base.m_hpNow);

        client.Advance(300);
        Assert.Equal(6, member->m_base.m_hpNow);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(8, true)]
    public void Who_is_hurt_heals_himself_beside_a_sign_and_reads_it_when_he_is_well(ushort health, bool reads)
    {
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                thing post
                    is 4
                    at 20 0 28
                    read
                        say 2001
            """);
        client.Member(0)->m_base.m_hpNow = health;
        client.Within(core => core.Orvel_SetCommand(2, CureStone, 0));
        client.Member(0)->m_idxComList = 2;

        new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(10);

        Assert.Equal(reads, client.Messages.Count > 0);
        Assert.Equal(reads, client.Member(0)->m_base.m_hpNow == health);
    }

    [Theory]
    [InlineData(422, 429)]
    [InlineData(1019, 1074)]
    public void Every_art_and_joined_command_is_a_spell(int first, int last) =>
        Assert.DoesNotContain(Enumerable.Range(first, last - first + 1), item => World.Spells.Find(item) == null);

    [Theory]
    [InlineData(true, 150)]
    [InlineData(false, 0)]
    public void A_chest_opens_only_when_the_client_agrees(bool agrees, int money)
    {
        using var client = FakeClient.Begin("""
            zone field
                map 1 1
                start 20 0 20
                view 0
                chest box
                    is 2
                    at 20 0 32 facing 180
                    holds money 150
            """);
        var player = new Player(client) { View = 0 };
        var before = client.Member(0)->m_wuz;

        client.Agrees = agrees;
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Agrees = true;
        client.Advance(20);

        Assert.Equal(money, client.Member(0)->m_wuz - before);
    }

    [Fact]
    public void A_chest_opens_for_who_stands_half_a_step_away()
    {
        using var client = FakeClient.Begin("""
            battle
            zone field
                map 1 1
                start 20 0 20 facing 0
                view 0
                chest first
                    is 2
                    at 20 0 41
                    open
                        script world
            """);
        var player = new Player(client) { View = 0 };

        player.Tap(PadStatusFlag.PAD_BUTTON_A);

        player.WaitFor("world");
    }

    [Theory]
    [InlineData("person teller", "talk", 10)]
    [InlineData("chest box", "open", 30)]
    public void Beside_a_crystal_the_prompt_hangs_over_who_talks_but_not_over_a_chest(string what, string happening, int x)
    {
        using var client = FakeClient.Begin($"""
            zone field
                map 1 1
                start 20 0 20
                item crystal
                    is 10
                    at 30 0 20
                {what}
                    is 2
                    at 10 0 20
                    {happening}
                        script world
            """);

        client.Advance(5);

        Assert.Equal(x, client.Prompt.X);
    }

    [Fact]
    public void A_slot_is_emptied_when_its_item_is_gone()
    {
        const int Coat = 147, Apple = 624;
        using var client = FakeClient.Begin("zone field\n    map 1 1\n    start 20 0 20");
        var member = client.Member(0);

        client.Within(core =>
        {
            core.Orvel_AddItem(Coat, 1, 0);
            core.Orvel_AddItem(Apple, 1, 0);
            core.Orvel_ChgEquipPos(1, Coat, 0);
            core.Orvel_SetCommand(2, Apple, 0);
            Assert.Equal((Coat, Apple), (member->m_equipPos_array[1], member->m_comlist_array[2]));
            core.Orvel_DeleteItem(Coat, 1, 0);
            core.Orvel_DeleteItem(Apple, 1, 0);
        });

        Assert.Equal((-1, -1), (member->m_equipPos_array[1], member->m_comlist_array[2]));
    }

    [Fact]
    public void What_is_laid_down_in_a_pause_lies_side_by_side_and_within_reach()
    {
        const int Apple = 624, FirstItem = 189;
        using var client = FakeClient.Begin("zone field\n    map 1 1\n    start 20 0 20");
        client.Within(core =>
        {
            core.Orvel_AddItem(Apple, 5, 0);
            for (var i = 0; i < 5; i++) core.Orvel_PutItem(Apple, 0, i, 0);
        });
        client.Advance(10);

        Vector3[] places = [.. Enumerable.Range(FirstItem, 5).Select(item => client.Body(item)->m_pos)];
        foreach (var (index, place) in places.Index())
            Assert.All(places[(index + 1)..], other => Assert.InRange(Vector3.Distance(place, other), 5, 40));

        var player = new Player(client);
        for (var i = 0; i < 5; i++)
        {
            player.Tap(PadStatusFlag.PAD_BUTTON_B);
            client.Advance(40);
        }
        Assert.Equal(5, client.Member(0)->m_item_array[Apple]);
    }

    [Fact]
    public void A_guest_looks_as_at_home()
    {
        using var client = FakeClient.Begin("zone field\n    map 1 1\n    start 20 0 20");
        const int FirstGuest = 8;

        client.Within(core =>
        {
            var guest = new LoadCaravanParam { m_slotId = 2, m_romId = 6, m_textureId = 3 };
            guest.m_equip[0] = 36;
            core.Orvel_CaravanInitialize(&guest);
        });

        var member = client.Member(FirstGuest + 2);
        Assert.Equal(603, member->m_base.m_model);
        Assert.Equal(36, member->m_equipPos_array[0]);
    }
}
