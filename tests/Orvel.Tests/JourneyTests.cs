/*
 * Sets up progress that skips steps of the story, then checks which messages, presents and places
 * the player still gets. Solo tests change the year, the won dungeons and the leader on a
 * FakeClient and walk to the person who speaks; the last one joins two clients in a FakeRoom.
 * State inside the core is reached through the Core helper, which each test calls only within
 * Within, and Ask wraps that pattern for yes-or-no questions.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Entries;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tests;

/// <summary>The story, for who has been led past some of its steps by friends.</summary>
public unsafe class JourneyTests
{
    /// <summary>
    /// Indexes into m_clear_top, where a test writes 1 for a dungeon that has been won.
    /// </summary>
    const int Weir = 0, Gate = 1, Flats = 6, Isles = 11, Comet = 13;

    [Theory]
    [InlineData(1, true, 2018, Comet)]
    [InlineData(1, true, 3003, Weir, Comet)]
    [InlineData(2, true, 3003, Weir, Gate, Flats, Comet)]
    [InlineData(3, true, 3010, Weir, Gate, Flats, Comet)]
    [InlineData(2, false, 3004, Weir, Flats)]
    [InlineData(3, false, 3004, Weir, Flats)]
    public void The_mayor_leaves_out_no_year(int year, bool hasSeenTheEnd, int advice, params int[] won)
    {
        const int OurNewCaravan = 2001, NotYet = 1;
        using var client = new FakeClient();
        // Queued before the village loads, so that the answer is there when the first question
        // comes up.
        client.Answers.Enqueue(NotYet);
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.Game->m_year = year;
        foreach (var dungeon in won) client.Game->m_clear_top[dungeon] = 1;
        client.Within(_ => Core().Land.IsComplete = hasSeenTheEnd);

        var player = new Player(client);
        player.WalkTo(0, 22);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        client.Advance(60);

        Assert.Contains(advice, client.Messages);
        Assert.DoesNotContain(OurNewCaravan, client.Messages);
    }

    [Fact]
    public void Who_leads_later_gets_the_presents_of_both_feasts_and_the_king_s_rune_too_and_only_once()
    {
        const int MayorIsKnown = 1, ThievesAreMet = 111, FromTheMayor = 3023, FromTheKing = 3042, Found = 2102;
        using var client = new FakeClient();
        var player = new Player(client);
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.Game->m_year = 3;
        client.Game->m_clear_top[Gate] = 1;
        client.Within(_ =>
        {
            Core().Progress[MayorIsKnown] = Core().Progress[ThievesAreMet] = true;
            Core().Roster.Create(1, "Tobb"u8, default);
        });

        // Each leader makes the round of mayor and king twice. The second round must leave one of
        // each present in the bag, which shows that nothing is handed out again.
        foreach (var leader in new[] { 0, 1, 0, 1 })
        {
            client.Game->m_player_top[0] = leader;
            client.ChangeScript("village_0");
            client.Advance(30);
            player.WalkTo(0, 22);
            player.Tap(PadStatusFlag.PAD_BUTTON_A);
            client.Advance(60);
            client.ChangeScript("world");
            client.Advance(90);
            client.Hero->m_pos = new(178, 0, 32);
            client.Advance(2);
            player.Tap(PadStatusFlag.PAD_BUTTON_A);
            client.Advance(60);
            foreach (var present in new[] { 418, 424, 431 }) Assert.Equal(1, client.Member(leader)->m_item_array[present]);
        }

        // The mayor speaks on all four visits, the king's message comes once, and the find is told
        // twice, once for each leader.
        Assert.Equal((4, 1, 2), (Count(FromTheMayor), Count(FromTheKing), Count(Found)));

        int Count(int told) => client.Messages.Count(message => message == told);
    }

    [Theory]
    [InlineData("village_0")]
    [InlineData("world")]
    public void A_saved_game_that_skipped_the_ford_and_the_call_has_isles_and_comet_behind_the_end(string loadedIn)
    {
        const int PaperSea = 1;
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(30);
        client.ChangeScript(loadedIn);
        client.Advance(90);
        // Stands in for the loading of a saved game: the end is marked as seen first, because the
        // call for the end of loading is what has to make up for the skipped steps.
        client.Within(core =>
        {
            Core().Land.IsComplete = true;
            core.Orvel_CallWorldParam((int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_LOAD_END, 0, 0);
        });
        // A game loaded in the village has to travel to the world first, since the isles are
        // looked up among the placements of the current zone.
        if (loadedIn != "world") client.ChangeScript("world");
        client.Advance(150);

        client.Within(_ =>
        {
            var core = Core();
            Assert.True(core.Land.IsCometOpen);
            Assert.Equal(1, core.Blocks.Game->m_areaUnlockFlag[PaperSea]);
            Assert.True(core.World.Exists(core.Stage.Zone!.Placements.Single(placement => placement.Name == "isles")));
        });
    }

    [Theory]
    [InlineData("river_1", Weir, 3101)]
    [InlineData("river_m_0", Weir, 3101)]
    [InlineData("gob_1", Gate, 3112)]
    [InlineData("gob_m_0", Gate, 3112)]
    [InlineData("lava_1", Flats, 3121)]
    [InlineData("lava_m_0", Flats, 3121)]
    [InlineData("swamp_1", Isles, 3132)]
    [InlineData("swamp_m_0", Isles, 3132)]
    public void A_splinter_tells_its_story_to_who_has_yet_to_win_there_whoever_he_is_with(string script, int dungeon, int story)
    {
        const int SplinterFound = 2104, AllOfTheYear = 3;
        using var room = new FakeRoom(script) { Heading = Flat.HalfTurn };
        // The host has already won this dungeon and has the full year's count, while the guest
        // joins with nothing won. The story is thus due to the guest alone.
        var host = room.Join(1, veteran => (veteran.Game->m_clear_top[dungeon], veteran.Game->m_mana) = (1, AllOfTheYear));
        var guest = room.Join(1);
        room.SetOut();
        room.Until(() => IsFree(host) && IsFree(guest));
        // Keeps the host reading for long, so that he is still busy when the guest leaves and
        // returns.
        host.ReadingFrames = 900;
        // Ends the boss without a fight; his treasure then lies in the room for the host to take.
        host.Within(_ => Core().World.Monsters.All.ToArray().First(monster => monster is { IsAlive: true, Row.Boss: true }).GiveUp());
        room.Advance(90);
        var treasure = host.Link!.Mirrors.Of(OrvelObjectType.PUBLIC_ITEMOBJ).First(item => Bag.IsArtifact(item.Item)).Body->m_pos;
        room.Walk(host, treasure.X, treasure.Z);
        room.Tap(PadStatusFlag.PAD_BUTTON_B, host);

        room.Until(() => guest.Messages.Contains(story));
        Assert.Contains(SplinterFound, guest.Messages);
        Assert.DoesNotContain(host.Messages, message => message == story || message == SplinterFound);

        // The veteran still reads, and the other comes back to him.
        room.Until(() => Ask(guest, core => !core.Remote.Spoils.HasUnheard));
        // The guest drops out after hearing the story and is taken in again. Once the stage counts
        // as cleared for him, 200 more frames give a repeat time to show; the story must still be
        // there exactly once.
        guest.Link!.ForceLeave();
        room.TakeIn(guest, 1);
        room.Until(() => Ask(guest, core => core.Stage.IsCleared));
        room.Advance(200);
        Assert.Single(guest.Messages, story);
    }

    static bool IsFree(FakeClient client) => Ask(client, core => core.Stage.IsFree);

    /// <summary>
    /// Within takes an action and returns no answer here, so the result is carried out through a
    /// captured local.
    /// </summary>
    static bool Ask(FakeClient client, Func<Core, bool> question)
    {
        var holds = false;
        client.Within(_ => holds = question(Core()));
        return holds;
    }

    /// <summary>
    /// Reads the seat of the current run, so it belongs inside a Within call, which decides whose
    /// core is meant.
    /// </summary>
    static Core Core() => Run.Current.Get<Border.Seat>().Core!;
}
