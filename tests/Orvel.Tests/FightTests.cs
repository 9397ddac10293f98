/*
 * Fights single monsters and whole nights frame by frame on a fake client and checks what health,
 * state and goods are left. Most tests start with Challenge, which writes a one-monster arena
 * script and steps the client into it; then they may arm the member with Equip, wait with Await
 * for a state of the monster, and feed input through a Player or a raw pad. Actions on the core go
 * through Within, while bodies and members are read and written through pointers into the client's
 * memory. Frames advance only when a test steps the client, so the position, health and command
 * that a test sets must be in place before the step that is to use them.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tests;

public unsafe class FightTests
{
    /// <summary>
    /// Numbers of monster kinds, which Challenge writes into the "is" line of its script; this line
    /// and the next are not body indexes, as Foe is.
    /// </summary>
    const int Brambler = 2, Wispmoth = 3, Mudwhisker = 5, Doorward = 7, Cinderpip = 8, Sneezecap = 10;
    const int OldMaw = 20, ThornKing = 21, Hush = 22, Kilnback = 23, LampWidow = 24;
    /// <summary>
    /// Index of the body that the first monster of a script gets; a second monster is found at Foe
    /// + 1.
    /// </summary>
    const int Foe = 125;
    const int FireStone = 439, FrostStone = 440, HealingStone = 444, Apple = 624, RimeBlow = 1023, Millstone = 1050, HeldBreath = 1063;

    [Fact]
    public void Who_only_presses_A_gets_through_the_first_dungeon()
    {
        using var client = new FakeClient(7);
        var player = new Player(client);
        client.ChangeScript("river_0", anew: true);
        client.Advance(60);

        player.Mash();
        Assert.NotEqual(0, client.Hero->m_nowHP);
        player.WalkTo(20, -200);
        client.Advance(200);
        player.Mash();

        Assert.Equal(1, client.Game->m_battleZone);
        Assert.NotEqual(0, client.Hero->m_nowHP);
    }

    [Fact]
    public void Who_is_slow_to_follow_a_beast_that_has_run_past_him_still_keeps_half_his_hearts()
    {
        // Nine fights, at 30, 35 and so on up to 70, each on a fresh client, so that no wound or
        // position carries over from one pace to the next.
        for (var slowness = 30; slowness <= 70; slowness += 5)
        {
            using var client = Challenge(Brambler);
            new Player(client).Mash(slowness);
            Assert.InRange(client.Hero->m_nowHP, client.Hero->m_maxHP / 2, client.Hero->m_maxHP);
        }
    }

    // Each has the sword, the mail and the lockets that the road gives before that boss.
    [Theory]
    [InlineData(ThornKing, 2, 147, 1)]
    [InlineData(Kilnback, 3, 148, 1)]
    [InlineData(LampWidow, 7, 148, 2)]
    [InlineData(Hush, 8, 150, 3)]
    public void A_later_boss_beats_who_only_presses_A_and_not_who_steps_aside_and_heals(int boss, int sword, int mail, int lockets)
    {
        using (var hasty = Challenge(boss))
        {
            Equip(hasty, sword, mail, lockets);
            new Player(hasty).Mash();
            Assert.Equal(0, hasty.Hero->m_nowHP);
        }

        using var careful = Challenge(boss);
        Equip(careful, sword, mail, lockets);
        // Slots 0 and 1 of the command list are for the blow and the shield, so the first slot
        // that takes an item is 2.
        careful.Within(core => core.Orvel_SetCommand(2, HealingStone, 0));
        new Player(careful).FightAll();
        Assert.Equal(0, careful.Body(Foe)->m_nowHP);
    }

    [Theory]
    [InlineData("gob_m_0", -4, 66, 7, 148, 2)]
    [InlineData("lava_m_0", -18, 82, 7, 148, 2)]
    [InlineData("skyvo_m_0", -4, 94, 8, 150, 3)]
    public void Who_opens_the_chest_at_the_entrance_heals_himself_through_the_night(
        string night, float x, float z, int sword, int mail, int lockets)
    {
        using var client = new FakeClient(7);
        client.ChangeScript(night, anew: true);
        client.Advance(30);
        Equip(client, sword, mail, lockets);
        var player = new Player(client);

        player.WalkTo(x, z);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(20);
        player.Tap(PadStatusFlag.PAD_BUTTON_B);
        player.FightAll();

        Assert.NotEqual(0, client.Hero->m_nowHP);
    }

    [Theory]
    [InlineData(RimeBlow)]
    [InlineData(HeldBreath)]
    public void Who_only_presses_A_loses_to_the_last_boss_also_when_that_freezes_or_stops_it(int spell)
    {
        using var client = Challenge(Hush);
        Equip(client, 8, 150, 3);
        client.Within(core => core.Orvel_SetCommand(2, FrostStone, 0));
        // The united spell is made from slot 2 on, and the next line selects that slot, so the
        // mashed A button casts it instead of striking.
        new Caravan.CommandList(client.Member(0)).Unite(2, 2, spell);
        client.Member(0)->m_idxComList = 2;

        new Player(client).Mash();

        Assert.Equal(0, client.Hero->m_nowHP);
    }

    [Fact]
    public void Who_only_stands_and_heals_loses_to_the_last_boss()
    {
        using var client = Challenge(Hush);
        Equip(client, 8, 150, 3);
        client.Within(core => core.Orvel_SetCommand(2, HealingStone, 0));
        client.Member(0)->m_idxComList = 2;

        // The loop ends at the member's death; the 3000 taps only bound a fight that he would
        // survive, and then the assertion below fails instead of the test running on.
        for (var tap = 0; tap < 3000 && client.Hero->m_nowHP > 0; tap++) new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);

        Assert.Equal(0, client.Hero->m_nowHP);
    }

    [Fact]
    public void Poison_takes_no_victory_back()
    {
        const int Poison = (int)Ailment.Poison;
        using var client = Challenge(Brambler);
        new Player(client).Mash();

        // One point of health is left, so a single bite of the poison would kill. The counter of
        // 299 runs out within the 300 frames, and the member must come out with that same point
        // and a counter of 0.
        client.Member(0)->m_base.m_hpNow = 1;
        client.Member(0)->m_base.m_sta_array[Poison] = 299;
        client.Advance(300);

        Assert.Equal((1, 0), (client.Member(0)->m_base.m_hpNow, client.Member(0)->m_base.m_sta_array[Poison]));
    }

    [Fact]
    public void A_monster_that_sees_nobody_stays_about_its_post()
    {
        const float Farthest = 90;
        // At 400 from the post the member is out of sight, so what moves the monster during the
        // 9000 frames is its own wandering. The point it is measured against is the "at 20 0 0" of
        // Challenge.
        using var client = Challenge(Brambler, distance: 400);
        for (var frame = 0; frame < 9000; frame++)
        {
            client.Step();
            Assert.InRange(Flat.Distance(client.Body(Foe)->m_pos, new Vector3(20, 0, 0)), 0, Farthest);
        }
    }

    [Fact]
    public void A_monster_that_has_left_the_map_comes_back_to_its_post()
    {
        using var client = Challenge(Brambler, distance: 300);

        // Far to the side and below the ground at once. A single step must bring it back to within
        // 2 of the post's X, which is 20.
        client.Body(Foe)->m_pos = new Vector3(200, -100, 0);
        client.Step();

        Assert.InRange(client.Body(Foe)->m_pos.X, 18, 22);
    }

    [Fact]
    public void Joined_spells_beat_the_last_boss_without_a_good_weapon()
    {
        const int Satchel = 418;
        using var client = Challenge(Hush);
        Equip(client, 1, 148, 2);
        // Slots 3 and 4 hold the two stones that the Unite call below joins from slot 3 on;
        // healing stays apart in slot 2, so that FightAll has both. Sword 1 stands against the 8
        // that the other fights with this boss give.
        client.Within(core =>
        {
            core.Orvel_AddItem(Satchel, 1, 0);
            core.Orvel_SetCommand(2, HealingStone, 0);
            core.Orvel_SetCommand(3, FireStone, 0);
            core.Orvel_SetCommand(4, FrostStone, 0);
        });
        new Caravan.CommandList(client.Member(0)).Unite(3, 2, Millstone);

        new Player(client).FightAll();

        Assert.Equal(0, client.Body(Foe)->m_nowHP);
    }

    [Theory]
    [InlineData(Brambler, "stands", true)]
    [InlineData(Brambler, "steps aside", false)]
    [InlineData(Brambler, "shields", false)]
    [InlineData(Wispmoth, "stands", true)]
    [InlineData(Wispmoth, "steps aside", false)]
    [InlineData(Wispmoth, "shields", false)]
    [InlineData(Cinderpip, "shields", true)]
    [InlineData(Cinderpip, "steps aside", false)]
    [InlineData(Mudwhisker, "shields", true)]
    [InlineData(Mudwhisker, "steps aside", false)]
    [InlineData(Sneezecap, "stands", true)]
    [InlineData(Sneezecap, "steps aside", false)]
    [InlineData(Sneezecap, "is far away", false)]
    public void Each_attack_has_its_answer(int monster, string answer, bool hurts)
    {
        using var client = Challenge(monster, distance: 28);
        var player = new Player(client);
        // "stands" and "is far away" both fall to the default pad, with nothing pressed; they
        // differ only in where the monster is put below.
        var pad = answer switch
        {
            "steps aside" => player.Lean(Vector3.UnitX),
            "shields" => Player.Press(PadStatusFlag.PAD_BUTTON_A),
            _ => default,
        };
        // Makes the A button raise the shield. It is selected for each answer, but only "shields"
        // presses A.
        client.Member(0)->m_idxComList = Caravan.CommandList.Defend;
        // The answer begins only when the attack has begun, so the monster cannot aim at a member
        // who has already stepped aside.
        Await(client, Stat.Strike);
        // Moved after the strike started, since a monster that far off from the outset might not
        // attack at all. From about Z 0 it goes to about 150, with the member at 28.
        if (answer == "is far away") client.Body(Foe)->m_pos += new Vector3(0, 0, 150);

        for (var frame = 0; frame < 70; frame++) client.Step(pad);

        Assert.Equal(hurts, client.Hero->m_nowHP < client.Hero->m_maxHP);
    }

    /// <summary>
    /// Gives each monster of the content up to 3000 frames to land each of its moves on a member
    /// who does nothing. A move counts when health drops while it is the last one begun; those that
    /// never landed are gathered for all monsters before the assertion, so one run names them all.
    /// </summary>
    [Fact]
    public void Each_attack_of_each_monster_reaches_a_member_who_stands_still()
    {
        const int Patience = 3000;
        List<string> idle = [];
        foreach (var (number, row) in ContentTests.Read(2, "us").Monsters)
        {
            using var client = Challenge(number, distance: 28);
            // A reference, not a copy: the refill in the loop has to reach the member's own
            // record.
            ref var own = ref client.Member(0)->m_base;
            HashSet<int> landed = [];
            var move = 0;
            for (var frame = 0; frame < Patience && landed.Count < row.Moves.Count; frame++)
            {
                // Halfway through the patience the monster falls to its last point of health,
                // which brings out the moves kept for a half-beaten boss. The 1500 frames before
                // belong to the moves of the fresh one.
                if (frame == Patience / 2) ((CGObjWork*)client.Body(Foe)->m_workPtr)->m_hpNow = 1;
                // Refilled before each step, so the member never dies of many blows and any value
                // under 1000 after the step means a hit in that very frame.
                own.m_hpNow = own.m_hpMax = 1000;
                client.Step();
                var foe = client.Body(Foe);
                // The last move is kept after the strike ends, so a shot that lands later is still
                // counted for the attack that sent it.
                if ((Stat)foe->m_stat == Stat.Strike) move = foe->m_subStat;
                // Always near, so that a shot lands before the next attack and each attack has its turn.
                if ((Stat)foe->m_stat == Stat.Free) foe->m_pos = client.Hero->m_pos - new Vector3(0, 0, 12);
                if (own.m_hpNow < 1000) landed.Add(move);
            }
            // Turns the positions that are missing from landed back into "number: move", which the
            // failed assertion then prints.
            idle.AddRange(row.Moves.Index().Where(each => !landed.Contains(each.Index)).Select(each => $"{number}: {each.Item}"));
        }
        Assert.Empty(idle);
    }

    [Theory]
    [InlineData(ThornKing, true)]
    [InlineData(Wispmoth, false)]
    public void The_gauge_stays_over_a_boss(int monster, bool stays)
    {
        using var client = Challenge(monster, distance: 22);
        new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(200);

        // Recording is on for one frame only, 200 frames after the blow, so a gauge drawn right
        // after the hit does not count.
        client.Recorder.On = true;
        client.Step();

        Assert.Equal(stays, client.Recorder.Calls.Contains("> UpdateHpGauge"));
    }

    /// <summary>
    /// The guard stands 112 away from the member's start and is never struck, yet must fall with
    /// the king. The script goes on to "world" only when no loot is left, so reaching it shows that
    /// picking up at the king's place was enough.
    /// </summary>
    [Fact]
    public void A_boss_s_guards_give_up_with_him_and_who_takes_his_treasure_gets_all_that_they_leave()
    {
        const int Reward = 300 + 45;
        const short Seal = 404;
        using var client = FakeClient.Begin($"""
            battle
            zone arena
                map 1 1
                start 20 0 22 facing 180
                view 180
                monster king
                    is {ThornKing}
                    at 20 0 0
                monster guard
                    is {Doorward}
                    at 20 0 -90
                clear
                    beside
                        until no loot
                        script world
            """);
        client.Advance(10);
        ((CGObjWork*)client.Body(Foe)->m_workPtr)->m_hpNow = 1;
        client.Game->m_bBossStage = 1;
        // Monsters are in the order of the script, so index 1 is the guard. His four seals are set
        // before the king dies, because they have to be on him when he gives up.
        client.Within(_ => Run.Current.Get<Border.Seat>().Core!.World.Monsters.All[1].TakeDrops([Seal, Seal, Seal, Seal]));
        // Taken before the fight, so that the reward is compared with what was gained and not with
        // what the member started with.
        var money = client.Member(0)->m_wuz;
        var player = new Player(client);

        for (var tap = 0; tap < 60 && client.Body(Foe)->m_nowHP > 0; tap++) player.Tap(PadStatusFlag.PAD_BUTTON_A);
        Assert.Equal(0, client.Body(Foe + 1)->m_nowHP);
        player.PickUpAt(client.Body(Foe)->m_pos);

        player.WaitFor("world");
        Assert.Equal(Reward, client.Member(0)->m_wuz - money);
        Assert.Contains(Seal, client.Member(0)->m_item_array[ItemEntry.FirstFound..].ToArray());
    }

    // He is wider than the arrows that show where he will run.
    [Theory]
    [InlineData(11, 50, true)]
    [InlineData(15, 50, false)]
    [InlineData(0, 96, true)]
    [InlineData(0, 101, false)]
    public void A_boss_who_charges_hits_only_who_stands_in_the_lane_that_was_shown(float aside, float ahead, bool hurts)
    {
        const int Charge = 3;
        using var client = Challenge(OldMaw);
        var foe = client.Body(Foe);
        ((CGObjWork*)foe->m_workPtr)->m_hpNow /= 2;
        // The member is put 40 ahead of the boss before each frame, so the charge is aimed
        // straight along Z. Both state and move must match, because the boss has other strikes
        // too; its halved health above is what lets it choose among the later ones.
        for (var frame = 0; frame < 1500 && ((Stat)foe->m_stat, foe->m_subStat) != (Stat.Strike, Charge); frame++) Stand(foe->m_pos, 0, 40);
        ref var own = ref client.Member(0)->m_base;
        // Wounds from the strikes before the charge are wiped out, so the assertion sees this
        // charge alone.
        own.m_hpNow = own.m_hpMax;

        // The place where the charge began is copied, because the boss moves on while the member
        // must stay put in the lane. At 50 ahead, 11 to the side is still hit and 15 is not;
        // straight ahead, 96 is hit and 101 is not.
        var start = foe->m_pos;
        while ((Stat)foe->m_stat == Stat.Strike) Stand(start, aside, ahead);

        Assert.Equal(hurts, own.m_hpNow < own.m_hpMax);

        // Sets the place anew before each step, so neither a push nor a blow shifts the member out
        // of the spot under test.
        void Stand(Vector3 from, float x, float z)
        {
            client.Hero->m_pos = from + new Vector3(x, 0, z);
            client.Step();
        }
    }

    [Fact]
    public void Who_runs_into_a_wall_aslant_is_dazed_and_never_leaves_the_lane_that_was_shown()
    {
        const float Wall = 300, Tolerance = 8;
        using var client = Challenge(Brambler);
        // The monster starts 10 short of the wall and the prey stands 55 to the side but only 9
        // deeper, so the lane meets the wall at a flat angle.
        var (from, prey) = (new Vector3(20, 0, Wall - 10), new Vector3(75, 0, Wall - 1));
        for (var frame = 0; frame < 90 && client.Body(Foe)->m_stat != (short)Stat.Strike; frame++) Stand();
        var lane = Vector3.Normalize(prey - from);
        for (var frame = 0; frame < 90 && client.Body(Foe)->m_stat == (short)Stat.Strike; frame++)
        {
            client.Step();
            // The lane has length 1, so the length of the cross product is the distance of the
            // monster from the lane's line.
            Assert.InRange(Vector3.Cross(client.Body(Foe)->m_pos - from, lane).Length(), 0, Tolerance);
        }

        // From X 20 to the prey at 75, the monster has to end between 30 and 105: it must have
        // slid on along the wall, but not far past the prey.
        Assert.InRange(client.Body(Foe)->m_pos.X, from.X + 10, prey.X + 30);

        // Pins both until the strike begins; from then on only the monster's own run moves it.
        void Stand()
        {
            (client.Body(Foe)->m_pos, client.Hero->m_pos) = (from, prey);
            client.Step();
        }
    }

    [Fact]
    public void A_shield_that_is_still_held_comes_up_again_after_a_blow()
    {
        using var client = Challenge(Cinderpip, distance: 28);
        // The button is down but not newly pressed, unlike the pad from Player.Press. The shield
        // must therefore return from holding alone, without a second press.
        var held = new PadStatusParam { m_button = (uint)PadStatusFlag.PAD_BUTTON_A };
        client.Member(0)->m_idxComList = Caravan.CommandList.Defend;
        Await(client, Stat.Strike);
        client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_A));
        // This monster's attack hurts through a shield, as the table of answers has it, so the
        // loop ends with a blow taken while the button is held.
        for (var frame = 0; frame < 70 && client.Hero->m_nowHP == client.Hero->m_maxHP; frame++) client.Step(held);
        Assert.Equal(Stat.Hurt, (Stat)client.Hero->m_stat);

        for (var frame = 0; frame < 70 && client.Hero->m_stat == (short)Stat.Hurt; frame++) client.Step(held);
        for (var frame = 0; frame < 2; frame++) client.Step(held);

        Assert.Equal(Stat.Shield, (Stat)client.Hero->m_stat);
    }

    /// <summary>
    /// The request is one press during the pain. An apple is eaten after a mere tap, whereas a
    /// spell comes only if the button stays down until the pain is over.
    /// </summary>
    [Theory]
    [InlineData(Apple, false, true)]
    [InlineData(FireStone, true, true)]
    [InlineData(FireStone, false, false)]
    public void Who_asks_for_a_meal_or_a_spell_in_pain_gets_it_afterwards(int item, bool holds, bool comes)
    {
        using var client = Challenge(Cinderpip, distance: 28);
        client.Within(core => core.Orvel_SetCommand(2, item, 0));
        client.Member(0)->m_idxComList = 2;
        client.Member(0)->m_item_array[Apple] = 3;
        Await(client, Stat.Strike);
        for (var frame = 0; frame < 70 && client.Hero->m_stat != (short)Stat.Hurt; frame++) client.Step();

        client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_A));
        var (after, began) = (new PadStatusParam { m_button = holds ? (uint)PadStatusFlag.PAD_BUTTON_A : 0 }, false);
        for (var frame = 0; frame < 20; frame++)
        {
            client.Step(after);
            // Either sign is enough: the casting state, or one of the three apples gone. It is
            // gathered over all 20 frames because the casting state may have passed by the last
            // one.
            began |= client.Hero->m_stat == (short)Stat.Magic || client.Member(0)->m_item_array[Apple] == 2;
        }

        Assert.Equal(comes, began);
    }

    /// <summary>
    /// The only apple sits in the last slot, 3, and is used up by the tap. Turned at once, the list
    /// still counts from there: right wraps round to Attack, left gives 2. After 60 frames the
    /// choice has gone back to Attack, so right gives Defend.
    /// </summary>
    [Theory]
    [InlineData(PadStatusFlag.PAD_TRIGGER_R, 0, Caravan.CommandList.Attack)]
    [InlineData(PadStatusFlag.PAD_TRIGGER_L, 0, 2)]
    [InlineData(PadStatusFlag.PAD_TRIGGER_R, 60, Caravan.CommandList.Defend)]
    public void Who_turns_the_commands_over_the_last_bite_begins_at_the_food(PadStatusFlag button, int later, int command)
    {
        using var client = Challenge(Brambler, distance: 300);
        client.Within(core =>
        {
            core.Orvel_AddItem(Apple, 1, 0);
            core.Orvel_SetCommand(2, HealingStone, 0);
            core.Orvel_SetCommand(3, Apple, 0);
        });
        client.Member(0)->m_idxComList = 3;
        var player = new Player(client);

        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(later);
        player.Tap(button);

        Assert.Equal(command, client.Member(0)->m_idxComList);
    }

    [Theory]
    [InlineData(Doorward, Stat.Strike, 0, false)]
    [InlineData(Doorward, Stat.Strike, FireStone, true)]
    [InlineData(Doorward, Stat.Rest, 0, true)]
    [InlineData(Mudwhisker, Stat.Strike, FireStone, false)]
    public void A_door_takes_plain_blows_and_the_mud_takes_all(int monster, object state, int stone, bool wounds)
    {
        using var client = Challenge(monster, distance: 22);
        client.Within(core => core.Orvel_SetCommand(2, stone, 0));
        // Without a stone the plain blow in slot 0 is chosen; otherwise the spell that was just
        // put into slot 2.
        client.Member(0)->m_idxComList = (short)(stone == 0 ? 0 : 2);
        Await(client, (Stat)state);
        // A resting monster gets 20 more frames before the blow, while a strike is answered at
        // once, before it can end.
        client.Advance((Stat)state == Stat.Rest ? 20 : 0);

        new Player(client).Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(10);

        Assert.Equal(wounds, client.Body(Foe)->m_nowHP < client.Body(Foe)->m_maxHP);
    }

    [Fact]
    public void A_boss_that_is_half_beaten_roars_and_has_other_attacks()
    {
        const int FreshAttacks = 2;
        using var client = Challenge(OldMaw);
        Await(client, Stat.Strike);
        Assert.InRange(client.Body(Foe)->m_subStat, 0, FreshAttacks - 1);

        ((CGObjWork*)client.Body(Foe)->m_workPtr)->m_hpNow /= 2;
        // The roar is awaited first because the strike from above may still be running; asking for
        // Strike straight away could return with the old move. After it the next strike must be
        // move 2, the first beyond the fresh ones.
        Await(client, Stat.Magic);
        Await(client, Stat.Strike);

        Assert.Equal(FreshAttacks, client.Body(Foe)->m_subStat);
    }

    /// <summary>
    /// Steps without input until the monster is in the given state, and returns at once if it
    /// already is. After 600 frames it gives up, and the assertion reports the state found instead.
    /// </summary>
    static void Await(FakeClient client, Stat stat)
    {
        for (var frame = 0; frame < 600 && (Stat)client.Body(Foe)->m_stat != stat; frame++) client.Step();
        Assert.Equal(stat, (Stat)client.Body(Foe)->m_stat);
    }

    /// <summary>
    /// Puts the goods into the bag before equipping them, sword at position 0 and mail at 1.
    /// Lockets are only carried: three of them are items 430, 431 and 432. Health is then filled to
    /// the maximum, and one step lets the body take over the new values.
    /// </summary>
    static void Equip(FakeClient client, int sword, int mail, int lockets)
    {
        const int FirstLocket = 430;
        client.Within(core =>
        {
            int[] items = [sword, mail, .. Enumerable.Range(FirstLocket, lockets)];
            foreach (var item in items) core.Orvel_AddItem(item, 1, 0);
            core.Orvel_ChgEquipPos(0, sword, 0);
            core.Orvel_ChgEquipPos(1, mail, 0);
        });
        ref var body = ref client.Member(0)->m_base;
        body.m_hpNow = body.m_hpMax;
        client.Step();
    }

    /// <summary>
    /// The monster stands at Z 0 and the member at Z distance, turned by 180 to face it, so
    /// distance is the gap between them. Ten frames let the arena load before the test touches any
    /// body. The caller owns the client and has to dispose of it.
    /// </summary>
    static FakeClient Challenge(int monster, int distance = 90)
    {
        var client = new FakeClient(7);
        client.Sources["arena.cft"] = $"""
            battle
            zone arena
                map 1 1
                start 20 0 {distance} facing 180
                view 180
                monster foe
                    is {monster}
                    at 20 0 0
            """;
        client.ChangeScript("arena", anew: true);
        client.Advance(10);
        return client;
    }
}
