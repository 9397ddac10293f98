/*
 * Runs a room of several players in one process and checks which calls each accepts and passes on
 * to its core. A member acts through Do, Get and Call, Settle lets the traffic run out, and Told
 * then shows what his core has heard. The join order gives the host seat 0, the guest seat 1 and
 * the third member seat 2, which the expected texts rely on. The last two tests send calls that
 * must have no effect, and AssertIgnored looks for traces of them on each member.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Tests.Sync;

public sealed class RoomCallTests : RoomTest
{
    readonly RoomMember guest;
    readonly RoomMember third;

    public RoomCallTests()
    {
        guest = Join();
        third = Join();
    }

    [Fact]
    public void A_cores_message_reaches_all_cores_or_the_clients_or_only_its_own_by_its_type()
    {
        StartAll();
        third.Do(() =>
        {
            // Type 0x12 reaches each core, the sender's included, with his seat 2 in front. Type
            // 0x10003 stays in the sender's own core and carries -1 for the seat.
            StageManager.SendOrvelSyncMessage(0x12, 3, 4);
            StageManager.SendOrvelSyncMessage(0x10003, 0, 6);
            // These types appear in no core's list. Both, with both halves, together make seat 2
            // count as standing by for each member.
            foreach (var type in new[] { 0xFFF0, 0xFFF1 })
                for (var half = 0; half < 2; half++) StageManager.SendOrvelSyncMessage(type, half, 1);
        });
        // The literal exceeds an int, hence unchecked. The top bit is gone on arrival, where the
        // type reads 13, and the sender's own core is not told.
        third.Call(Kind.SendOrvelMessage, unchecked((int)0x80000013), 0, 0);
        Settle();

        Assert.Equal(["message 2 12 3 4", "message -1 10003 0 6"], third.Told);
        Assert.All([Host, guest], member => Assert.Equal(["message 2 12 3 4", "message 2 13 0 0"], member.Told));
        Assert.All(Members, member => Assert.True(member.Get(() => RoomManager.ChkPlayerStandBy(2))));
    }

    [Fact]
    public void The_hosts_last_flags_and_anybodys_wait_step_reach_the_cores_that_have_started()
    {
        StartAll();
        // He joins after the start, so his core is not running and must hear nothing.
        var late = Join();
        // Drops what the start itself has told, so that only the flags below are compared.
        Members.ForEach(member => member.Told.Clear());
        Host.Do(() =>
        {
            StageManager.SendHostFlag(2, 7);
            StageManager.SendGimmickFlag(1, 5);
            // It overwrites the 5 sent just before, and only the last value arrives.
            StageManager.SendGimmickFlag(1, 6);
        });
        Settle();
        // A gimmick flag from a guest goes nowhere, while his wait step on the next line reaches
        // the host as well.
        guest.Do(() => StageManager.SendGimmickFlag(3, 3));
        guest.Do(() => StageManager.SetNetworkWaitStep(4));
        Settle();

        Assert.Equal(["gimmick 1 6", "host flag 2 7", "wait 4"], third.Told);
        // The host's own core is not told of the flags that the host sent.
        Assert.Equal(["wait 4"], Host.Told);
        Assert.Empty(late.Told);
    }

    [Fact]
    public void The_hosts_timer_runs_out_in_every_core()
    {
        StartAll();
        Host.Do(() => StageManager.SendOrvelSyncTimer(id: 3, timer: 1, messageId: 0x64));
        // The timer needs time to run out, so the test waits for the text. It consists of the
        // message id in hex, the timer's id and its length.
        WaitFor(() => Members.TrueForAll(member => member.Told.Contains("message -1 64 3 1")));
    }

    [Fact]
    public void A_request_for_the_time_that_gets_no_answer_is_repeated_every_five_seconds()
    {
        var request = SuperFastHash.HashUtf8String("UniqueDataSynchronizer.OnCheckHostTime");
        var requests = 0;
        // With its network instances gone the host cannot answer, yet its room client still
        // reports what comes in.
        Host.Player.Network.replicatorManager.NetworkInstances.Clear();
        Host.Player.Network.roomSession.roomClient.RoomDirectRelayNotified += relay =>
        {
            if (guest.Uid.Equals(relay.fromUid) && relay.messageToRelay is RpcMessage call && call.procedureHash == request) requests++;
        };
        var end = guest.Player.World.Clock.Frame + 18 * Clock.FrameRate;
        while (guest.Player.World.Clock.Frame < end) guest.Player.StepFrame();

        var hasArrived = false;
        Host.Player.Network.roomSession.roomClient.RoomRelayNotified += relay => hasArrived |= guest.Uid.Equals(relay.fromUid);
        // A last call serves as a marker: once it has reached the host, the requests sent before
        // it can be counted.
        guest.Call(Kind.StartRtt, [null]);
        WaitFor(() => hasArrived, [Host.Player]);
        // A repeat every five seconds fits three or four times into 18 seconds, depending on when
        // the first one falls.
        Assert.InRange(requests, 3, 4);
    }

    [Fact]
    public void A_guest_can_speak_neither_as_the_host_nor_for_another_seat()
    {
        StartAll();
        // Builds what a member could claim about a seat. Seat and uid are given separately so that
        // a row can make them disagree.
        RoomManager.UserInfo Closed(int seat, RoomMember member) =>
            new() { partyId = seat, quorlId = member.Uid, userId = RoomMember.UserOf(seat) };
        // Seat, uid and user are his own here, so the host mark alone must get the claim refused.
        var usurper = Closed(1, guest);
        usurper.isHost = true;
        // The first rows are calls that only the host may make. The later ones speak for someone
        // else: a foreign uid, the guest's own uid with another's seat or user, or a record whose
        // slotId differs from the seat it is sent for.
        AssertIgnored(guest,
        [
            (Kind.SendMonsterDropItemTables, ["", new SyncDropItemTables { tables = [new() { items = new int[4] }] }]),
            (Kind.SendOrvelParmanent, [default(OrvelParmanentParam), 5]),
            (Kind.SendGameTime, [1e6f]),
            (Kind.SendUpdateUserStatus, [Closed(1, guest)]),
            (Kind.SendItemDropTable, [0, new SyncItemDropTables { tableIds = [1] }]),
            (Kind.SendGimmickFlag, [0, 1]),
            (Kind.SendHostFlag, [0, 1]),
            (Kind.SendGameOver, [1]),
            (Kind.SendUpdatePartyMember, [new SyncPartyInfos { partyInfos = [null] }]),
            (Kind.SendOrvelTimer, [new ScriptTimerParam()]),
            (Kind.SendSyncItemParam, [new ItemSyncRequestParam { num = 1, itemId = [1], uniqueId = [1] }]),
            (Kind.RequestUpdateUserStatus, [Closed(2, third)]),
            (Kind.RequestUpdateUserStatus, [Closed(2, guest)]),
            (Kind.RequestUpdateUserStatus, [usurper]),
            (Kind.SendJoinPartyMember, [third.Uid, RoomMember.UserOf(2)]),
            (Kind.SendJoinPartyMember, [guest.Uid, RoomMember.UserOf(2)]),
            (Kind.SendJoinPartyMember, [guest.Uid, RoomMember.UserOf(3)]),
            (Kind.SendCaravanWork, [0, new SyncCaravanParam()]),
            (Kind.SendCaravanWork, [1, new SyncCaravanParam { slotId = 2 }]),
            (Kind.RequestOrvelParmanent, [third.Uid]),
            (Kind.SendOrvelMessage, [unchecked((int)0x80000012), 0, 0]),
            (Kind.SendOrvelMessage, [0x40010003, 0, 6]),
        ]);
    }

    [Fact]
    public void What_does_not_fit_is_dropped_even_from_the_host()
    {
        StartAll();
        // Being the host does not help against bad content: seats outside 0 to 3, a party of five,
        // table 2 where 0 and 1 exist, a time that is no number, or two items announced with only
        // one unique id.
        AssertIgnored(Host,
        [
            (Kind.SendMonsterDropItemTables, ["", new SyncDropItemTables { tables = [null, new(), new() { items = new int[3] }] }]),
            (Kind.SendMonsterDropItemTables, [null, null]),
            (Kind.SendOrvelParmanent, [null, 5]),
            (Kind.SendOrvelParmanent, [default(OrvelParmanentParam), 5]),
            (Kind.SendGameTime, [float.NaN]),
            (Kind.SendUpdateUserStatus, [new RoomManager.UserInfo { partyId = 4 }]),
            (Kind.SendUpdatePartyMember, [new SyncPartyInfos { partyInfos = new RoomManager.UserInfo?[5] }]),
            (Kind.SendUpdatePartyMember, [new SyncPartyInfos { partyInfos = [new() { partyId = 9 }] }]),
            (Kind.SendItemDropTable, [2, new SyncItemDropTables { tableIds = [1] }]),
            (Kind.SendOrvelTimer, [new ScriptTimerParam { id = 4 }]),
            (Kind.SendSyncItemParam, [new ItemSyncRequestParam { num = 2, itemId = [1, 2], uniqueId = [1] }]),
            (Kind.SendCaravanWork, [-1, new SyncCaravanParam()]),
            // It has come already.
            (Kind.SendCaravanWork, [0, new SyncCaravanParam()]),
        ]);
        foreach (var misfit in (SyncCaravanParam[])[new() { name = new byte[18] }, new() { equip = new int[3] }])
        {
            // Clears the slot first, or the record would be dropped as a repeat and its wrong
            // array length would go untested.
            guest.Do(() => StageManager.ResetSyncCaravanWork(0, force: true));
            AssertIgnored(Host, [(Kind.SendCaravanWork, [0, misfit])]);
        }

        // Fitting calls from the same sender do arrive, so the silence above is not that of a dead
        // line. A short table is filled up with -1 to three entries, and with num at 1 only the
        // first pair of ids is used.
        Host.Call(Kind.SendItemDropTable, 0, new SyncItemDropTables { tableIds = [8] });
        Host.Call(Kind.SendItemDropTable, 1, new SyncItemDropTables { tableIds = [] });
        Host.Call(Kind.SendSyncItemParam, new ItemSyncRequestParam { num = 1, itemId = [1, 2], uniqueId = [3, 4] });
        Settle();
        Assert.Equal(["tables 0: 8 -1 -1", "tables 1: none", "item 1 3"], guest.Told);
    }

    /// <summary>
    /// Sends the calls one by one and expects no member to show a trace. Told and the connection's
    /// calls are not cleared here, so they must still be empty when a test gets this far.
    /// </summary>
    void AssertIgnored(RoomMember sender, (Kind Kind, object?[] Args)[] calls)
    {
        foreach (var (kind, args) in calls)
        {
            // The log is emptied before each call, so an entry found afterwards belongs to this
            // one.
            Members.ForEach(member => member.Player.Logged.Clear());
            sender.Call(kind, args);
            Settle();
            foreach (var member in Members)
            {
                var isOver = member.Get(StageManager.IsGameOver);
                // Catches both bad times: 1e6 is above the limit, and a comparison with NaN is
                // false.
                var isClockSound = member.Get(() => SyncTimeManager.Instance().HostTime) < 1e5;
                var effects = string.Concat([.. member.Told, .. member.Connection.Calls, .. member.Player.Logged]);
                // The kind stands on both sides only so that a failure names the call. The seats
                // must read as they did after the start, with the fourth still empty.
                Assert.Equal((kind, "", "Start host, Start, Start, -", false, true), (kind, effects, member.Seats, isOver, isClockSound));
            }
        }
    }
}
