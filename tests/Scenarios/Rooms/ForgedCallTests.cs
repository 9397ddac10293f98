/*
 * Plays a room of three games in which one guest sends made-up calls, object properties and
 * questions, and checks that the other two keep the same state. Each test of forged input takes a
 * text snapshot of the host and the honest guest with Standing, lets the forger send, steps the
 * party and compares the snapshots. Handlers finds the remote handlers by reflection, Forge fills
 * their parameters from a Lie, and ForgeReplicas does the like for shared objects. The last test
 * measures instead how many bytes the host sends under a flood of questions.
 */
using System.Reflection;
using R3;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Orvel;
using Velmor.Orvel.Rooms;
using Seats = Velmor.Game.Sync.Seats;

namespace Velmor.Scenarios.Rooms;

public class ForgedCallTests
{
    /// <summary>
    /// Forger has to be the last seat, because Standing takes the members before it,
    /// Members[..Forger], as those who must stay unchanged.
    /// </summary>
    const int Players = 3, Forger = 2, FireStone = 439;
    const BindingFlags AllMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Code also sets the length of arrays and whether a bool is true, so one entry shapes a whole
    /// call. With Code 3 an enumeration becomes 3, an array gets 3 elements and a bool is true, as
    /// 3 % 2 is not 0. Code -1 gives empty arrays.
    /// </summary>
    static readonly Lie[] Likely =
    [
        new(Code: 0, Number: 0, Fraction: 0),
        new(Code: 0, Number: 1, Fraction: 1),       // one hit point, the next seat
        new(Code: 1, Number: 9, Fraction: 9),       // the state of the fallen
        new(Code: 3, Number: 1020, Fraction: 50),   // a joined spell
        new(Code: 4, Number: 4, Fraction: 4),       // the seat behind the last
        new(Code: -1, Number: -1, Fraction: -1),
    ];

    /// <summary>
    /// Values at the ends of their ranges. The first makes arrays as long as Lie allows, 600
    /// elements for primitives and 5 for others; the negative codes of the other two make them
    /// empty. The second has the lowest Number, for which Lie passes null for classes, so strings,
    /// records and arrays are missing from the call.
    /// </summary>
    static readonly Lie[] Wild =
    [
        new(Code: short.MaxValue, Number: int.MaxValue, Fraction: float.MaxValue),
        new(Code: short.MinValue, Number: int.MinValue, Fraction: float.NegativeInfinity),
        new(Code: -200, Number: -2_000_000_000, Fraction: float.NaN),
    ];

    // With likely numbers these are what any member may do: lift, lay down, score, and say that the boss has come.
    static readonly string[] Rights = ["OnRequestActions", "OnBackpackDropItem", "OnUpdateScore", "OnSyncBossStartTime"];

    [Fact]
    public void No_call_of_a_guest_changes_more_than_his_own_body_whatever_it_says()
    {
        // The steps up to the first snapshot bring the room to rest. Monsters are stopped because
        // their health is part of the snapshot, and a fight going on by itself would look like a
        // forged change.
        using var party = new Party(Players).InRoom();
        var (host, guest, forger) = (party[0], party[1], party[Forger]);
        party.SetOut(Players);
        party.StopMonsters(Players);
        forger.Play("walk 20 205 300");
        host.Aim(FireStone);
        forger.Aim(FireStone);
        // Each game must see both the host and the forger aiming, and the host in Stat.Magic. Stat
        // is part of the snapshot, so a change still on its way to one of the games would make the
        // later comparison fail without any forged call.
        party.Until(() => Enumerable.Range(0, Players).All(seat => party[seat].Member(0, IsAiming) && party[seat].Member(Forger, IsAiming)
            && party[seat].InCore(core => core.World.Party.Members[0].Stat == Stat.Magic)));
        (string, string) Standings() => (host.InCore(Standing), guest.InCore(Standing));
        var before = Standings();

        // The calls add up over the handlers, as the stage isn't set up anew between them. That is
        // why the message says "at the latest": an effect that needs more than one step shows up
        // under a later handler's name.
        foreach (var handler in Handlers())
        {
            // A handler gets all nine lies before the single step below, except those in Rights,
            // which get the three wild ones. Likely numbers there would rightly change the stage
            // and make the snapshots differ.
            foreach (var lie in Rights.Contains(handler.Name) ? Wild : [.. Likely, .. Wild]) forger.Do(world => Forge(world, handler, lie));
            party.Step(1);
            Assert.True(Standings() == before, $"By {handler.Name} at the latest:\n{before}\n{Standings()}");
        }

        // This goes by way of the host, so the guest hears it last of all.
        forger.Do(_ => StageManager.RestartStage());
        // Once the guest sees the forger's seat at Restart, the request has surely gone round.
        // Comparing earlier would pass merely because nothing had arrived yet.
        party.Until(() => guest.Ask(() => Seats.At(Forger)!.status == RoomManager.RoomStatus.Restart));
        party.Step(5);
        Assert.Equal(before, Standings());
    }

    [Fact]
    public void No_shared_object_of_a_guest_changes_more_than_his_own_body_whatever_it_says()
    {
        using var party = new Party(Players).InRoom();
        var (host, guest, forger) = (party[0], party[1], party[Forger]);
        party.SetOut(Players);
        party.StopMonsters(Players);
        (string, string) Standings() => (host.InCore(Standing), guest.InCore(Standing));
        var before = Standings();

        // Mixes types on purpose, because a property is sent as a plain object and the receiver
        // has to cope with a string where it expects a number. The last entry is the id of the
        // host's seat, a value that really occurs in this room.
        object?[] values =
        [
            0, 1, 5, 0x301, -1, int.MaxValue, int.MinValue, long.MaxValue, 9f, float.NaN, float.MaxValue, true, "river_0", null,
            new[] { 1, 2, 3 }, forger.Ask(() => Seats.At(0)!.quorlId),
        ];
        foreach (var value in values)
        {
            // Objects made in one round stay for the next, so later values meet a room already
            // full of forged objects.
            forger.Do(_ => ForgeReplicas(value));
            party.Step(2);
            Assert.True(Standings() == before, $"With {value ?? "null"} at the latest:\n{before}\n{Standings()}");
        }

        // What he leaves behind doesn't stay with the host.
        forger.Play("cut");
        // The host has to notice the loss first, then 30 steps leave time for clearing up in both
        // games.
        party.Until(() => host.Ask(() => RoomManager.MemberCount) == Players - 1);
        party.Step(30);
        // Looks for player adapters that are attached to nothing. Shared objects without a
        // QuorlAdapter give null, don't match the pattern and so pass.
        Assert.All([host, guest], game => Assert.DoesNotContain(
            game.Ask(() => QuorlNetwork.instance.NetworkInstances.Values.Select(shared => (shared.objectType, shared.Get<QuorlAdapter>()))),
            shared => shared.Item2 is { adapterType: QuorlAdapter.AdapterType.Player, IsAttached: false }));
    }

    [Fact]
    public void Questions_without_end_don_t_fill_the_host_s_link()
    {
        // Each kind of question is asked 30 × 200 = 6000 times, 12000 in all, so the limit leaves
        // the host 25 bytes a question on average. Answering each one in full would go past it.
        const int Frames = 30, QuestionsAFrame = 200, MostBytes = 300_000;
        using var party = new Party(2).InRoom();
        var (host, guest) = (party[0], party[1]);
        party.SetOut(2);
        long Sent() => host.Ask(() => QuorlNetwork.instance.roomSession.messageChannel!.SocketChannel!.Traffic.Sent);
        var before = Sent();
        Ask(core => core.Remote.Wire.Tell(NewsKind.AskState));
        Ask(_ => UniqueDataSynchronizer.uniqueDataSynchronizer!.RequestOrvelParmanent());
        // The lower bound of 1 makes sure that the host sent something at all; a dead link would
        // otherwise pass as a quiet one.
        Assert.InRange(Sent() - before, 1, MostBytes);

        // After the flood and a pause, a single question must still get its answer, so holding
        // back may not shut the guest out for good.
        party.Skip(10);
        var isAnswered = false;
        guest.Do(_ => UniqueDataSynchronizer.uniqueDataSynchronizer!.RequestOrvelParmanentAsObservable().Subscribe(_ => isAnswered = true));
        party.Until(() => isAnswered);

        void Ask(Action<Core> question)
        {
            for (var frame = 0; frame < Frames; frame++)
            {
                guest.InCore(core =>
                {
                    for (var i = 0; i < QuestionsAFrame; i++) question(core);
                });
                party.Step(1);
            }
        }
    }

    /// <summary>Gives every property of the forger's objects a value, and makes further objects of all kinds with it.</summary>
    static void ForgeReplicas(object? value)
    {
        // A kind that is added to those found in the room, so that creation is also tried with an
        // objectType that no replica here has.
        const int UnknownKind = 99;
        var session = QuorlNetwork.instance.roomSession;
        var roomId = session.room!.primaryKey;
        var replicas = session.replicaData.Values.ToList();
        // Takes the property keys of all replicas together, so an object also receives keys that
        // belong to other kinds.
        var properties = replicas.SelectMany(replica => replica.properties.Keys).Distinct().ToDictionary(key => key, _ => value);
        // Set is called just for replicas that the forger's own uid owns; the others' objects are
        // reached through Create below.
        foreach (var own in replicas.Where(replica => replica.ownerUid!.Equals(session.uid)))
            session.replicaClient.Set(new() { primaryKey = own.primaryKey, properties = properties }, null, null);
        foreach (var kind in replicas.Select(replica => replica.objectType).Distinct().Append(UnknownKind))
        {
            var forged = new ReplicaCreateMessage<Replica> { objectType = kind, roomId = roomId, properties = properties };
            session.replicaClient.Create(forged, null, null);
        }
    }

    /// <summary>
    /// A member without a target ring gives null, which counts as not aiming.
    /// </summary>
    static bool IsAiming(Player member) => member.TargetRing?.IsReady() == true;

    // The forger can take his own body away, and then nothing could be said of it any more.
    static IEnumerable<MethodInfo> Handlers() =>
        typeof(QuorlAdapter).Assembly.GetTypes().Where(typeof(QuorlBehaviour).IsAssignableFrom)
            .SelectMany(type => type.GetMethods(AllMethods)).Where(method => method.IsDefined(typeof(QuorlRpcAttribute)))
            .OrderBy(method => method.Name == "OnDestroyTarget");

    /// <summary>Calls a handler on each kind of object that has it, about each kind of object and in the name of each member.</summary>
    static void Forge(World world, MethodInfo handler, Lie lie)
    {
        // Collects the objects from the forger's own world, so the calls start from his copies and
        // reach the others through RpcToOtherMembers.
        List<QuorlBehaviour> shared = [];
        world.FindAll(shared);
        QuorlAdapter Link(QuorlAdapter.AdapterType kind, int? seat = null) => shared.OfType<QuorlAdapter>()
            .First(link => link.adapterType == kind && (seat is null || link.OrvelUID.uniqueId == seat));
        QuorlAdapter Member(int seat) => Link(QuorlAdapter.AdapterType.Player, seat);

        // The monster has no place beside the forger: the two may strike each other.
        QuorlAdapter[] links =
        [
            Member(0), Link(QuorlAdapter.AdapterType.Enemy), Member(1), Link(QuorlAdapter.AdapterType.Item), Member(Forger),
        ];
        // Five real ids and one made up from the lie, which as a rule names nothing in the stage.
        ObjUID[] ids = [.. links.Select(link => link.OrvelUID), new() { orvelNo = (short)lie.Code, uniqueId = lie.Number }];
        var types = handler.GetParameters().Select(parameter => parameter.ParameterType).Where(type => type != typeof(QuorlRpcContext));
        // Keeps objects whose exact type declares the handler. One that hangs on an adapter must
        // belong to the five chosen links; one without an adapter is taken as it is.
        var targets = shared.FindAll(
            target => target.GetType() == handler.DeclaringType && (target.Get<QuorlAdapter>() is not { } link || links.Contains(link)));
        // A handler with no object to call it on would otherwise count as passed without having
        // been tried.
        Assert.NotEmpty(targets);
        foreach (var target in targets)
        {
            for (var first = 0; first < ids.Length; first++)
            {
                // Turns the list so that each id comes first once, since Lie hands out Objects in
                // order from the start. With first = 4 the order is forger, made-up id, seat 0,
                // enemy, seat 1, item, and the named member is seat 4 % 3 = 1. The copy also keeps
                // the turn counter of the shared lie at zero.
                var told = lie with { Objects = [.. ids[first..], .. ids[..first]], Member = Seats.At(first % Players)!.quorlId };
                target.RpcToOtherMembers(handler.Name, [.. types.Select(told.As)]);
            }
        }
    }

    /// <summary>
    /// Writes down what the forger may not change, as one string that can be compared and printed.
    /// His own health, weapon and burden are left out; of his body only the soundness of his
    /// position is asked. A new fact belongs here only if it holds still while nobody acts, or the
    /// tests fail by themselves.
    /// </summary>
    static unsafe string Standing(Core core)
    {
        OrvelParmanentParam flags;
        new SharedRecords(core).Read(&flags);
        // Copied to an array because the lambdas below can't capture a span.
        var members = core.World.Party.Members[..Forger].ToArray();
        object?[] facts =
        [
            .. Seats.All.ToArray().Select(seat => (seat?.userId, seat?.isHost, seat?.isInGame)),
            .. members.Select(member => (member.Phase, member.Health, member.Stat, member.Weapon, member.Carrying.Burden)),
            .. members.Select(member => (Seats.At(member.Seat)!.status, StageManager.IsPlayerDead(member.Seat), member.Ailments.Hold)),
            .. Sights.Living(core).Select(monster => (monster.Health, monster.MostHealth, monster.Drops[0], monster.Ailments.Hold)),
            .. core.World.Items.All.ToArray().Where(item => item.IsThere).Select(item => (item.Item, item.Carrier)),
            .. Sights.Effects(core).Where(effect => effect is CoreEffect.Fire or CoreEffect.OilSpills).Select(effect => $"{effect}"),
            core.World.Party.Members[..Players].ToArray().All(member => PackedPlace.IsSound(member.Position)),
            core.Stage.Name, core.Remote.IsAlone, core.Remote.HostSeat, core.Remote.Passages.Number, core.Dice.Seed,
            Convert.ToHexString(System.Security.Cryptography.SHA1.HashData(new ReadOnlySpan<byte>(&flags, sizeof(OrvelParmanentParam)))),
            RoomManager.StartBossBattleTime, MultiScoreController.Instance!.GetTotalScore(), StageManager.CheckWorldInfoGetFLG(),
        ];
        return string.Join(' ', facts);
    }
}
