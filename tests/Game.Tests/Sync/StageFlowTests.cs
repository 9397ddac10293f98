/*
 * Plays the life of a room with several clients: loading together, joining late, losing the host,
 * sharing drops, dying and going on. Members come in through Join, and StartAll brings them into
 * the stage and clears their notes. A test then acts on one member and calls Settle or WaitFor
 * before it looks at the others, since calls need frames to arrive. Settle comes before a check
 * that something did not happen, because only then has everything sent so far arrived.
 */
using R3;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Tests.Sync;

public sealed class StageFlowTests : RoomTest
{
    [Fact]
    public void A_stage_starts_for_all_together_and_a_late_joiner_catches_up()
    {
        // So far the host's core has been told its random seed and nothing else; the guests must
        // be told the same one.
        var seed = Host.Told.Single();
        var guest = Join();
        var hostLoads = Host.WaitToLoad();
        Settle();
        // The host waits as long as the guest has not said that it is ready.
        Assert.False(hostLoads.IsDone);

        var guestLoads = guest.WaitToLoad();
        WaitFor(() => hostLoads.IsDone);
        Settle();
        // With all ready the host may load, but the guest is held until the host has started.
        Assert.False(guestLoads.IsDone);
        Host.StartStage();
        WaitFor(() => guestLoads.IsDone);
        Assert.False(Host.Get(StageManager.CheckOrvelUpdate));
        guest.StartStage();
        WaitFor(() => Host.Get(StageManager.CheckOrvelUpdate));
        // Year 100 marks the world as the one from the host's core.
        Assert.Equal(["member 0 A 10", seed, "world 100 mode 1"], guest.Told);

        var late = Join();
        var lateLoads = late.WaitToLoad();
        WaitFor(() => lateLoads.IsDone);
        Settle();
        Assert.Equal(["member 0 A 10", "member 1 B 11", seed, "world 100 mode 1"], late.Told);
        Assert.Equal([seed, "member 1 B 11", "member 2 C 12"], Host.Told);
        Assert.Equal("member 2 C 12", guest.Told[^1]);
        // The last one has loaded but not started, so it stays at Ready without stopping the stage
        // for the rest.
        Assert.All(Members, member => Assert.Equal("Start host, Start, Ready, -", member.Seats));
        Assert.True(Host.Get(StageManager.CheckOrvelUpdate));
    }

    [Fact]
    public void Who_was_busy_while_the_others_went_on_to_the_next_script_follows_them()
    {
        Join();
        var other = Join();
        StartAll();
        Members.ForEach(member => member.Do(StageManager.SetRetryStageState));
        var loads = Members.ConvertAll(member => member.WaitToLoad());
        // The guest's client is not stepped here, so it misses the moment when all were ready and
        // finds the host already at Start.
        PassWithoutGuest(until: () => loads[0].IsDone);
        Host.StartStage();
        PassWithoutGuest(until: () => loads[2].IsDone && other.Seats.StartsWith("Start host"));

        WaitFor(() => loads[1].IsDone);

        void PassWithoutGuest(Func<bool> until) => WaitFor(until, [Host.Player, other.Player]);
    }

    [Fact]
    public void The_echo_of_an_older_status_does_not_undo_the_own()
    {
        var guest = Join();
        guest.StartStage();
        List<RoomStatus> own = [];
        // The own status is read at each relayed message, so one that fell back even for a moment
        // would show as a second value. An empty list fails as well, so at least one relay must
        // come.
        guest.Player.Network.roomSession.roomClient.RoomRelayNotified += _ => own.Add(MyPartyInfo!.status);
        Settle();
        Assert.Equal([RoomStatus.Start], own.Distinct());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_member_takes_over_from_a_lost_host_if_it_has_had_an_update_of_the_world(bool hasUpdate)
    {
        var heir = Join();
        var third = Join();
        StartAll();
        if (hasUpdate) heir.Do(() => StageManager.SetOrvelParmanentParamParts(default, withGimmik: false));

        Quit(Host);
        WaitFor(() => third.Seats == "-, Start host, Start, -");
        Settle();
        Assert.Single(heir.Told, "host");
        Assert.Empty(third.Told);
        // An heir without an update still becomes host and its core hears so, but it closes the
        // room.
        Assert.Equal(hasUpdate ? [] : ["Close"], heir.Connection.Calls);
        Assert.Equal(heir.Uid, third.Get(() => UniqueDataSynchronizer.uniqueDataSynchronizer!.HostUid.CurrentValue));
    }

    [Fact]
    public void What_a_lost_host_was_asked_is_asked_of_the_next()
    {
        var heir = Join();
        var third = Join();
        StartAll();
        // Without this update the heir would close the room instead of taking over.
        heir.Do(() => StageManager.SetOrvelParmanentParamParts(default, withGimmik: false));
        var late = Join();
        // The host hears no more calls.
        Host.Player.Network.replicatorManager.NetworkInstances.Clear();

        var lateLoads = late.WaitToLoad();
        WaitFor(() => late.Told.Count == 3);
        var year = 0;
        third.Get(() => UniqueDataSynchronizer.uniqueDataSynchronizer!.RequestOrvelParmanentAsObservable().Subscribe(w => year = w.m_year));
        LoadDrops(heir, item: 5);
        LoadDrops(third, item: 6);
        Quit(Host);

        WaitFor(() => lateLoads.IsDone && year != 0 && third.Told.Contains("drop 401 5"));
        // 101 is the year of seat 1, so the answer came from the heir's core and not from the lost
        // host's.
        Assert.Equal(101, year);
        Assert.Contains("world 101 mode 1", late.Told);
    }

    [Fact]
    public void Who_has_asked_a_lost_host_for_a_seat_gets_it_from_the_next()
    {
        var heir = Join();
        StartAll();
        heir.Do(() => StageManager.SetOrvelParmanentParamParts(default, withGimmik: false));
        // The host hears no more calls.
        Host.Player.Network.replicatorManager.NetworkInstances.Clear();
        // Join would wait here for a seat that the deaf host cannot give, so the newcomer is
        // admitted and arrives by hand.
        var late = Admit();
        late.Arrive();
        // The room's list has come but holds no one yet; seat 2 is filled only after the heir has
        // taken over.
        WaitFor(() => late.Seats == "-, -, -, -");
        Quit(Host);
        WaitFor(() => late.Seats == "-, Start host, Open, -" && late.Get(() => MyPartyId) == 2);
    }

    [Fact]
    public void All_take_the_hosts_drops_whoever_loads_first()
    {
        var early = Join();
        StartAll();
        LoadDrops(early, item: 6);
        Settle();
        // A guest's own draw is not handed to its core; it waits for the host's.
        Assert.Empty(early.Told);
        LoadDrops(Host, item: 5);
        Settle();

        var late = Join();
        LoadDrops(late, item: 7);
        Host.Do(() => StageManager.SetItemDropTables(kind: 1, index: 23, tableId: 9));
        late.Do(GameProxy.RequestItemDropInfos);
        Settle();
        // Items 6 and 7 were drawn by guests and appear nowhere, and each core hears of the host's
        // drop just once.
        Assert.All(Members, member => Assert.Equal(["drop 401 5"], member.Told.Where(told => told.StartsWith("drop"))));
        // The noted ids are -1 where nothing was set; the 9 stands at index 23, the third id noted
        // for kind 1.
        Assert.Equal(["tables 0: -1 -1 -1", "tables 1: -1 -1 9"], late.Told.Where(told => told.StartsWith("tables")));
    }

    [Fact]
    public void When_all_have_fallen_each_core_hears_game_over_once()
    {
        Join();
        StartAll();
        Assert.Equal([0, 0], GameOversAfterDeathOf(0));
        Assert.Equal([1, 1], GameOversAfterDeathOf(1));
        Assert.False(Host.Get(() => IsJoinable));

        int[] GameOversAfterDeathOf(int seat)
        {
            // Each client marks the death for itself, as nothing here relies on one telling the
            // others.
            Members.ForEach(member => member.Do(() => StageManager.SetPlayerDead(seat, true)));
            var heard = new int[Members.Count];
            for (var poll = 0; poll < 4; poll++)
            {
                // The answer is added up over four polls, so a total of 1 means that game over was
                // reported once and not again.
                foreach (var (i, member) in Members.Index()) heard[i] += member.Get(GameProxy.OnCheckGameOver);
                Settle();
            }
            return heard;
        }
    }

    [Fact]
    public void The_fight_and_the_next_stage_begin_when_the_last_member_wants_them()
    {
        // The type is in hexadecimal, as RoomMember notes it.
        const string GoOn = "message -1 10003 0 5";
        var guest = Join();
        StartAll();
        Host.Do(() => StageManager.GameStart(isAll: false));
        Host.Do(() => StageManager.RestartStage());
        Settle();
        // One vote of two is not enough for either step, even after everything has arrived.
        Assert.NotEqual(JoinMode.Manual, guest.Get(() => GameStartMode));
        Assert.DoesNotContain(GoOn, Host.Told);

        guest.Do(() => StageManager.GameStart(isAll: false));
        guest.Do(() => StageManager.RestartStage());
        WaitFor(() => guest.Get(() => GameStartMode) == JoinMode.Manual && Members.TrueForAll(member => member.Told.Contains(GoOn)));
    }

    [Fact]
    public void A_second_synchronizer_ends_the_room_and_a_lost_room_ends_the_synchronizer()
    {
        var guest = Join();
        // Arrive has already made one for the host, so this is the second.
        Host.MakeSynchronizer();
        WaitFor(() => Host.Connection.Calls.Contains("Close"));

        guest.Do(() => guest.Player.Network.LeaveRoom(null, null));
        WaitFor(() => guest.Get(() => UniqueDataSynchronizer.uniqueDataSynchronizer is null));
    }

    /// <summary>Of two monsters the second is known to nobody, and the third stands behind the table's end.</summary>
    static void LoadDrops(RoomMember member, short item) => member.Do(() =>
    {
        // Only handle 1 is given a number, so the entry with handle 2 finds no object.
        NativeObjDatabase.Instance.AddLagData(1, new LagData { orvelIndex = 0x401 });
        // The default entry has handle 0 and ends the table. The one after it repeats handle 1, so
        // reading on would show up as a second drop for 401.
        DropTableParam[] drawn = [new() { handle = 1 }, new() { handle = 2 }, default, new() { handle = 1 }];
        drawn[0].items[0] = item;
        StageManager.GetDropManager()!.LoadTables(drawn);
    });
}
