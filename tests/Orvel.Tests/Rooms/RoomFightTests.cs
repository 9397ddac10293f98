/*
 * Plays fights, spells and the laying down and picking up of things in rooms of one to four
 * clients, and checks that the clients agree on the outcome. Arena builds the room from a map and
 * the data of one monster; clients then join, SetOut starts the play, and the tests drive pads,
 * frames and silent links by hand. The number given to Join is the client's delay, and the order
 * of joining gives the seats, the first being the host. Within acts inside one client, and the
 * others learn of it as the room advances.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Entries;
using Velmor.Orvel.World;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Orvel.Tests;

public unsafe class RoomFightTests
{
    /// <summary>
    /// Members take the handles from FirstMember on by seat, so the second one is at 122.
    /// </summary>
    const int Foe = 125, FirstMember = 121;
    const int FireStone = 439, ClearStone = 445, LifeStone = 446;

    // It neither moves nor sees, unless it is given sight.
    static FakeRoom Arena(int sight = 0, string attack = "swipe reach 40 windup 24 rest 600") => Arena("""
        battle
        zone arena
            map 1 1
            start 20 0 20
            monster post
                is 1
                at 25 0 42 facing 180
        """, sight, attack);

    /// <summary>
    /// Sight and attack are written into the monster's data, and speed 0 keeps it at its post. The
    /// default rest of 600 frames is longer than most tests run, which leaves room for one strike.
    /// A string as the first argument is taken as the map script, so an attack has to follow sight
    /// or be named.
    /// </summary>
    static FakeRoom Arena(string script, int sight = 0, string attack = "swipe reach 40 windup 24 rest 600") => new("arena_0", new()
    {
        ["arena_0.cft"] = script,
        ["newbattle.cfd"] = $"""
            monster 1
                model monster 1 motions monster
                health 400
                strength 3
                speed 0
                sight {sight}
                attacks
                    {attack}
            """,
    });

    /// <summary>
    /// The script gives 400 health, and each further member adds 300: two make 700, four make 400 +
    /// 3 * 300 = 1300.
    /// </summary>
    [Theory]
    [InlineData(1, 400)]
    [InlineData(2, 700)]
    [InlineData(4, 1300)]
    public void Monsters_are_as_strong_as_the_party_is_large(int members, int health)
    {
        using var room = Arena();
        var last = room.Join(1);
        room.SetOut();

        // These members join after the room has set out, so the health has to grow in a running
        // fight. It is read on the latest comer, who must have been told of it.
        for (var count = 1; count < members; count++) last = room.Join(2);
        room.Advance(150);

        Assert.Equal((health, health), (last.Health(Foe), last.Body(Foe)->m_maxHP));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(0, 5)]
    [InlineData(1, 5)]
    public void A_blow_counts_once(int striker, int delay)
    {
        const int Blow = 5;
        using var room = Arena();
        FakeClient[] clients = [room.Join(delay), room.Join(delay), room.Join(0)];
        room.SetOut();
        // Read from the room and not written as a number, since the monster's health depends on
        // the size of the party.
        var before = clients[0].Health(Foe);

        room.Tap(PAD_BUTTON_A, clients[striker]);
        room.Advance(60);

        // The blow is seen on three clients, so counting it on each would cost 15 instead of 5.
        Assert.All(clients, client => Assert.Equal(before - Blow, client.Health(Foe)));
    }

    [Fact]
    public void A_blow_is_believed_up_to_twice_what_the_others_know_of_the_striker()
    {
        const short Guest = 0x302, Post = 0x400;
        using var room = Arena();
        FakeClient host = room.Join(0), guest = room.Join(0);
        room.SetOut();
        var before = host.Health(Foe);

        // Claims 255 points of damage in the guest's name without any swing of his. An honest blow
        // takes 5, and the claim must be cut to that order of size.
        host.Link!.Post(MessageType.OnHit, 1, new OnHitRecord { m_attacker = Guest, m_defender = Post, m_damageIndex = 255 });
        host.Advance(3);

        Assert.InRange(before - host.Health(Foe), 5, 15);
    }

    [Fact]
    public void Members_who_come_to_stand_in_one_place_step_apart()
    {
        using var room = Arena();
        FakeClient host = room.Join(0), guest = room.Join(3);
        room.SetOut();
        room.Walk(host, 60, 20);
        room.Walk(guest, 60, 20);
        room.Advance(60);
        // Both were sent to the same point, so a distance near 0 would mean that they stand inside
        // each other.
        Assert.InRange(World.Flat.Distance(host.Hero->m_pos, guest.Hero->m_pos), 7, 12);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_monster_that_has_dived_holds_nobody_up_and_nobody_under_it_when_it_comes_back(int runner)
    {
        using var room = Arena(sight: 100, "dive reach 20 windup 120 rest 600");
        FakeClient[] clients = [room.Join(1), room.Join(3)];
        room.SetOut();
        var client = clients[runner];
        // The first pass starts 11 before the dived monster and runs straight through its place.
        // The second starts almost beneath it as it comes back up. Both end 18 beyond it, and a
        // body that blocked the way would cost more than the 20 frames allowed.
        foreach (var (stat, x, z) in new[] { (Stat.Strike, 0, -11), (Stat.Rest, 1, -2) })
        {
            room.Until(() => (Stat)client.Body(Foe)->m_stat == stat);
            // Kept as a copy, because the start and the goal must both be measured from the same
            // place.
            var place = client.Body(Foe)->m_pos;
            client.Hero->m_pos = place + new Vector3(x, 0, z);
            var start = room.Frame;
            room.Walk(client, place.X, place.Z + 18);
            Assert.InRange(room.Frame - start, 0, 20);
        }
    }

    [Fact]
    public void A_monster_strikes_each_member_once_and_with_its_strength()
    {
        using var room = Arena(sight: 100);
        FakeClient[] clients = [room.Join(2), room.Join(4)];
        room.SetOut();
        room.Advance(100);

        // Each client is asked about both members. A strike counted once by each client would
        // leave less than 6, and the rest of 600 frames rules out a second strike within these
        // 100.
        Assert.All(clients, client => Assert.Equal((6, 6), (client.Health(FirstMember), client.Health(FirstMember + 1))));
    }

    [Fact]
    public void Who_has_joined_while_a_monster_struck_plays_on_when_the_host_goes()
    {
        // The windup of 150 frames is long enough for the guest to join in the middle of the
        // strike.
        using var room = Arena(sight: 100, "swipe reach 40 windup 150 rest 600");
        var host = room.Join(1);
        room.SetOut();
        room.Until(() => (Stat)host.Body(Foe)->m_stat == Stat.Strike);
        var guest = room.Join(1);
        // The newcomer has no body for the monster until the world has reached him, so the null
        // check must come first.
        room.Until(() => guest.Body(Foe) != null && (Stat)guest.Body(Foe)->m_stat == Stat.Rest);

        host.Link!.ForceLeave();
        // With the host gone, a further strike shows that the guest's side now keeps the monster
        // going.
        room.Until(() => (Stat)guest.Body(Foe)->m_stat == Stat.Strike);
    }

    [Fact]
    public void Two_spells_at_once_bring_forth_a_third_whatever_else_is_cast_between_them()
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(1), room.Join(3), room.Join(2)];
        room.SetOut();
        foreach (var (client, stone) in clients.Zip([FireStone, FireStone, ClearStone])) Choose(room, client, stone);
        var fresh = clients[0].Health(Foe);

        Cast(room, clients[0]);
        Cast(room, clients[1]);
        // What the two fire spells take when cast one after the other.
        var apart = fresh - clients[1].Health(Foe);
        Cast(room, clients);
        // fresh - apart is the health left after the single casts, so this is the loss from the
        // joint cast alone. With 1000 at first, 990 after the single casts and 960 at the end,
        // apart is 10 and together is 30.
        var together = fresh - apart - clients[1].Health(Foe);

        // The third spell shows as at least 10 points more than the same two spells took singly.
        Assert.InRange(apart, 2, together - 10);
        RoomPlay.AssertAlike(clients);
    }

    /// <summary>
    /// The sign lies 8 from the start where both members stand, so the guest has something to read
    /// within a few steps while he raises the host.
    /// </summary>
    [Fact]
    public void A_member_raises_another_beside_a_sign()
    {
        const short Host = 0x301;
        using var room = Arena("""
            battle
            zone arena
                map 1 1
                start 20 0 20
                thing sign
                    is 4
                    at 20 0 12
                    read
                        say 2001
            """);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        Choose(room, guest, LifeStone);
        host.Member(0)->m_base.m_hpNow = 0;
        // The host's health was set inside his own client, so the guest is told of the fall by a
        // record; m_nowHp is left out and therefore 0.
        guest.Link!.Post(MessageType.LifeStatus, 6, new LifeStatusRecord { m_objIndex = Host, m_maxHp = 8 });
        room.Advance(100);

        Cast(room, guest);

        Assert.Equal(8, guest.Health(FirstMember));
        // The room keeps its own view of who is dead, and the raising must reach that too, not
        // just the body.
        Assert.False(room.View.Members[0]!.IsDead);
    }

    [Fact]
    public void Who_aims_a_spell_goes_on_when_a_friend_sets_something_off()
    {
        const int Aiming = 60, Lets = 20, Flag = 5;
        using var room = Arena("""
            battle
            zone arena
                map 1 1
                start 20 0 20
                item weight
                    is 18
                    at 20 0 20
                spot plate
                    is 18
                    at 20 0 20
                    radius 40
                    carry
                        set 5
            """);
        FakeClient host = room.Join(1), guest = room.Join(3);
        room.SetOut();
        Choose(room, guest, FireStone);
        room.Tap(PAD_BUTTON_B, host);
        room.Advance(40);

        // Fixed before the frames run, while room.Frame in the lambda below moves on. The host
        // thus presses the button in a single frame, 20 frames into the guest's aiming.
        var drop = room.Frame + Lets;
        room.Pads = client =>
            client == guest ? Player.Press(PAD_BUTTON_A) : room.Frame == drop ? Player.Press(PAD_BUTTON_B) : default;
        room.Advance(Aiming);

        Assert.True(guest.HasFlag(Flag));
        // The frame count of the guest's state has to run through from the start. Had the flag
        // interrupted him at frame 20, it would stand near 40 and not near 60.
        Assert.InRange(guest.Hero->m_frame, Aiming - 5, Aiming);
    }

    /// <summary>
    /// Two members with the same delay reach for one apple in the same frame. Across the three bags
    /// there must be one apple afterwards, and none left lying on any client.
    /// </summary>
    [Fact]
    public void What_two_reach_for_goes_to_one()
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(0), room.Join(3), room.Join(3)];
        room.SetOut();
        clients[1].Within(core => core.Orvel_AddItem(RoomPlay.Apple, 1, 1));
        clients[1].Within(core => core.Orvel_PutItem(RoomPlay.Apple, 1, 0, 0));
        room.Advance(40);
        Assert.All(clients, client => Assert.Equal([RoomPlay.Apple], client.Loot()));

        room.Walk(clients[1], 30, 30);
        room.Walk(clients[2], 36, 34);
        room.Tap(PAD_BUTTON_B, clients[1], clients[2]);
        room.Advance(40);

        Assert.Equal(1, clients.Sum(client => client.Count(RoomPlay.Apple)));
        Assert.All(clients, client => Assert.Empty(client.Loot()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_fallen_can_lay_things_down(int giver)
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(3), room.Join(3)];
        room.SetOut();
        clients[giver].Member(0)->m_base.m_hpNow = 0;
        room.Advance(100);
        LayDownApple(clients[giver]);
        room.Advance(40);
        Assert.All(clients, client => Assert.Equal([RoomPlay.Apple], client.Loot()));
    }

    /// <summary>
    /// The host is gone before the apple is put down, with no frame in between, so he can't be the
    /// one to show it. Giver 1 is next in line as host, giver 2 stays a guest.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_a_guest_lays_down_as_the_host_goes_lies_there_all_the_same(int giver)
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(3), room.Join(3), room.Join(3)];
        room.SetOut();
        clients[giver].Within(core => core.Orvel_AddItem(RoomPlay.Apple, 1, giver));
        room.Advance(10);

        clients[0].Link!.ForceLeave();
        clients[giver].Within(core => core.Orvel_PutItem(RoomPlay.Apple, giver, 0, 0));
        room.Advance(90);

        Assert.Equal(0, clients[giver].Count(RoomPlay.Apple));
        Assert.All(clients[1..], client => Assert.Equal([RoomPlay.Apple], client.Loot()));
    }

    // His copies run on for a second, through whatever stands there.
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 3)]
    [InlineData(0, 90)]
    [InlineData(1, 90)]
    public void Who_loses_the_link_as_he_runs_leaves_his_burden_where_he_was(int runner, int frames)
    {
        const int Crystal = 189;
        const float AFewSteps = 75;
        using var room = Arena("""
            battle
            zone arena
                map 1 1
                start 20 0 20
                item crystal
                    is 10
                    at 20 0 32
            """);
        FakeClient[] clients = [room.Join(1), room.Join(3)];
        var (lost, friend) = (clients[runner], clients[1 - runner]);
        var (link, copies) = (lost.Link!, friend.Link!.Mirrors);
        room.SetOut();
        room.Tap(PAD_BUTTON_B, lost);
        // Waits for both sides: the friend must see the crystal carried, and the runner must have
        // finished lifting before he can walk.
        room.Until(() => copies[Crystal]!.IsAttached && (Stat)lost.Hero->m_stat == Stat.Free);
        room.Pads = client => client == lost ? new PadStatusParam { m_stickYF = 1 } : default;
        room.Advance(frames);

        room.Silent.Add(link);
        copies.IsSynchronized = false;
        // Moves the friend's copy of the runner far away. A burden laid down where the copy stands
        // would then be about 2000 off, not within 75 of where the runner really was.
        friend.Body(FirstMember + runner)->m_pos = new Vector3(0, 0, 2000);
        room.Leave(link);
        room.Until(() => !copies[Crystal]!.IsAttached);

        Assert.InRange(Flat.Distance(friend.Body(Crystal)->m_pos, lost.Hero->m_pos), 0, AFewSteps);
    }

    // A silence of 20 seconds ends a membership.
    [Theory]
    [InlineData(0, 0, 180)]
    [InlineData(0, 0, 600)]
    [InlineData(1, 0, 180)]
    [InlineData(1, 0, 600)]
    [InlineData(1, 1, 180)]
    [InlineData(1, 1, 600)]
    public void What_is_laid_down_while_a_link_is_silent_is_there_once(int giver, int silent, int frames)
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(3), room.Join(3), room.Join(3)];
        room.SetOut();
        var link = clients[silent].Link!;
        room.Silent.Add(link);
        room.Advance(30);
        LayDownApple(clients[giver]);
        room.Advance(frames);
        var isDropped = frames == 600;
        // In the long cases the membership ends on both sides, in the room and at the client; in
        // the short ones the link just speaks again.
        if (isDropped)
        {
            room.Leave(link);
            link.ForceLeave();
        }
        room.Silent.Clear();
        room.Advance(90);

        var others = clients.Where(client => client != clients[silent]).ToArray();
        Assert.Equal(others[0].Loot(), others[1].Loot());
        // The apple is either on the ground, counted once because the others see the same loot, or
        // in somebody's bag. Two would mean it was doubled, zero that it was lost.
        Assert.Equal(1, others[0].Loot().Length + clients.Sum(client => client.Count(RoomPlay.Apple)));
        // It comes back to the giver just when he himself was the silent one and was dropped. If
        // the host was dropped while a guest laid it down, it stays on the ground.
        Assert.Equal(isDropped && giver == silent ? 1 : 0, clients[giver].Count(RoomPlay.Apple));
    }

    /// <summary>
    /// One apple is laid down under the old host and one after he has left, both while his
    /// successor hears nothing. Once the silence ends, the successor must show the two of them,
    /// neither lost nor doubled.
    /// </summary>
    [Fact]
    public void Who_becomes_host_on_a_silent_link_shows_all_that_was_laid_down_meanwhile()
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(3), room.Join(3), room.Join(3)];
        room.SetOut();
        room.Silent.Add(clients[1].Link!);
        LayDownApple(clients[0]);
        room.Advance(60);
        clients[0].Link!.ForceLeave();
        room.Advance(60);
        LayDownApple(clients[2]);
        room.Advance(60);
        room.Silent.Clear();
        room.Advance(60);
        Assert.All(clients[1..], client => Assert.Equal([RoomPlay.Apple, RoomPlay.Apple], client.Loot()));
    }

    /// <summary>
    /// The host never got to show the apple before its owner left. It belongs back in the owner's
    /// bag, and the host must not put it out when he catches up.
    /// </summary>
    [Fact]
    public void Who_leaves_before_a_silent_host_has_shown_his_things_has_them_back_and_nobody_else()
    {
        using var room = Arena();
        FakeClient host = room.Join(3), guest = room.Join(3);
        room.SetOut();
        room.Silent.Add(host.Link!);
        LayDownApple(guest);
        room.Advance(60);
        guest.Link!.ForceLeave();
        room.Advance(60);
        room.Silent.Clear();
        room.Advance(60);
        Assert.Equal(1, guest.Count(RoomPlay.Apple));
        Assert.Empty(host.Loot());
    }

    [Fact]
    public void What_lies_beside_who_may_have_lost_the_link_is_shared_out_to_another()
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(1), room.Join(1), room.Join(1)];
        room.SetOut();
        room.Silent.Add(clients[2].Link!);
        clients[0].Within(_ => Items().Drop(RoomPlay.Apple, clients[2].Hero->m_pos));
        room.Advance(120);
        // The apple lies right at the silent member's feet, yet the sharing has to pass him over
        // and give it to one of the two who can still be heard.
        clients[0].Within(_ => Items().ShareRest());
        room.Advance(20);
        Assert.Equal(1, clients[..2].Sum(client => client.Count(RoomPlay.Apple)));

        static FieldItems Items() => Run.Current.Get<Border.Seat>().Core!.World.Items;
    }

    [Fact]
    public void What_the_host_lays_down_as_he_leaves_stays_with_the_others()
    {
        using var room = Arena();
        FakeClient host = room.Join(3), guest = room.Join(3);
        room.SetOut();
        LayDownApple(host);
        // Follows the laying down without a frame in between, so the apple has to outlive its
        // owner's membership from the first moment.
        host.Link!.ForceLeave();
        room.Advance(40);
        Assert.Equal([RoomPlay.Apple], guest.Loot());
        Assert.Equal(0, host.Count(RoomPlay.Apple));
    }

    [Fact]
    public void What_two_lay_down_in_the_last_free_place_is_there_or_back_in_the_bag()
    {
        using var room = Arena();
        FakeClient[] clients = [room.Join(3), room.Join(3)];
        room.SetOut();
        clients[0].Within(_ =>
        {
            var items = Run.Current.Get<Border.Seat>().Core!.World.Items;
            // Starts at 1 and so drops one thing fewer than there are places, which leaves a
            // single place for two apples.
            for (var lying = 1; lying < FieldItems.Count; lying++) items.Drop(FireStone, Vector3.Zero);
        });
        room.Advance(40);
        foreach (var client in clients) LayDownApple(client);
        room.Advance(40);
        Assert.All(clients, client => Assert.Single(client.Loot(), RoomPlay.Apple));
        // The host's apple gets the place and the guest's returns to his bag, so neither vanishes.
        Assert.Equal((0, 1), (clients[0].Count(RoomPlay.Apple), clients[1].Count(RoomPlay.Apple)));
    }

    /// <summary>
    /// The apple must be in the bag before it can be put down. No frame runs here, so callers
    /// decide what happens before the others hear of it.
    /// </summary>
    static void LayDownApple(FakeClient client)
    {
        var seat = client.Link!.Seat;
        client.Within(core => core.Orvel_AddItem(RoomPlay.Apple, 1, seat));
        client.Within(core => core.Orvel_PutItem(RoomPlay.Apple, seat, 0, 0));
    }

    /// <summary>
    /// The stone goes into the bag first, then into command 2, and the trigger is tapped last, so
    /// that the button in Cast finds it ready.
    /// </summary>
    static void Choose(FakeRoom room, FakeClient client, int stone)
    {
        client.Within(core => core.Orvel_AddItem(stone, 1, client.Link!.Seat));
        client.Within(core => core.Orvel_SetCommand(2, stone, client.Link!.Seat));
        room.Tap(PAD_TRIGGER_L, client);
    }

    /// <summary>
    /// Casters given in one call press in the same frame, which is what joins their spells;
    /// separate calls lie 60 frames apart and stay single.
    /// </summary>
    static void Cast(FakeRoom room, params FakeClient[] casters)
    {
        room.Tap(PAD_BUTTON_A, casters);
        room.Advance(60);
    }
}
