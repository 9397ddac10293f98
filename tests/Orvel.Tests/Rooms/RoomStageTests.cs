/*
 * Plays whole stages with several fake clients, each with a core of its own, and compares what
 * they see. A test opens a FakeRoom on a script, lets clients join with different delays, calls
 * SetOut, and then leads them by Walk, Fight and Tap or lets time pass with Advance and Until. The
 * stages are small scripts kept here as text, or dungeons of the game. Many cases turn on the
 * moment at which a member joins, loses his link or hosts no longer, so the order of the calls and
 * the counts of frames are part of what is tested.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Entries;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Orvel.Tests;

/// <summary>
/// In Cave, walking triggers the events: the chest, weight, plate and trap of the mouth set flags 5
/// to 7 and one gimmick, the way leads to the hall, and the hall's door to cave_1, whose boss ends
/// the stage with result entry 8. The coordinates in the tests are those of the scripts, so moving
/// a spot there means moving the walks here.
/// </summary>
public unsafe class RoomStageTests
{
    /// <summary>
    /// The first is what the chest in Cave holds.
    /// </summary>
    const int HealingStone = 444, LifeStone = 446, KillEvent = 1;

    // Nothing in it speaks of rooms.
    static readonly Dictionary<string, string> Cave = new()
    {
        ["cave_0.cft"] = """
            battle
            zone mouth
                map 27 0
                start 20 0 20
                monster first
                    is 1
                    at 20 0 200
                    die
                        set 5
                monster ambush
                    is 4
                    at -200 0 -250
                    hidden
                chest box
                    is 2
                    at -60 0 32 facing 180
                    holds 444
                item crystal
                    is 10
                    at 60 0 -20
                item weight
                    is 18
                    at 120 0 20
                spot plate
                    is 18
                    at 120 0 -60
                    radius 14
                    carry
                        gimmick 1 on
                spot trap
                    at -100 0 -60
                    enter
                        hide trap
                        show ambush
                        set 6
                spot way
                    at 20 0 -100
                    radius 10
                    enter
                        fade out 15
                        wait 15
                        go hall
                spot out
                    at 220 0 20
                    enter
                        script world
                enter
                    fade in 15
                    beside
                        until gimmick 1
                        set 7
            zone hall
                map 27 1 ahead
                start 20 0 20
                monster guard
                    is 2
                    at 20 0 250
                spot door
                    at 20 0 -60
                    enter
                        script cave_1
                enter
                    fade in 15
            """,
        ["cave_1.cft"] = """
            battle
            zone lair
                map 27 2
                start 20 0 20
                monster maw
                    is 20
                    at 20 0 120
                enter
                    say 2103 by 0
                    boss maw
                clear
                    wait 30
                    finish 8 then world
            """,
    };

    /// <summary>Who lacks the ticket has a last scene without end.</summary>
    static readonly Dictionary<string, string> Lair = new()
    {
        ["cave_1.cft"] = """
            place 6
            battle
            zone lair
                map 27 2
                start 20 0 20
                monster maw
                    is 20
                    at 20 0 120
                enter
                    boss maw
                clear
                    until no loot
                    scene
                        if no item 845
                            wait 30000
                        heard 8
                        post 2109
                        finish 8 then world
            """,
    };

    /// <summary>
    /// The second member gets half the host's delay, rounded down: 0, 1 and 2 frames for the three
    /// cases. Messages of the two thus take different times, and the members must agree all the
    /// same once things have settled.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    public void Three_play_one_stage_with_a_late_join_and_a_change_of_host(int delay)
    {
        using var room = new FakeRoom("cave_0", Cave);
        FakeClient host = room.Join(delay), second = room.Join(delay / 2);
        RoomLink hostLink = host.Link!, secondLink = second.Link!;
        room.SetOut();
        Assert.Equal(2, second.Members());

        // The death of the first monster sets flag 5 and clears the mouth, as the ambush is still
        // hidden.
        room.Fight(() => host.Monsters() == 0, host, second);
        room.Walk(second, -60, 20);
        room.Tap(PAD_BUTTON_A, second);
        // The weight lies at z 20 and the plate at z -60 with a radius of 14. He lifts the one
        // with B, carries it to z -46, at the plate's edge, and puts it down there. That turns on
        // gimmick 1, for which the script waits before it sets flag 7.
        room.Walk(second, 120, 14);
        room.Tap(PAD_BUTTON_B, second);
        room.Advance(40);
        room.Walk(second, 120, -46);
        room.Tap(PAD_BUTTON_B, second);
        // The trap shows the ambush and sets flag 6, which is why one monster lives again below.
        room.Walk(second, -100, -60);
        room.Advance(60);
        Assert.All([HealingStone, LifeStone], stone => Assert.Contains(stone, host.Loot()));
        Assert.Equal(1, host.Monsters());
        Assert.All([5, 6, 7], flag => Assert.True(host.HasFlag(flag), $"flag {flag}"));
        RoomPlay.AssertAlike(host, second);

        // He has seen none of these events, so his sight can match only if flags, loot, bodies and
        // gimmicks are handed to him on joining.
        var late = room.Join(delay);
        room.Advance(150);
        Assert.Equal(3, late.Members());
        RoomPlay.AssertAlike(host, second, late);

        // From here another member has to lead the monsters, and the hit points must still agree
        // after the fight.
        hostLink.ForceLeave();
        room.Fight(() => late.Monsters() == 0, second, late);
        room.Advance(90);
        Assert.Equal(2, late.Members());
        RoomPlay.AssertAlike(second, late);
        // Two monsters have died in the mouth, the first and the ambush, and each kill may count
        // for one member alone. The link of the host who has gone is kept and asked too, as the
        // first kill may be his.
        Assert.Equal(2, new[] { hostLink, secondLink, late.Link! }.Sum(link => link.Scored.Count(kind => kind == KillEvent)));

        // One member steps on the way, and the whole party must be taken to the hall.
        room.Walk(late, 20, -100);
        room.Until(() => second.Zone() == 1 && late.Zone() == 1);
        room.Advance(90);
        var last = room.Join(delay);
        room.Advance(150);
        RoomPlay.AssertAlike(second, late, last);

        // The door changes the script and not just the zone. The wait also asks for three members
        // on each client, so the fight begins when everybody has been introduced again.
        room.Walk(last, 20, -60);
        room.Until(() => new[] { second, late, last }.All(client => client is { Script: "cave_1" } && client.Members() == 3));
        room.Fight(() => late.Link!.ContinueIsOpen, second, late, last);
        room.Until(() => secondLink.ContinueIsOpen && last.Link!.ContinueIsOpen);
        Assert.All([second, late, last], client =>
        {
            // Just one result, and entry 8 set by the script's finish. Flag 5 belongs to cave_0
            // and must be gone in the next script. Each member agrees to go on as soon as he has
            // been looked at; the room restarts when all have Restart as their status.
            Assert.Equal([0], client.Link!.Results);
            Assert.Equal(1, client.Game->m_clear_top[8]);
            Assert.False(client.HasFlag(5));
            client.Link!.AgreeToGoOn();
        });

        room.Until(() => new[] { second, late, last }.All(client => client.Link!.StandsBy));
        room.Advance(60);
        // The stage is fresh: the first monster stands again, and the ambush is hidden and isn't
        // counted.
        Assert.Equal(("cave_0", 1), (late.Script, late.Monsters()));
        RoomPlay.AssertAlike(second, late, last);
    }

    /// <summary>
    /// Position is compared before and after 200 frames with the stick held, for the host and for
    /// the monster with handle 125. The host alone has said he is ready, so neither may have moved.
    /// </summary>
    [Fact]
    public void Nobody_moves_before_all_are_ready()
    {
        using var room = new FakeRoom("cave_0", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.Until(() => guest.Link!.StandsBy);
        var before = (host.Hero->m_pos.Z, host.Body(125)->m_pos.Z);

        room.Tap(PAD_BUTTON_A, host);
        room.Pads = _ => new PadStatusParam { m_stickYF = 1 };
        room.Advance(200);
        Assert.Equal(before, (host.Hero->m_pos.Z, host.Body(125)->m_pos.Z));

        room.Tap(PAD_BUTTON_A, guest);
        room.Advance(30);
        // Now both are ready, and the same kind of input has to move the host.
        Assert.False(host.Link!.StandsBy || guest.Link!.StandsBy);
        Assert.NotEqual(before.Item1, host.Hero->m_pos.Z);
    }

    // The guest's first flags may name a zone that the party has left by the time it stands.
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    [InlineData(24)]
    [InlineData(36)]
    public void Who_joins_while_the_party_is_on_its_way_ends_up_with_it(int after)
    {
        using var room = new FakeRoom("cave_0", Cave);
        var host = room.Join(0);
        room.SetOut();
        // Stops short of the way, which begins at z -90, so the host is still in the mouth when
        // the count of frames starts.
        room.Walk(host, 20, -70);
        room.Pads = client => client == host && host.Zone() == 0 ? new PadStatusParam { m_stickYF = -1 } : default;
        // The counts spread the join over the last steps, the fade of 15 frames, the wait of 15
        // and the time around the change of zone, in which the room's zone and the one first told
        // to the guest can differ.
        room.Advance(after);

        var guest = room.Join(4);
        room.Advance(300);

        // The guest must be in the hall and see both members, wherever the host was when he
        // joined.
        Assert.Equal((1, 2), (guest.Zone(), guest.Members()));
        RoomPlay.AssertAlike(host, guest);
    }

    [Fact]
    public void Who_still_loads_as_the_party_goes_on_and_its_host_leaves_ends_up_where_the_room_is()
    {
        using var room = new FakeRoom("cave_0", Cave);
        var host = room.Join(1);
        room.SetOut();
        var guest = room.Join(3);
        host.Within(_ =>
        {
            // Orders the change to cave_1 straight from the host's core, with the line of the
            // hall's door, though the host stands in the mouth. That saves the walk and puts the
            // change into the time in which the guest still loads cave_0.
            var core = Run.Current.Get<Border.Seat>().Core!;
            core.Remote.Passages.Order(core.Stage.Script!.Lines.Values.OfType<Way>().First(way => way.Name == "cave_1"), isDark: false);
        });
        // Long enough for the order to go out, with the host's delay of 1, before he leaves. The
        // guest then has nobody else to tell him where the room is, and must still get to cave_1
        // and begin the boss's fight there.
        room.Advance(6);
        host.Link!.ForceLeave();
        room.Until(() => guest.Script == "cave_1" && guest.Game->m_bBossStage == 1);
    }

    /// <summary>
    /// The three ways out end in different scripts: the spot at x 220 leads to the world map,
    /// ForceLeave parks the client in qarn_8, and closing the room sends the guest to the world map
    /// too.
    /// </summary>
    [Theory]
    [InlineData("walks out", "world")]
    [InlineData("loses the link", "qarn_8")]
    [InlineData("the room closes", "world")]
    public void A_guest_who_leaves_has_his_own_member_and_world_back(string how, string script)
    {
        using var room = new FakeRoom("cave_0", Cave);
        // The two games are made different before they meet: the host is in year 7, and the guest
        // has cleared entry 3 twice.
        var host = room.Join(1, client => client.Game->m_year = 7);
        var guest = room.Join(2, client => client.Game->m_clear_top[3] = 2);
        room.SetOut();
        // In the room the guest plays in the host's world, so he sees year 7 and none of his own
        // clears.
        Assert.Equal((7, 0), (guest.Game->m_year, guest.Game->m_clear_top[3]));

        if (how == "walks out") room.Walk(guest, 220, 20);
        else if (how == "loses the link") guest.Link!.ForceLeave();
        else room.Close();
        room.Advance(120);

        // His own year and clears are back, so nothing of the host's world has been kept in his
        // game.
        Assert.Equal((script, 1, 2), (guest.Script, guest.Game->m_year, guest.Game->m_clear_top[3]));
        // Closing the room ends the host's link as well, and then there is no view left to count
        // members in.
        if (host.Link != null) Assert.Equal(1, host.Members());
        guest.ChangeScript("home");
        room.Advance(30);
        // Looks at the next script after the room too: the hero there must be tied to the work of
        // member 0 again, and not to that of a seat he had as a guest.
        Assert.Equal((nint)guest.Member(0), guest.Hero->m_workPtr);
    }

    [Fact]
    public void The_game_is_over_when_the_last_has_fallen_and_nobody_tries_again()
    {
        using var room = new FakeRoom("cave_0", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        var links = new[] { host.Link!, guest.Link! };
        room.SetOut();

        // With the host still standing the game must go on, so 200 frames later the guest is still
        // in the same script.
        guest.Member(0)->m_base.m_hpNow = 0;
        room.Advance(200);
        Assert.Equal("cave_0", guest.Script);

        host.Member(0)->m_base.m_hpNow = 0;
        room.Until(() => Array.TrueForAll(links, link => link.ContinueIsOpen));
        // Shutting the question without AgreeToGoOn is the answer no. The room then has to close
        // and both clients go to qarn_2, with the single result 1, where a won stage gives 0.
        foreach (var link in links) link.ContinueIsOpen = false;
        room.Until(() => host.Script == "qarn_2" && guest.Script == "qarn_2");
        Assert.True(room.IsClosed);
        Assert.All(links, link => Assert.Equal([1], link.Results));
    }

    // The second one would read for ever, and is fetched.
    [Theory]
    [InlineData(200)]
    [InlineData(9000)]
    public void The_last_fight_begins_for_both_at_once_however_long_one_of_them_reads(int frames)
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3, client => client.ReadingFrames = frames);
        room.SetOut();
        // Nobody presses a button, so after 100 frames both still have the boss's opening line
        // before them, and the fight may not have begun for either.
        room.Advance(100);
        Assert.Equal((0, 0), (host.Game->m_bBossStage, guest.Game->m_bBossStage));
        // The patience of 650 frames is far below 9000, so in the second case the fight begins
        // only if the guest is taken out of his reading. Ten frames more cover the way of the news
        // to him.
        room.Until(() => host.Game->m_bBossStage == 1, patience: 650);
        room.Advance(10);
        Assert.Equal(1, guest.Game->m_bBossStage);
    }

    [Fact]
    public void The_last_fight_begins_for_all_others_at_once_when_one_never_comes()
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3, client => client.ReadingFrames = 300);
        // He is frozen as well as slow to read, so nothing comes from him, while the guest's 300
        // frames are merely long.
        var missing = room.Join(2, client => client.ReadingFrames = 9000);
        room.SetOut();
        room.Frozen.Add(missing);
        room.Until(() => host.Game->m_bBossStage == 1);
        // Gives the camera and the scene time to end. After that both must be free to walk, which
        // the change in z shows, and neither may still be reading.
        room.Advance(45);
        var before = (host.Hero->m_pos.Z, guest.Hero->m_pos.Z);
        room.Pads = _ => new PadStatusParam { m_stickYF = 1 };
        room.Advance(10);
        Assert.NotEqual(before.Item1, host.Hero->m_pos.Z);
        Assert.NotEqual(before.Item2, guest.Hero->m_pos.Z);
        Assert.False(host.IsReading || guest.IsReading);
    }

    [Fact]
    public void Nobody_wins_a_stage_because_a_member_says_that_he_waits_at_its_end()
    {
        // The script's finish is its seventeenth line, counted from one. Adding or removing a line
        // above it in the text below moves this number, and the forged news would then speak of
        // another line.
        const int FinishLine = 17;
        using var room = new FakeRoom("den_0", new()
        {
            ["den_0.cft"] = """
                battle
                zone mouth
                    map 27 0
                    start 20 0 20
                    monster first
                        is 1
                        at 20 0 200
                zone lair
                    map 27 1
                    start 20 0 20
                    monster maw
                        is 20
                        at 20 0 120
                    enter
                        boss maw
                    clear
                        finish 8 then world
                """,
        });
        FakeClient host = room.Join(1), forger = room.Join(3);
        room.SetOut();
        // The mouth is cleared so that no living monster stands in the host's way, yet the boss in
        // the lair hasn't been fought. The claim that a member waits at the finish must then bring
        // no result, even after 250 frames.
        room.Fight(() => host.Monsters() == 0, host);
        forger.Link!.Forge(NewsKind.Here, key: FinishLine);
        room.Advance(250);
        Assert.Empty(host.Link!.Results);
    }

    [Fact]
    public void A_host_hears_the_others_whatever_one_of_them_pretends_to_tell_as_host()
    {
        using var room = new FakeRoom("cave_0", Cave);
        FakeClient host = room.Join(1), guest = room.Join(1), forger = room.Join(1);
        room.SetOut();
        room.Fight(() => host.Monsters() == 0, host);
        // Sends 3000 forged news as if the sender were telling what a host tells. The guest's own
        // news afterwards, of the opened chest, must still reach the host, who sees it by the
        // stone among his loot.
        for (var i = 0; i < 3000; i++) forger.Link!.Forge(NewsKind.Told);
        room.Walk(guest, -60, 20);
        room.Tap(PAD_BUTTON_A, guest);
        room.Advance(60);
        Assert.Contains(HealingStone, host.Loot());
    }

    [Fact]
    public void Who_has_fallen_in_the_last_fight_gets_up_when_the_others_win_it()
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        // Set after the opening line is over, so he falls within the fight. The 100 frames show
        // that he stays down while it lasts, and so that his hit points at the end come from the
        // victory.
        guest.Member(0)->m_base.m_hpNow = 0;
        room.Advance(100);
        Assert.Equal(0, guest.Member(0)->m_base.m_hpNow);
        // The end is judged by what the guest sees, since he is the one who has to get up.
        room.Fight(() => guest.Monsters() == 0, host);
        room.Advance(10);
        Assert.True(guest.Member(0)->m_base.m_hpNow > 0);
    }

    /// <summary>
    /// The same text of cave_1 is played as lair_0 and as cave_1. As lair_0 it is a stage of its
    /// own without a chest; as cave_1 it shares its stage with cave_0, which has one. So the answer
    /// has to look at the whole stage and not at the script alone.
    /// </summary>
    [Theory]
    [InlineData("lair_0", false)]
    [InlineData("cave_0", true)]
    [InlineData("cave_1", true)]
    public void Only_where_a_stage_has_chests_is_anybody_asked_to_open_them(string script, bool hasChests)
    {
        const int SeedOfChests = 12, Chests = 5;
        // The dictionary is copied, so the shared Cave isn't changed. The seed is set before
        // anybody joins, because the host gives it to his core when his first script is loaded.
        using var room = new FakeRoom(script, new(Cave) { ["lair_0.cft"] = Cave["cave_1.cft"] }) { Seed = SeedOfChests };
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        Assert.Equal((hasChests, hasChests), (IsAsked(host), IsAsked(guest)));

        // The host, on either core.
        bool IsAsked(FakeClient client)
        {
            // Starts at a value that no case expects, and the work in Within replaces it.
            var condition = -1;
            client.Within(_ => condition = Run.Current.Get<Border.Seat>().Core!.Roster.AtSeat(0)->m_bonus);
            return condition == Chests;
        }
    }

    // By its seed he knows whether the room still plays the same stage.
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Who_loses_the_link_after_the_boss_has_fallen_has_won_once(bool comesBack, bool isNextStage)
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Fight(() => guest.Monsters() == 0, host, guest);
        // Time enough for the script's wait of 30 after the fall, so the guest loses the link with
        // the victory behind him.
        room.Advance(60);
        guest.Link!.ForceLeave();
        room.Advance(30);
        // Another seed means another stage. If he comes back then, the old victory must neither be
        // lost nor be counted for the new stage.
        if (isNextStage) room.Seed++;
        if (comesBack) room.TakeIn(guest, 1);
        room.Advance(60);
        // The client saves as soon as it is asked for the world map.
        guest.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD, 0, 0));
        Assert.Equal(1, guest.Game->m_clear_top[8]);
    }

    [Fact]
    public void Who_loses_the_room_while_its_next_stage_loads_has_not_won_once_more()
    {
        // The script gets a second heading line, boss, and is a stage of one script, so going on
        // loads the same text again.
        using var room = new FakeRoom("lair_0", new() { ["lair_0.cft"] = Cave["cave_1.cft"].Replace("battle", "battle\nboss") });
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Fight(() => host.Link!.ContinueIsOpen && guest.Link!.ContinueIsOpen, host, guest);
        // The list still holds the steps of the first load. Without clearing it the wait below
        // would end at once, and the link would be lost too early.
        guest.Steps.Clear();
        room.Seed++;
        foreach (var client in (FakeClient[])[host, guest]) client.Link!.AgreeToGoOn();
        // Leaves at the very step at which the new script is loaded and nothing in it has been
        // played. The boss's entry must still stand at 1 afterwards.
        room.Until(() => guest.Steps.Contains((int)OrvelScriptStep.SEND_STEP_SCRIPT_LOADED));
        guest.Link!.ForceLeave();
        room.Advance(60);
        guest.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD, 0, 0));
        Assert.Equal(1, guest.Game->m_clear_top[8]);
    }

    // He may hear of the fall from nobody, or from the host's flags alone.
    [Theory]
    [InlineData(6)]
    [InlineData(14)]
    [InlineData(24)]
    public void Who_comes_back_to_a_fight_that_is_won_has_his_result_though_the_host_goes_before_he_can_tell(int loading)
    {
        using var room = new FakeRoom("cave_1", Cave);
        // The host stays over his result, so the finished stage is still there when the guest
        // comes back.
        FakeClient host = room.Join(1, client => client.LingersOverResult = true), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Until(() => host.Game->m_bBossStage == 1);
        // The guest goes as soon as the fight has begun, and so never sees the boss fall.
        guest.Link!.ForceLeave();
        room.Fight(() => host.Monsters() == 0, host);
        room.TakeIn(guest, 3);
        // Cuts the return at three depths. The host goes 6, 14 or 24 frames after the guest is
        // taken in, and whichever news has arrived by then has to be enough for one victory.
        room.Advance(loading);
        host.Link!.ForceLeave();
        room.Until(() => guest.Link!.ContinueIsOpen || guest.Script == "world");
        Assert.Equal(1, guest.Game->m_clear_top[8]);
    }

    [Fact]
    public void Who_comes_back_to_a_fight_with_which_he_was_credited_at_home_has_won_once_exchanges_his_treasure_and_has_one_letter()
    {
        const int Chosen = 401;
        const string Lair = "cave_1.cft";
        // The guest needs 10 and then 30 frames to take his letter, go home and be credited. With
        // the script's own wait of 30 the finish would have come before his return; 400 leaves the
        // room in the middle of its clearing.
        using var room = new FakeRoom("cave_1", new(Cave) { [Lair] = "place 6\n" + Cave[Lair].Replace("wait 30", "wait 400") });
        FakeClient host = room.Join(1, client => client.LingersOverResult = true), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Fight(() => guest.Monsters() == 0, host, guest);
        room.Advance(10);
        BringLetter();
        guest.Link!.ForceLeave();
        guest.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD, 0, 0));
        room.Advance(30);
        // At home he is credited with one victory and one treasure, so the return below must not
        // add a second of either.
        Assert.Equal((1, 1), (guest.Game->m_clear_top[8], Treasures()));
        // A guest's next save keeps the fight as one to be credited, and this word beside it.
        guest.Within(_ => Assert.Equal(0, Run.Current.Get<Border.Seat>().Core!.Blocks.Global[GlobalWord.OwedTreasure]));

        guest.LingersOverResult = true;
        room.TakeIn(guest, 1);
        room.Until(() => guest.ResultIsOpen);
        // The letter is brought a second time, and the count must remain 1.
        BringLetter();
        Assert.Equal(1, guest.Member(0)->m_numLetter);
        // Choosing an artifact replaces the one he was given at home. The count of kinds stays 1,
        // and that one is now the chosen 401.
        guest.Within(core => core.Orvel_AddArtifact(Chosen, guest.Link!.Seat));
        Assert.Equal((1, 1), (Treasures(), (int)guest.Member(0)->m_item_array[Chosen]));
        // Both linger over the result, so it has to be closed for them before anybody is asked to
        // go on.
        foreach (var client in (FakeClient[])[host, guest]) client.Within(core => core.Orvel_EndBonus(0));
        room.Until(() => guest.Link!.ContinueIsOpen);
        Assert.Equal(1, guest.Game->m_clear_top[8]);

        // Counts kinds from 339 to 438 of which he has at least one, and not the number of pieces.
        int Treasures() => Enumerable.Range(339, 100).Count(artifact => guest.Member(0)->m_item_array[artifact] > 0);

        void BringLetter() => guest.Within(_ => Assert.True(Run.Current.Get<Border.Seat>().Core!.Remote.Spoils.BringLetter()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_fetched_to_the_result_has_the_treasure_and_his_letter_and_hears_the_splinter_later(bool isHost)
    {
        using var room = new FakeRoom("cave_1", Lair);
        FakeClient host = room.Join(1, Linger), guest = room.Join(3, Linger);
        // Both roles are tried, since the host and a guest learn in different ways that the other
        // has gone ahead.
        var (slow, quick) = isHost ? (host, guest) : (guest, host);
        room.SetOut();
        // The quick one gets the ticket, item 845, and gets through the last scene. The slow one
        // lacks it and would wait 30000 frames there, far longer than the loop below runs, so his
        // result can open only because he is fetched.
        FillBag(quick);
        room.Fight(() => host.Monsters() == 0, host, guest);
        room.Until(() => host.Loot().Any(Bag.IsArtifact));
        // Presses in every second frame, so each is a new press that can close whatever message is
        // open.
        room.Pads = client => client == quick && room.Frame % 2 == 0 ? Player.Press(PAD_BUTTON_A) : default;
        // His machine is slow too, and nobody waits longer for that.
        for (var frame = 0; frame < 2050; frame++)
        {
            // He runs in every third frame, 684 of the 2050, and so falls far behind. The last
            // frame, 2049, is divisible by three, so he is no longer frozen when the loop ends.
            if (frame % 3 == 0) room.Frozen.Remove(slow);
            else room.Frozen.Add(slow);
            room.Advance(1);
        }
        Assert.True(slow.ResultIsOpen);
        Assert.True(Bag.IsArtifact(slow.Member(0)->m_item_array[ItemEntry.FirstFound]));
        Assert.Equal(1, slow.Member(0)->m_numLetter);
        // The slow one was taken out before the line that tells of the splinter, so it is still to
        // be told to him; the quick one has heard it in the scene.
        Assert.Equal((true, false), (HasUnheard(slow), HasUnheard(quick)));

        static bool HasUnheard(FakeClient client)
        {
            var has = false;
            client.Within(_ => has = Run.Current.Get<Border.Seat>().Core!.Remote.Spoils.HasUnheard);
            return has;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void The_treasure_isn_t_lost_when_the_host_goes_as_the_first_is_through(int delay)
    {
        using var room = new FakeRoom("cave_1", Lair);
        FakeClient host = room.Join(delay), quick = room.Join(delay, Linger), slow = room.Join(delay, Linger);
        room.SetOut();
        FillBag(quick);
        room.Fight(() => host.Monsters() == 0, host, quick, slow);
        room.Until(() => host.Loot().Any(Bag.IsArtifact));
        room.Pads = client => client == quick && room.Frame % 2 == 0 ? Player.Press(PAD_BUTTON_A) : default;
        var isThrough = false;
        room.Until(() =>
        {
            // Asks the quick one's own core, so the host leaves at the moment the first has begun
            // his finale, before much of that news can have spread. The treasure must then reach
            // the slow one without this host.
            quick.Within(_ => isThrough = Run.Current.Get<Border.Seat>().Core!.Remote.Finale.HasBegun);
            return isThrough;
        });
        host.Link!.ForceLeave();
        // Below the 30000 frames of his scene, so the result comes from being fetched.
        room.Until(() => slow.ResultIsOpen, patience: 2500);
        Assert.True(Bag.IsArtifact(slow.Member(0)->m_item_array[ItemEntry.FirstFound]));
    }

    [Fact]
    public void Nobody_is_fetched_sooner_because_somebody_has_waited_before_and_gone()
    {
        using var room = new FakeRoom("cave_1", Lair);
        FakeClient host = room.Join(1, Linger), gone = room.Join(1, Linger), slow = room.Join(1, Linger);
        room.SetOut();
        FillBag(host);
        FillBag(gone);
        room.Fight(() => host.Monsters() == 0, host, gone, slow);
        room.Until(() => host.Loot().Any(Bag.IsArtifact));
        // Just this member presses, so the host and the slow one remain where they are while he
        // goes through and waits.
        PressesA(gone);
        room.Until(() => gone.Link!.Results.Count > 0);
        room.Advance(1500);
        gone.Link!.ForceLeave();
        room.Advance(300);
        PressesA(host);
        room.Until(() => host.Link!.Results.Count > 0);
        // By now 2400 frames have passed since the first was through, more than the 2050 after
        // which another test finds a member fetched. But the host has waited for 600 of them only.
        // The time of the one who has gone must not be added to his, so the slow one has no result
        // yet.
        room.Advance(600);
        Assert.Empty(slow.Link!.Results);

        void PressesA(FakeClient who) =>
            room.Pads = client => client == who && room.Frame % 2 == 0 ? Player.Press(PAD_BUTTON_A) : default;
    }

    [Fact]
    public void Who_loses_the_link_over_the_result_has_won_once()
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3, client => client.LingersOverResult = true);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Fight(() => guest.ResultIsOpen, host, guest);
        // Tells the core alone of the lost link, while the result is open. Closing the result and
        // the question for the world map come after it, as three steps that could each credit the
        // victory.
        guest.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION, 0, 0));
        // The client closes the result on its way out.
        guest.Within(core => core.Orvel_EndBonus(0));
        room.Advance(30);
        guest.Within(core => core.Orvel_ReceiveSyncMessage(-1, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD, 0, 0));
        Assert.Equal(1, guest.Game->m_clear_top[8]);
    }

    [Fact]
    public void Who_comes_back_to_a_stage_that_is_over_is_sent_home_at_once()
    {
        // The host lingers over his result, so there is a stage to come back to, though its fight
        // is over.
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1, client => client.LingersOverResult = true), guest = room.Join(3);
        room.SetOut();
        guest.Link!.ForceLeave();
        room.Advance(30);
        room.Fight(() => host.ResultIsOpen, host);
        guest.Steps.Clear();
        room.TakeIn(guest, delay: 3);
        // He must be told within 150 frames that he can't take part, without a wait for the
        // others. The steps were cleared before his return, so an earlier one can't satisfy this.
        room.Until(() => guest.Steps.Contains((int)OrvelScriptStep.BOSS_DETH_STATE_SYNC_FAIL), patience: 150);
    }

    [Fact]
    public void Who_comes_to_a_boss_that_has_roared_sees_its_rage_and_as_host_doesn_t_let_it_roar_again()
    {
        const int Boss = 125;
        using var room = new FakeRoom("cave_1", Cave);
        var host = room.Join(1);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host);
        room.Until(() => host.Game->m_bBossStage == 1);
        ((CGObjWork*)host.Body(Boss)->m_workPtr)->m_hpNow /= 3;
        // Waits for the roar to begin and then to end, so the guest joins when it is past and can
        // know of it only from the state he is given.
        room.Until(() => (Stat)host.Body(Boss)->m_stat == Stat.Magic);
        room.Until(() => (Stat)host.Body(Boss)->m_stat != Stat.Magic);

        var guest = room.Join(3);
        room.Until(() => Rages(guest));
        // Leaves the guest as host, with the boss in his hands. For 300 frames it may not enter
        // the state of the roar again, though its hit points are still low.
        host.Link!.ForceLeave();
        for (var frame = 0; frame < 300; frame++)
        {
            room.Advance(1);
            Assert.NotEqual(Stat.Magic, (Stat)guest.Body(Boss)->m_stat);
        }

        // Looks for the effect among the blocks of this client's core. The number is built from
        // two parts, so 2 and 15 would make 2015, and blocks whose m_slot is 0 are passed over.
        static bool Rages(FakeClient client)
        {
            var isSeen = false;
            client.Within(_ =>
            {
                var blocks = Run.Current.Get<Border.Seat>().Core!.Blocks;
                foreach (var effect in new Span<ProgMngSt>(blocks.Effects, Memory.Blocks.EffectCount))
                    isSeen |= effect.m_slot != 0 && effect.pdtno * 1000 + effect.m_fpno == (int)CoreEffect.Rage;
            });
            return isSeen;
        }
    }

    [Fact]
    public void A_scene_closes_the_menu_of_who_has_it_open_in_a_room()
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        room.Until(() => host.Game->m_bBossStage == 1 && !guest.IsReading);
        room.Advance(30);
        room.Tap(PAD_BUTTON_Y, guest);
        // A 1 is noted when the menu opens and a 0 when it closes. The boss's fall then starts a
        // scene that takes time, and the guest's menu has to give way to it without any input of
        // his.
        Assert.Equal([1], guest.Pauses);
        room.Fight(() => host.Monsters() == 0, host);
        room.Advance(20);
        Assert.Equal([1, 0], guest.Pauses);
    }

    [Fact]
    public void What_a_friend_brings_about_in_no_time_leaves_the_menu_open()
    {
        using var room = new FakeRoom("cave_0", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        room.Tap(PAD_BUTTON_Y, guest);
        // The monster's death sets a flag and does nothing else, so no scene runs and the guest's
        // menu must remain open. His own sight of the flag ends the fight, so the news has surely
        // reached him.
        room.Fight(() => guest.HasFlag(5), host);
        room.Advance(20);
        Assert.Equal([1], guest.Pauses);
    }

    [Fact]
    public void A_guest_s_save_over_the_result_holds_the_fight()
    {
        using var room = new FakeRoom("cave_1", Cave);
        FakeClient host = room.Join(1), guest = room.Join(3, client => client.LingersOverResult = true);
        room.SetOut();
        room.Tap(PAD_BUTTON_A, host, guest);
        // Ends while the result is open and before anything more is confirmed, the moment at which
        // the save is taken.
        room.Fight(() => guest.ResultIsOpen, host, guest);
        var words = new long[Memory.Blocks.GlobalCount];
        fixed (long* saved = words)
        {
            // A lambda can't use the fixed local itself, hence the copy. The pointer is good
            // within this block only, so reading and writing the table both happen here.
            var table = saved;
            guest.Within(core => core.Orvel_ReadGlobalTBL(table));
            using var home = new FakeClient();
            // Begins a new game first, so entry 8 can come only from the table written afterwards.
            home.ChangeScript("village_0", anew: true);
            home.Advance(30);
            home.Within(core => core.Orvel_WriteGlobalTBL(table));
            home.ChangeScript("world");
            home.Advance(30);
            Assert.Equal(1, home.Game->m_clear_top[8]);
        }
    }

    [Theory]
    [InlineData("river_0", 296)]
    [InlineData("gob_0", 266)]
    public void Who_has_stayed_is_not_asked_again_because_another_member_comes_and_goes(string script, float endOfRoad)
    {
        const int Leave = 2112;
        using var room = new FakeRoom(script) { Heading = World.Flat.HalfTurn };
        FakeClient stays = room.Join(1), other = room.Join(3);
        room.SetOut();
        // The steps are the distance back from the end of the road, and 0 is its end. The one who
        // stays is away, the other goes to the end and comes back 30, and then the first steps up.
        // Setting the position saves the walks.
        foreach (var (client, steps) in new[] { (stays, 50), (other, 50), (other, 0), (other, 30), (stays, 0) })
        {
            client.Hero->m_pos = new(20, 0, endOfRoad - steps);
            room.Advance(20);
        }
        // Counts this message alone; others may be in the list.
        Assert.Single(stays.Messages, Leave);
    }

    [Fact]
    public void A_hint_for_all_waits_for_who_is_being_asked()
    {
        const int Leave = 2112, OnePlateIsLeft = 3114;
        using var room = new FakeRoom("gob_0") { Heading = World.Flat.HalfTurn };
        FakeClient asked = room.Join(1), other = room.Join(3);
        room.SetOut();
        room.Advance(20);
        // Set before he steps to the end of the road, so the question there is what he reads for
        // 80 frames.
        asked.ReadingFrames = 80;
        asked.Hero->m_pos = new(20, 0, 266);
        room.Advance(20);
        other.Hero->m_pos = new(-100, 12, -125);
        room.Advance(30);
        // At most 50 frames into his reading he still has the question, while the other already
        // sees the hint. After 60 more the reading is over, and the hint, which must have been
        // kept for him, is his last message.
        Assert.Equal((Leave, OnePlateIsLeft), (asked.Messages[^1], other.Messages[^1]));
        room.Advance(60);
        Assert.Equal(OnePlateIsLeft, asked.Messages[^1]);
    }

    // The last of the four reads for ever, without seeing who steps into the others' scene, and is fetched to the result all the same.
    [Theory]
    [InlineData("river_0", 2108)]
    [InlineData("gob_0", 3115)]
    public void Four_go_through_a_dungeon_of_the_game(string script, int toldOfTreasure)
    {
        using var room = new FakeRoom(script) { Heading = World.Flat.HalfTurn };
        // The seat serves as the delay too, so the four have 0 to 3 frames.
        FakeClient[] clients = [.. Enumerable.Range(0, 4).Select(seat => room.Join(seat))];
        room.SetOut();
        room.Fight(() => clients[0].Monsters() == 0, clients);
        room.Walk(clients[2], 20, -214);
        room.Advance(200);
        room.Fight(() => clients[0].Monsters() == 0, clients);
        room.Advance(240);
        RoomPlay.AssertAlike(clients);
        Assert.All(clients, client => Assert.Contains(toldOfTreasure, client.Messages));
        // Raised after the messages looked at above, so just the treasure's scene finds him
        // reading.
        clients[3].ReadingFrames = 9000;

        // Fails unless exactly one artifact lies about. It is looked up through the mirrors of the
        // one who fetches it.
        var artifact = clients[1].Link!.Mirrors.Of(OrvelObjectType.PUBLIC_ITEMOBJ).Single(item => Caravan.Bag.IsArtifact(item.Item));
        room.Walk(clients[1], artifact.Body->m_pos.X, artifact.Body->m_pos.Z);
        room.Tap(PAD_BUTTON_B, clients[1]);
        room.Pads = client => client != clients[3] && room.Frame % 30 == 0 ? Player.Press(PAD_BUTTON_A) : default;

        room.Until(() => clients[0].Link!.Results.Count > 0);
        Assert.Empty(clients[3].Link!.Mirrors.Of(OrvelObjectType.PUBLIC_OBJ));
        // He would read for 9000 frames and presses nothing, so within 2000 the question can open
        // for him only if he is fetched.
        room.Until(() => clients.All(client => client.Link!.ContinueIsOpen), patience: 2000);
    }

    static void Linger(FakeClient client) => client.LingersOverResult = true;

    // With the ticket, and with no room for more treasure.
    static void FillBag(FakeClient client)
    {
        const int Ticket = 845, MostFound = 4;
        // Needs a link for the seat, so the client must have joined before.
        client.Within(core => core.Orvel_AddItem(Ticket, 1, client.Link!.Seat));
        client.Within(_ =>
        {
            // Puts in four artifacts, 400 to 403.
            for (var found = 0; found < MostFound; found++) Run.Current.Get<Border.Seat>().Core!.Roster.OwnBag.Find(400 + found);
        });
    }
}
