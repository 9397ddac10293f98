using Velmor.Net.Client.Core;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Search;
using Velmor.Net.Client.Strategies;
using Velmor.Net.Serialization;
using Velmor.Server.Realtime;

namespace Velmor.Server.Tests.Realtime;

public sealed class AttackTests : RealtimeFixture, IDisposable
{
    const int Megabyte = 1 << 20;
    const byte Syn = 1;
    const byte Data = 2;
    const byte Reset = 8;

    /// <summary>No peer is dropped here for being silent or slow, which would hide a limit that is missing.</summary>
    static readonly ServerLimits Patient = new() { LoginTime = TimeSpan.FromMinutes(10) };

    static readonly Dictionary<string, (ServerLimits Limits, Action<AttackTests> Run)> Attacks = new()
    {
        ["a huge frame"] = (Patient, test => test.SendUntilDropped(test.LoggedIn(), RawClient.Header(Megabyte + 1))),
        ["a large frame without a login"] = (Patient, test => test.SendUntilDropped(test.Connect(), RawClient.Header(100_000))),
        ["unfinished frames on many connections"] = (Patient, test => test.LeaveFramesUnfinished()),
        ["frames that are no messages"] = (Patient, test => test.SendUntilDropped(test.LoggedIn(), new byte[400])),
        ["never reading"] = (Patient with { TrafficPerSecond = 100 * Megabyte }, test => test.NeverRead()),
        ["a flood of requests"] = (Patient with { TrafficPerSecond = 100_000 }, test => test.Flood()),
        ["never logging in"] = (Patient, test => test.NeverLogIn()),
        ["many silent connections"] = (Patient with { MaxStrangers = 20 }, test => test.StaySilent(connections: 60, staying: 20)),
        ["a gap that is never closed"] = (Patient, test => test.SendBehindGap()),
        ["a search with many patterns"] = (Patient, test => test.SearchWithPatterns()),
        ["costly searches on many connections"] = (Patient with { TrafficPerSecond = 100_000 }, test => test.SearchFromAllSides()),
        ["ever more replicas"] = (Patient, test => test.HeapUpReplicas()),
        ["ever more rooms"] = (Patient with { MaxTotalRoomSize = Megabyte }, test => test.HeapUpRooms()),
        ["a replica with an unreadable mask"] = (Patient, test => test.LeaveUnreadableMask()),
    };

    readonly List<RawClient> attackers = [];
    ScalableNetworkStrategy host = null!;

    public static TheoryData<string> Names => [.. Attacks.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_attack_is_stopped_and_a_room_goes_on(string name)
    {
        Server.Dispose();
        Server = Start(options => options with { Limits = Attacks[name].Limits, SilenceLimit = TimeSpan.FromMinutes(10) });
        host = CreateRoom();

        Attacks[name].Run(this);

        object? heard = null;
        host.roomSession.roomClient.RoomRelayNotified += relay => heard = relay.messageToRelay;
        var guest = JoinRoomOf(host);
        Assert.NotEmpty(Search(guest));
        Do((done, failed) => guest.roomSession.roomClient.Relay("still here", done, failed));
        WaitFor(() => heard is "still here");
    }

    void IDisposable.Dispose()
    {
        attackers.ForEach(attacker => attacker.Dispose());
        Dispose();
    }

    static int ErrorCodeOf(object answer) => Assert.IsAssignableFrom<DefaultFailureMessage>(answer).errorCode;

    static RoomCreateMessage<CustomizableMatchRoom> MakeRoom(int size) =>
        new() { properties = { ["properties"] = new Dictionary<string, object> { ["x"] = new byte[size] } } };

    RawClient Connect(int? port = null, bool overUdp = false)
    {
        attackers.Add(new RawClient(port ?? Server.RoomPort, overUdp));
        return attackers[^1];
    }

    RawClient LoggedIn(int? port = null)
    {
        var attacker = Connect(port);
        attacker.LogIn(ApplicationId);
        return attacker;
    }

    long Join(RawClient attacker)
    {
        var roomId = host.roomSession.room!.primaryKey;
        attacker.Ask(new MatchRoomJoinMessage<CustomizableMatchRoom> { primaryKey = roomId });
        WaitFor(() => host.roomSession.room.memberCount == 2);
        return roomId;
    }

    void SendUntilDropped(RawClient attacker, byte[] bytes)
    {
        attacker.TrySend(bytes);
        WaitFor(() => attacker.IsDropped);
    }

    void LeaveFramesUnfinished()
    {
        byte[] almostWhole = [.. RawClient.Header(Megabyte), .. new byte[Megabyte - 1]];
        for (var i = 0; i < 20; i++) LoggedIn().TrySend(almostWhole);
        WaitFor(() => attackers.Count(attacker => !attacker.IsDropped) <= Patient.MaxTotalBacklog / Megabyte);
    }

    void NeverRead()
    {
        Join(LoggedIn());
        for (var i = 0; i < 200 && host.roomSession.room!.memberCount == 2; i++)
            Do((done, failed) => host.roomSession.roomClient.Relay(new byte[200_000], done, failed));
        WaitFor(() => host.roomSession.room!.memberCount == 1);
    }

    /// <summary>They would take a minute at the pace allowed; the host is served in the meantime.</summary>
    void Flood()
    {
        var attacker = LoggedIn();
        var relay = RawClient.Frame(new RoomRelayMessage { roomId = Join(attacker), messageToRelay = 0 });
        var heard = 0;
        host.roomSession.roomClient.RoomRelayNotified += _ => heard++;
        var start = TimeProvider.System.GetTimestamp();
        attacker.TrySend([.. Enumerable.Repeat(relay, 15_000).SelectMany(frame => frame)]);
        WaitFor(() => heard > 500);
        Assert.InRange(TimeProvider.System.GetElapsedTime(start).TotalSeconds, 0.5, double.MaxValue);
        Do((done, failed) => host.roomSession.roomClient.Kick(host.roomSession.roomClient.SortedRoomMembers[1].uid!, done, failed));
    }

    /// <summary>At a server of its own, whose haste would be too much for honest clients on a busy machine.</summary>
    void NeverLogIn()
    {
        using var hasty = Start(options => options with { Limits = new() { LoginTime = TimeSpan.FromMilliseconds(100) } });
        var attacker = Connect(hasty.MasterPort);
        WaitFor(() => attacker.IsDropped);
    }

    void StaySilent(int connections, int staying)
    {
        for (var i = 0; i < connections; i++) Connect(Server.MasterPort);
        WaitFor(() => attackers.Count(attacker => !attacker.IsDropped) == staying);
    }

    void SendBehindGap()
    {
        using var udpServer = Start(options => options with { RoomServerCount = 0, HasUdpRoomServer = true, Limits = Patient });
        var attacker = Connect(udpServer.RoomPort, overUdp: true);
        attacker.TrySend([Syn, 23, 2, .. new byte[18]]);
        for (var number = 2; number < 2000; number++)
        {
            attacker.TrySend([Data, 6, (byte)(number >> 8), (byte)number, 0, 0, .. new byte[60_000]]);

            // Each repeated first packet is answered, which tells that the one before it has been handled.
            attacker.TrySend([Syn, 23, 2, .. new byte[18]]);
            byte flag;
            do flag = attacker.ReceiveDatagram()[0];
            while (flag is not (Syn or Reset));
            if (flag == Reset) return;
        }
        Assert.Fail("The server has kept them all.");
    }

    void SearchWithPatterns()
    {
        var patterns = Enumerable.Range(0, 500).Select(i => ConditionBuilder.Builder().Field("name").Contains($"{i}").Build());
        var search = new SearchMessage<CustomizableMatchServerNodeRoom> { condition = new Or { conditions = [.. patterns] }, limit = 1 };
        Assert.Equal(7, ErrorCodeOf(LoggedIn(Server.MasterPort).Ask(search)));
    }

    /// <summary>Each search is within the allowance of its own connection.</summary>
    void SearchFromAllSides()
    {
        for (var i = 0; i < 15; i++) LoggedIn().Ask(MakeRoom(0));
        var patterns = Enumerable.Repeat(ConditionBuilder.Builder().Field("name").Contains("x").Build(), Patient.MaxPatterns);
        var search = new SearchMessage<CustomizableMatchRoom> { requestId = 1, condition = new Or { conditions = [.. patterns] } };
        attackers.ForEach(attacker => attacker.Send(search));
        Assert.Contains(attackers, attacker => attacker.Receive() is DefaultFailureMessage { errorCode: 5000 });
    }

    void HeapUpReplicas()
    {
        var attacker = LoggedIn();
        var create = new ReplicaCreateMessage<Replica> { roomId = Join(attacker), properties = { [1] = new byte[60_000] } };
        var first = Assert.IsType<ReplicaCreateResponse<Replica>>(attacker.Ask(create)).model;
        var grow = new ReplicaSetMessage<Replica> { primaryKey = first.primaryKey, properties = { [2] = new byte[60_000] } };
        Assert.Equal(5000, ErrorCodeOf(attacker.Ask(grow)));
        Assert.Equal(5000, ErrorCodeOf(Enumerable.Range(0, 20).Select(_ => attacker.Ask(create)).ToList()[^1]));

        // What he took is free again when he has gone.
        attacker.Dispose();
        WaitFor(() => host.roomSession.room!.memberCount == 1);
        Do((done, failed) => host.roomSession.replicaClient.Create(create, _ => done(), failed));
    }

    void HeapUpRooms()
    {
        Assert.Equal(5000, ErrorCodeOf(Enumerable.Range(0, 20).Select(_ => LoggedIn().Ask(MakeRoom(63_000))).ToList()[^1]));
        Assert.IsType<RoomCreateResponse<CustomizableMatchRoom>>(LoggedIn().Ask(MakeRoom(5000)));
    }

    void LeaveUnreadableMask()
    {
        var attacker = LoggedIn();
        var roomId = Join(attacker);
        var unknownClass = new RawValue(Convert.FromHexString("D60F0000000790"));
        var created = (ReplicaCreateResponse<Replica>)attacker.Ask(new ReplicaCreateMessage<Replica> { roomId = roomId });
        attacker.Ask(new ReplicaSetMessage<Replica> { primaryKey = created.model.primaryKey, properties = { [0] = unknownClass } });
        WaitFor(() => host.roomSession.replicaData.Count == 1);

        var leave = new RoomLeaveMessage<CustomizableMatchRoom> { primaryKey = roomId };
        Assert.IsType<RoomLeaveResponse<CustomizableMatchRoom>>(attacker.Ask(leave));
        WaitFor(() => host.roomSession.replicaData.Count == 0);
    }
}
