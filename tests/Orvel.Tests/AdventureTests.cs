/*
 * Plays stretches of the game through a FakeClient and then looks at its state, messages and
 * errors. A test opens a script, lets frames pass so that the stage can get going, moves the hero
 * through a Player or by writing his position, and asserts. Some tests put short scripts of their
 * own into Sources before the game asks for them. Resume carries the saved tables of one client
 * into another, as when a game is closed and loaded again. The pointers reach into a client's
 * state, so they are read while that client is still open.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;

namespace Velmor.Orvel.Tests;

public unsafe class AdventureTests
{
    /// <summary>
    /// FirstMonster is the first of the body numbers that monsters take; HealingStone is the item
    /// that the dungeon test puts into a command slot.
    /// </summary>
    const int FirstMonster = 125, HealingStone = 444;

    [Fact]
    public void A_new_journey_leads_from_the_opening_to_the_village()
    {
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript("kq44_1", anew: true);
        player.WaitFor("world");
        client.Advance(60);
        Assert.Empty(client.Errors);

        player.WalkTo(-20, 100);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        player.WaitFor("village_0");

        player.WalkTo(0, 22);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(40);
        Assert.Contains(2003, client.Messages);
        Assert.Equal(3, client.Member(0)->m_item_array[624]);

        player.WalkTo(20, 140);
        player.WaitFor("world");
        Assert.Empty(client.Errors);
    }

    /// <summary>
    /// The dungeon is the index in m_clear_top that must be raised, and the page is the diary entry
    /// that must have come with it.
    /// </summary>
    [Theory]
    [InlineData("river_0", 0, 21)]
    [InlineData("gob_0", 1, 26)]
    public void A_dungeon_can_be_gone_through_to_its_end(string script, int dungeon, int page)
    {
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript(script, anew: true);
        client.Advance(60);
        // Slot 2 of member 0 gets the stone before the first fight, so that the player has a means
        // of healing through both fights.
        client.Within(core => core.Orvel_SetCommand(2, HealingStone, 0));

        player.FightAll();
        // The road ends here. The 200 frames after it give the next stage time to open, so the
        // second FightAll meets the foes of the hall and not those of the road.
        player.WalkTo(20, -214);
        client.Advance(200);
        player.FightAll();
        // The spoils are looked for where the body of the first monster is, so that body must
        // still exist when the fight is over.
        player.PickUpAt(client.Body(FirstMonster)->m_pos);
        player.WaitFor("world", confirms: true);
        // The diary is asked for only now, since the page is earned by the clear; the check of
        // client.Diary below relies on this call.
        client.Within(core => core.Orvel_FetchDiaryData(0));

        Assert.Equal(1, client.Game->m_clear_top[dungeon]);
        Assert.Equal(1, client.Member(0)->m_numLetter);
        Assert.Contains((page, 1), client.Diary);
        Assert.Empty(client.Errors);
    }

    // A boss that runs at somebody may lie dazed at the way home, and the key that strikes him would answer.
    [Theory]
    [InlineData("river_1", 170)]
    [InlineData("gob_1", 145)]
    [InlineData("lava_1", 132)]
    [InlineData("swamp_1", 142)]
    [InlineData("skyvo_1", 122)]
    [InlineData("river_m_0", 170)]
    [InlineData("gob_m_0", 145)]
    [InlineData("lava_m_0", 132)]
    [InlineData("swamp_m_0", 142)]
    [InlineData("skyvo_m_0", 122)]
    public void Only_who_has_got_away_from_a_boss_is_asked_to_leave_his_hall(string script, float wayHome)
    {
        // MostFoes bounds the sweep over body numbers, 125 to 144, so that helpers of a boss are
        // moved along with him.
        const int Leave = 2112, MostFoes = 20;
        using var client = new FakeClient();
        client.ChangeScript(script, anew: true);
        client.Advance(30);
        // A long prelude with the boss 140 away from the hero, who stays 60 short of the way home.
        // For river_1 that is the boss at -30 and the hero at 110.
        Stand(bossAt: wayHome - 200, at: wayHome - 60, frames: 400);

        // The hero is on the way home, but the boss is only 30 behind him, so the question must
        // not come.
        Stand(bossAt: wayHome - 30, at: wayHome, frames: 5);
        Assert.DoesNotContain(Leave, client.Messages);

        // The hero first steps back off the way home, so that the next line is a new arrival. Now
        // the boss is 150 behind, and the question is due.
        Stand(bossAt: wayHome - 150, at: wayHome - 60, frames: 5);
        Stand(bossAt: wayHome - 150, at: wayHome, frames: 5);
        Assert.Contains(Leave, client.Messages);

        void Stand(float bossAt, float at, int frames)
        {
            while (frames-- > 0)
            {
                // Positions are written again before each frame, because the foes and the hero
                // would otherwise move by their own rules between the steps. Numbers without a
                // body give null and are passed over.
                for (var foe = FirstMonster; foe < FirstMonster + MostFoes; foe++)
                {
                    if (client.Body(foe) != null) client.Body(foe)->m_pos = new Vector3(20, 0, bossAt);
                }
                client.Hero->m_pos = new Vector3(20, 0, at);
                client.Step();
            }
        }
    }

    /// <summary>
    /// The reminder is the message expected for treasure left lying; gob_m_0 has one of its own,
    /// 3115 instead of 2108.
    /// </summary>
    [Theory]
    [InlineData("river_1", 2108)]
    [InlineData("lava_1", 2108)]
    [InlineData("swamp_1", 2108)]
    [InlineData("skyvo_1", 2108)]
    [InlineData("river_m_0", 2108)]
    [InlineData("gob_m_0", 3115)]
    [InlineData("lava_m_0", 2108)]
    [InlineData("swamp_m_0", 2108)]
    [InlineData("skyvo_m_0", 2108)]
    public void Who_leaves_a_boss_s_treasure_lying_is_told_of_it_after_a_while_each_time(string script, int reminder)
    {
        using var client = new FakeClient();
        client.ChangeScript(script, anew: true);
        client.Advance(90);
        client.Game->m_clear_top[0] = 1;
        // The monsters are reached through the running core, which is why this happens inside
        // Within. Those already dead are left out, so nobody gives up twice.
        client.Within(_ =>
        {
            foreach (var monster in Run.Current.Get<Border.Seat>().Core!.World.Monsters.All)
                if (monster.IsAlive) monster.GiveUp();
        });
        // What is said in these 500 frames is thrown away. The next 200 must then bring exactly
        // one message: silence, a second reminder or any other message fails.
        client.Advance(500);
        client.Messages.Clear();

        client.Advance(200);

        Assert.Equal([reminder], client.Messages);
    }

    [Theory]
    [InlineData("river_0", 296)]
    [InlineData("gob_0", 266)]
    public void Who_has_stayed_is_asked_again_only_when_he_comes_back(string script, float endOfRoad)
    {
        const int Leave = 2112;
        using var client = new FakeClient();
        client.ChangeScript(script, anew: true);
        client.Advance(30);
        // Each pair is a distance from the end of the road and the number of questions asked so
        // far. Coming within 50 asks once, and going on to the end doesn't ask again. Stepping
        // back to 30 is silent, but returning to 0 asks a second time. After a retreat to 100,
        // reaching 50 asks the third time, and the last step to 0 adds nothing.
        foreach (var (steps, asked) in new[] { (50, 1), (0, 1), (30, 1), (0, 2), (100, 2), (50, 3), (0, 3) })
        {
            client.Hero->m_pos = new Vector3(20, 0, endOfRoad - steps);
            client.Advance(10);
            Assert.Equal(asked, client.Messages.Count(message => message == Leave));
        }
    }

    [Fact]
    public void A_resumed_stage_begins_as_it_was_recorded()
    {
        using FakeClient first = new(), client = new();
        var player = new Player(first);
        first.ChangeScript("gob_0", anew: true);
        first.Advance(60);
        player.FightAll();
        // Going on to gob_1 and back makes gob_1 the former script, which Resume copies along with
        // the tables.
        first.ChangeScript("gob_1");
        first.Step();
        first.ChangeScript("gob_0");
        first.Step();
        Resume(client, "gob_0", first);

        // The slain foes stay away, as the spawn bits were carried over. The hero stands at -170,
        // near the way out at -214 by which the dungeon test leaves this road, and not at the
        // place of a new start.
        Assert.True(client.Body(FirstMonster) == null);
        Assert.Equal(-170, client.Hero->m_pos.Z);
    }

    // A won fight is saved as soon as the boss has fallen, and goes on at the road.
    [Fact]
    public void The_road_has_all_its_places_for_who_was_saved_in_a_stage()
    {
        using FakeClient first = new(), client = new();
        first.ChangeScript("gob_0", anew: true);
        first.Advance(60);
        new Player(first).FightAll();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        // The state was saved inside gob_0, yet the script that opens is the world map, so the map
        // has to set up its places without having been visited before.
        Resume(client, "world", first);

        var player = new Player(client);
        // The village lies here on the map; a caravan that leaves the village also arrives at this
        // place.
        player.WalkTo(-4, 80);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        player.WaitFor("village_0");
    }

    /// <summary>
    /// The second value says how many hoards are still owed after loading: one if the money was
    /// left lying, none if it was gathered before the save.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_money_that_a_boss_leaves_and_the_letter_are_kept_for_who_closes_the_window_at_once(bool gathers, int lies)
    {
        const int Hoard = 600;
        using FakeClient first = new(), client = new();
        first.ChangeScript("lava_1", anew: true);
        first.Advance(200);
        // Only the first monster gives up, which ends the fight without a blow and leaves the
        // spoils on the ground for the next 30 frames.
        first.Within(_ => Run.Current.Get<Border.Seat>().Core!.World.Monsters.All[0].GiveUp());
        first.Advance(30);
        if (gathers) new Player(first).WalkTo(25, -37);
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        // The purse is read before the first Resume, so the difference below is only what loading
        // pays out.
        var before = client.Member(0)->m_wuz;

        for (var time = 0; time < 2; time++)
        {
            // The second time the client is loaded from its own state. The difference must still
            // be 600 and not 1200, and the letters 1 and not 2: a save that has been paid out
            // doesn't pay again.
            Resume(client, "world", time == 0 ? first : client);
            Assert.Equal((lies * Hoard, 1), (client.Member(0)->m_wuz - before, (int)client.Member(0)->m_numLetter));
        }
    }

    [Fact]
    public void Who_wins_the_comet_again_has_its_letter_already()
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        // The scene of the comet is entered twice with 30 frames after each entry, the last ones
        // after the loop. A letter given per visit would make the count 2.
        for (var time = 0; time < 2; time++)
        {
            client.Advance(30);
            client.ChangeScript("kq44_3");
        }
        client.Advance(30);
        Assert.Equal(1, client.Member(0)->m_numLetter);
    }

    [Fact]
    public void Who_has_missed_the_end_of_the_last_fight_still_comes_to_the_shore()
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        // The clear is written by hand and the scene after the fight is never shown, so the map
        // alone must notice it and lead on to last_0.
        client.Game->m_clear_top[13] = 1;
        client.ChangeScript("world");
        new Player(client).WaitFor("last_0");
    }

    [Theory]
    [InlineData(0, "thief_1", 31)]
    [InlineData(13, "last_5", 14)]
    public void A_scene_that_begins_with_a_loaded_game_is_saved_with_its_place(int dungeon, string scene, int place)
    {
        using var client = new FakeClient();
        // The scene is replaced by one that does nothing, so the saved place must come from the
        // way into it and not from anything the scene does.
        client.Sources[scene + ".cft"] = "scene";
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        // The raised clear is what makes the map start the scene by itself: index 0 leads to
        // thief_1 and index 13 to last_5.
        client.Game->m_clear_top[dungeon] = 1;
        client.ChangeScript("world");

        new Player(client).WaitFor(scene);

        Assert.Equal(place, client.SavedPlace);
    }

    [Fact]
    public void A_save_from_the_menu_that_opens_on_arrival_names_the_place_too()
    {
        const int Village = 31;
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.ChangeScript("world");
        // The button is pressed in each frame from the very first, so the menu gets its chance as
        // early as the map allows it, before the caravan has walked anywhere.
        for (var frame = 0; frame < 60; frame++) client.Step(Player.Press(PadStatusFlag.PAD_BUTTON_B));

        Assert.Equal(Village, client.Game->m_location);
    }

    [Fact]
    public void Who_still_runs_out_of_the_last_place_does_not_run_past_its_sign()
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        var player = new Player(client);
        client.ChangeScript("world");
        // The stick is held in one direction from before the arrival, as by somebody who ran out
        // of the village. Z has to stay at exactly 80 for the whole second.
        for (var frame = 0; frame < 60; frame++) client.Step(player.Lean(Vector3.UnitZ));
        Assert.Equal(80, client.Hero->m_pos.Z);

        // Another way is a new one.
        client.Step(player.Lean(Vector3.UnitX));
        client.Step(player.Lean(Vector3.UnitX));
        Assert.True(client.Hero->m_pos.X > -4);
    }

    // From the port's edge, from the fog, from where nobody reaches over the ford, and from Lurrow's houses beside Oatmeadow.
    [Theory]
    [InlineData(-107, -30, -136)]
    [InlineData(3, -84.5f, 40)]
    [InlineData(-34, 114, -4)]
    public void The_caravan_comes_back_to_a_place_that_it_entered_before_its_sign_was_seen(float x, float z, float back)
    {
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.ChangeScript("world");
        client.Advance(90);

        player.WalkTo(x, z);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(90);
        // The visit is cut short by asking for the map directly, so only what was noted on
        // entering can tell where the caravan belongs.
        client.ChangeScript("world");
        client.Advance(30);

        Assert.Equal(back, client.Hero->m_pos.X);
    }

    [Theory]
    [InlineData(0, "lava_0", 6)]
    [InlineData(10, "lava_m_0", 22)]
    public void The_ferry_obeys_the_choice_of_level_and_is_saved_as_landed(int choice, string script, int place)
    {
        // The choice answers the question about the level that the ferry asks before it sails: 0
        // leads to lava_0 and 10 to lava_m_0, and each has a place number of its own.
        using var client = new FakeClient { Choice = choice };
        var player = new Player(client);
        client.ChangeScript("port_0", anew: true);
        client.Advance(30);
        // Index 1 is the one that gob_0 raises in the dungeon test; it is set here before the walk
        // to the ferry.
        client.Game->m_clear_top[1] = 1;

        player.WalkTo(20, 12);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);

        player.WaitFor(script);
        Assert.Equal(place, client.SavedPlace);
    }

    [Fact]
    public void The_smith_gives_a_plan_to_who_comes_without_one_in_the_second_year()
    {
        const int Plan = 654;
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        // The year is raised while the village is already open, so the smith must look at it when
        // he is spoken to and not when the stage begins.
        client.Game->m_year = 2;

        player.WalkTo(69, 40);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(200);

        Assert.Equal(1, client.Member(0)->m_item_array[Plan]);
    }

    // From the far bank, and from beside the isles, where there is no sign.
    [Theory]
    [InlineData(0, -110)]
    [InlineData(-30, -105)]
    public void A_touched_place_beyond_the_ford_is_reached_without_going_back_to_the_crossing(float x, float z)
    {
        // The number given as touched must be the one after "touch" in the script below.
        const int Isles = 3;
        using var client = new FakeClient();
        client.Sources["field.cft"] = """
            zone world
                map 33 0
                start 20 0 60
                spot bank
                    at 0 0 -110
                    radius 16
                    location 10 area 1 stream 0 road 40 -50
                spot isles
                    at -36 0 -124
                    touch 3
                    location 52 area 1 dungeon 11 road 40 -50 0 -110
            """;
        client.Within(core => core.Orvel_SetHotStart(1));
        client.ChangeScript("field", anew: true);
        client.Advance(90);
        new Player(client) { View = 0 }.WalkTo(x, z);

        for (var frame = 0; frame < 60; frame++)
        {
            // An impatient player touches it again on the way.
            if (frame is 0 or 10) client.Touched = Isles;
            client.Advance(1);
            // This is checked in each frame and not just at the end. A detour over the crossing
            // would leave the strip between -128 and -100 for a while, even if the caravan arrived
            // at the isles afterwards.
            Assert.InRange(client.Hero->m_pos.Z, -128, -100);
        }
        Assert.InRange(client.Hero->m_pos.X, -40, -30);
    }

    [Fact]
    public void Whose_sign_is_seen_can_be_entered_while_the_caravan_still_walks_by_itself()
    {
        // Port is the "touch" number of the second spot; Welcome is the message that the first one
        // says when it is opened.
        const int Port = 2, Welcome = 2001;
        using var client = new FakeClient();
        client.Sources["field.cft"] = """
            zone world
                map 33 0
                start 20 0 60
                spot village
                    at 20 0 150
                    radius 28
                    location 1 area 0 town 31
                    open
                        say 2001
                spot port
                    at 20 0 280
                    touch 2
                    location 8 area 0 town 38
            """;
        client.Within(core => core.Orvel_SetHotStart(1));
        client.ChangeScript("field", anew: true);
        client.Advance(90);
        var player = new Player(client) { View = 0 };
        player.WalkTo(20, 150);

        client.Touched = Port;
        // Three frames are too few to leave the village, whose radius is 28 around the hero's
        // position, so the button must open it although the caravan is on its way to the port.
        client.Advance(3);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(5);
        Assert.Contains(Welcome, client.Messages);
    }

    [Fact]
    public void The_caravan_travels_on_when_its_room_is_lost_at_the_gate()
    {
        const int Together = 20;
        using var client = new FakeClient(1, records: true) { Choice = Together };
        client.Sources["field.cft"] = "zone world\n    map 33 0\n    start 20 0 60\nstart\n    level 2 river_0";
        client.Within(core => core.Orvel_SetHotStart(1));
        client.ChangeScript("field", anew: true);
        var player = new Player(client) { View = 0 };
        client.Advance(90);

        // The first step only meets the question about the level, and the hero doesn't move. Once
        // the room is lost, the walk to 100 must work again.
        client.Step(player.Lean(Vector3.UnitZ));
        Assert.Equal(60, client.Hero->m_pos.Z);

        player.WalkTo(20, 100);
        Assert.InRange(client.Hero->m_pos.Z, 95, 105);
        Assert.Equal("field", client.Script);
        string[] music = ["> FadeOutBgmParam", "> GetPlaySoundStatusParam"];
        // Only these two names are kept, so equality asks for one fade followed by one look at the
        // sound, with no repetition of either.
        Assert.Equal(music, client.Recorder.Calls.Where(music.Contains));
    }

    /// <summary>
    /// The side is the bank on which the hero begins, the goal a Z on the other one, and the
    /// location what the global table must hold once he is back on the map.
    /// </summary>
    [Theory]
    [InlineData("stream_0", -160, 10)]
    [InlineData("stream_1", 145, 5)]
    public void In_a_dry_year_the_stream_lets_everybody_through(string side, int goal, int location)
    {
        const int StandsAt = 80;
        using var client = FakeClient.Begin($"scene\nstart\n    drought on\n    script {side}");
        var player = new Player(client);
        player.WaitFor("stream_2");

        player.WalkTo(20, goal);
        player.WaitFor("world");

        // The buffer has the same 3072 words that Resume uses for this table. It is pinned only
        // during the call, which has to fill it before it returns.
        var words = new long[3072];
        client.Within(core =>
        {
            fixed (long* first = words) core.Orvel_ReadGlobalTBL(first);
        });
        Assert.Equal(location, words[StandsAt]);
    }

    [Theory]
    [InlineData("kq44_3")]
    [InlineData("thief_1")]
    [InlineData("memory")]
    [InlineData("qarn_2")]
    public void A_scene_leads_back_to_the_world_map(string scene)
    {
        using var client = new FakeClient();
        client.ChangeScript(scene, anew: true);

        new Player(client).WaitFor("world");

        Assert.Empty(client.Errors);
    }

    [Fact]
    public unsafe void A_scene_such_as_that_of_a_defeat_leaves_the_caravan_in_its_place()
    {
        const int Isles = 11;
        // The wait leaves time to add the source of defeat before the running script asks for it.
        using var client = FakeClient.Begin($"place {Isles}\nstart\n    wait 60\n    script defeat");
        client.Sources["defeat.cft"] = "scene\nstart\n    wait 900";

        client.Advance(200);

        // After 200 frames the 60 of the first script are over and the 900 of the scene are not,
        // so the scene is still running. It names no place, and 11 must have stayed.
        Assert.Equal(("defeat", Isles), (client.Script, client.Game->m_location));
    }

    // A room takes its members to its stage from wherever they stand on the map, and they come back there.
    [Theory]
    [InlineData("town 31", 31)]
    [InlineData("dungeon 0 elements 2 4", 0)]
    public void The_way_home_is_saved_with_the_place_at_which_the_caravan_stands(string landmark, int place)
    {
        using var client = new FakeClient();
        client.Sources["field.cft"] = $"""
            zone world
                map 33 0
                start 20 0 60
                spot landmark
                    at 20 0 60
                    radius 28
                    location 1 area 0 {landmark}
            """;
        client.Sources["stage.cft"] = "place 11\nstart\n    script world";
        // This map has the same landmark under the hero's start, and goes on to a scene after 9
        // frames so that the last check has one to wait for.
        client.Sources["world.cft"] = client.Sources["field.cft"] + "\nstart\n    wait 9\n    script thief_1";
        client.Within(core => core.Orvel_SetHotStart(1));
        client.ChangeScript("field", anew: true);
        client.Advance(90);

        client.ChangeScript("stage");
        using var restarted = new FakeClient();
        // Only the stage is handed over, not the map with the landmark. The place expected below
        // must therefore come out of the copied tables.
        restarted.Sources["stage.cft"] = client.Sources["stage.cft"];
        Resume(restarted, "stage", client);
        new Player(restarted).WaitFor("world");
        // The stage names place 11, so an 11 here would mean that the way home was saved with the
        // stage instead of the caravan's spot.
        Assert.Equal(place, restarted.SavedPlace);

        new Player(client).WaitFor("world");
        Assert.Equal(place, client.SavedPlace);

        // A scene on the road is none of its places.
        new Player(client).WaitFor("thief_1");
        Assert.Equal(place, client.SavedPlace);
    }

    /// <summary>
    /// Loads the state of one client into another and opens the script. All three tables are read
    /// before the first is written, so both may be the same client. ResumeStartInit comes after the
    /// writes, and the script is opened without anew, which would begin a new journey instead of
    /// the loaded one.
    /// </summary>
    static void Resume(FakeClient client, string script, FakeClient saved)
    {
        var words = new long[3072];
        var spawns = new long[9];
        var former = new byte[260];
        saved.Within(core =>
        {
            fixed (long* first = words) core.Orvel_ReadGlobalTBL(first);
            fixed (long* bits = spawns) core.Orvel_ReadBitSpawnTBL(bits);
            fixed (byte* name = former) core.Orvel_ReadBeforeScriptName(name);
        });
        client.Within(core =>
        {
            fixed (long* first = words) core.Orvel_WriteGlobalTBL(first);
            fixed (long* bits = spawns) core.Orvel_WriteBitSpawnTBL(bits);
            fixed (byte* name = former) core.Orvel_WriteBeforeScriptName(name);
            core.Orvel_ResumeStartInit();
        });
        client.ChangeScript(script);
        client.Advance(60);
    }
}
