/*
 * Checks objects shared between players in one room: remote calls, synced fields, late arrival,
 * change of owner and destruction. The constructor lets the host join first, so that he makes the
 * room, and then the guest. Each player registers his own lamp templates, Share copies one and
 * waits until it has arrived everywhere, and Find gets a player's copy by its network id. Frames
 * advance through WaitFor or StepFrame, so what is checked before them has happened at once.
 */
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;

namespace Velmor.Game.Tests.Net;

public sealed class SharedObjectTests : ServedRuns
{
    const int Fleeting = 1;
    const int Lasting = 2;

    /// <summary>
    /// The keys also tell Share whose copies to wait for. A player without templates is not waited
    /// for, while one who has quit keeps his keys, so Share must come before Quit.
    /// </summary>
    readonly Dictionary<(NetPlayer, int), SceneObject> templates = [];
    readonly NetPlayer host;
    readonly NetPlayer guest;

    public SharedObjectTests()
    {
        host = Join();
        guest = Join();
    }

    /// <summary>
    /// The second column names the copies that have run the call before any frame is stepped, the
    /// third those that run it afterwards. The third player owns the lamp and the host the room, so
    /// each target is told apart from the calling guest.
    /// </summary>
    [Theory]
    [InlineData("all", "guest", "host third")]
    [InlineData("others", "", "host third")]
    [InlineData("room owner", "", "host")]
    [InlineData("object owner", "", "third")]
    [InlineData("himself", "guest", "")]
    public void A_call_runs_where_it_is_sent_and_tells_who_called(string to, string atOnce, string later)
    {
        var third = Join();
        var id = Share(third);
        var copies = new[] { ("host", host), ("guest", guest), ("third", third) }.ToDictionary(p => p.Item1, p => Find(p.Item2, id)!);
        string Called() => string.Join(' ', copies.Where(copy => copy.Value.Calls.Contains("Friday 1,2 guest")).Select(copy => copy.Key));
        var caller = copies["guest"];
        object[] args = [DayOfWeek.Friday, new List<int> { 1, 2 }];
        guest.Do(to switch
        {
            "all" => () => caller.RpcToAll("Ring", args),
            "others" => () => caller.RpcToOtherMembers("Ring", args),
            "room owner" => () => caller.RpcToRoomOwner("Ring", args),
            "object owner" => () => caller.Rpc("Ring", args),
            _ => () => caller.Rpc(guest.Network.roomSession.uid!, "Ring", args),
        });
        Assert.Equal(atOnce, Called());
        // Cleared so that a second run on the caller would show up in the later list.
        caller.Calls.Clear();

        // Sent after Ring as an end mark: once each copy has counted 0, a Ring that is still
        // missing was not sent there and is not merely late.
        guest.Do(() => caller.RpcToAll("Count", 0));
        WaitFor(() => copies.Values.All(copy => copy.Calls.Contains("0")));
        Assert.Equal(later, Called());
    }

    /// <summary>
    /// Three calls fail, each for its own reason: a player who never logged in, a lamp that was
    /// spawned a moment ago, and a lamp whose player has left the room. The codes are expected in
    /// this order.
    /// </summary>
    [Fact]
    public void A_call_that_cannot_be_sent_fails_with_its_reason()
    {
        var codes = new List<int>();
        FailureEventHandler failed = failure => codes.Add(((ErrorCodeException)failure.cause).errorCode);
        var loner = AddPlayer();
        loner.Do(() => loner.World.AddObject("lamp").Add<Lamp>().RpcToAll("Count", null, failed, 1));
        guest.Do(() => Spawn(guest, Fleeting).RpcToAll("Count", null, failed, 1));
        // Looked up before leaving, because the call is made from the callback that follows the
        // departure.
        var lamp = Find(guest, Share(host))!;
        guest.Do(() => guest.Network.LeaveRoom(guest.Network.room!.primaryKey, _ => lamp.RpcToRoomOwner("Count", null, failed, 1), null));
        WaitFor(() => codes.Count == 3);
        Assert.Equal([11, 6004, 5001], codes);
    }

    [Fact]
    public void A_call_that_leads_nowhere_costs_one_warning_and_nothing_else()
    {
        var id = Share(host);
        var lamp = Find(guest, id)!;
        // Drops what joining and sharing logged, so that the count below covers just the five bad
        // messages.
        host.Logged.Clear();
        guest.Do(() =>
        {
            // Five messages the host cannot carry out: an unknown name, a number too large for
            // int, a missing argument, arguments of the wrong types and an unknown object id. The
            // sixth, a valid call by procedure code, shows that the host still works and marks the
            // end of the wait.
            lamp.RpcToOtherMembers("Missing");
            lamp.RpcToOtherMembers("Count", 1L << 40);
            lamp.RpcToOtherMembers("Count");
            lamp.RpcToOtherMembers("Ring", "Friday", new List<string> { "one" });
            guest.Network.SendRoomRelay(new Velmor.Net.Client.Rooms.Messages.RpcMessage { instanceId = id + 1 }, null, null);
            guest.Network.rpcManager.RpcToOtherMembers(Lamp.CountCode, lamp, null, null, [3]);
        });
        WaitFor(() => Find(host, id)!.Calls.Count > 0);
        Assert.Equal(["3"], Find(host, id)!.Calls);
        Assert.Equal(5, host.Logged.Count);
        Assert.All(host.Logged, line => Assert.Contains("WARNING", line));
        Assert.Contains(guest.Logged, line => line.Contains("Lamp.Missing"));
    }

    [Fact]
    public void Only_changes_are_sent_and_no_faster_than_the_rate()
    {
        var id = Share(host);
        var sent = new List<int[]>();
        guest.Network.roomSession.replicaClient.ReplicaSetNotified += (_, properties) => sent.Add([.. properties.Keys]);
        var lamp = Find(host, id)!;
        // Sixty changes in sixty full frames are expected to go out as 10 or 11 messages, about
        // one for every six frames. Each carries the key of oil alone, since colour never changes.
        for (var frame = 0; frame < 60; frame++)
        {
            lamp.oil++;
            host.StepFrame();
        }
        WaitFor(() => Find(guest, id)!.oil == 60);
        Assert.InRange(sent.Count, 10, 11);
        Assert.All(sent, keys => Assert.Equal([QuorlReplicatorIndexCache.GetDefaultIndexForProperty("oil")], keys));
        Assert.Equal(5, Find(guest, id)!.quorlReplicator!.replica!.properties[0]);
    }

    [Fact]
    public void A_latecomer_gets_each_object_once_when_his_scene_stands()
    {
        var id = Share(host);
        Find(host, id)!.oil = 7;
        WaitFor(() => Find(guest, id)!.oil == 7);
        var late = AddPlayer();
        Enter(late);
        // The data has arrived, but without templates no lamp can be made from it yet, so Find
        // gives null.
        WaitFor(() => late.Network.roomSession.replicaData.Count == 1);
        Assert.Null(Find(late, id));

        AddTemplates(late);
        // The second scene shows that the lamp is not created again with each new scene.
        // Assert.Single also relies on FindAll leaving out the templates.
        foreach (var scene in new[] { "stage", "zone" })
        {
            late.Do(() => late.World.ActiveScene = late.World.AddScene(scene));
            late.StepFrame();
        }
        var lamps = new List<Lamp>();
        late.World.FindAll(lamps);
        Assert.Equal(7, Assert.Single(lamps).oil);
    }

    [Fact]
    public void When_the_owner_quits_some_objects_go_and_others_are_sent_on_by_their_heir()
    {
        var third = Join();
        var (fleeting, lasting) = (Share(host), Share(host, Lasting));
        Quit(host);
        // The fleeting lamp must vanish for the third player, while the guest's copy of the
        // lasting one becomes the sending side. The new oil value then has to reach the third
        // player from the guest.
        WaitFor(() => Find(third, fleeting) is null && Find(guest, lasting) is { isSync: true });
        Find(guest, lasting)!.oil = 9;
        WaitFor(() => Find(third, lasting)!.oil == 9);
        Assert.Equal(guest.Network.roomSession.uid, Find(third, lasting)!.quorlReplicator!.ownerUid);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_destroyed_object_goes_everywhere_also_before_its_replica_is_confirmed(bool isConfirmed)
    {
        var deleted = 0;
        guest.Network.roomSession.replicaClient.ReplicaDeleteNotified += _ => deleted++;
        Lamp lamp = null!;
        host.Do(() => lamp = Spawn(host, Fleeting));
        if (isConfirmed) WaitFor(() => lamp.isSync);
        else host.Do(() => host.Network.replicatorManager.SendCreateReplica(lamp.quorlReplicator!));
        host.Do(lamp.Owner.DestroyNow);
        WaitFor(() => deleted == 1 && guest.World.FindFirst<Lamp>() is null);
    }

    /// <summary>
    /// Both worlds already hold their own altar. The guest registers first but may not create the
    /// replica, so his altar must be tied to the host's replica and not joined by a second copy. Of
    /// the two, the host's alone sends.
    /// </summary>
    [Fact]
    public void What_only_the_host_may_create_is_the_object_that_stands_in_each_scene()
    {
        var lamps = new List<Lamp>();
        foreach (var player in new[] { guest, host })
        {
            player.Do(() =>
            {
                lamps.Add(Furnish(player.World.AddObject("altar"), 3));
                lamps[^1].quorlReplicator!.InstantiableBy = QuorlReplicatorInstantiableBy.RoomOwner;
                player.Network.RegisterStaticReplicators();
            });
        }
        WaitFor(() => lamps.All(lamp => lamp.quorlReplicator!.replica is not null));
        Assert.Same(lamps[0].quorlReplicator, Assert.Single(guest.Network.NetworkInstances).Value);
        Assert.Equal([false, true], lamps.Select(lamp => lamp.isSync));
    }

    static Lamp? Find(NetPlayer player, long id) => player.Network.replicatorManager.FindNetworkInstance(id)?.Get<Lamp>();

    static Lamp Furnish(SceneObject o, int type)
    {
        var replicator = o.Add<QuorlReplicator>();
        replicator.objectType = type;
        if (type == Lasting) replicator.ConnectionClosedBehaviour = QuorlReplicatorConnectionClosedBehaviour.ChangeOwnership;
        // The replicator works from this list, so the Lamp has to be entered here besides being
        // added to the object.
        replicator.quorlBehaviours.Add(o.Add<Lamp>());
        return o.Get<Lamp>()!;
    }

    NetPlayer Join()
    {
        var player = AddPlayer();
        // Templates come before entering, so that objects already in the room can be created on
        // arrival.
        AddTemplates(player);
        Enter(player);
        return player;
    }

    void AddTemplates(NetPlayer player) => player.Do(() =>
    {
        foreach (var type in new[] { Fleeting, Lasting })
        {
            templates[(player, type)] = player.World.AddTemplate("lamp");
            player.Network.RegisterReplicator(Furnish(templates[(player, type)], type).quorlReplicator!);
        }
    });

    Lamp Spawn(NetPlayer owner, int type) => owner.World.Copy(templates[(owner, type)]).Get<Lamp>()!;

    /// <summary>Creates an object and waits until all have it.</summary>
    long Share(NetPlayer owner, int type = Fleeting)
    {
        QuorlReplicator replicator = null!;
        owner.Do(() => replicator = Spawn(owner, type).quorlReplicator!);
        // The id is read anew on each try, since it need not be known yet when the waiting starts.
        WaitFor(() => templates.Keys.All(key => Find(key.Item1, replicator.networkInstanceId) is not null));
        return replicator.networkInstanceId;
    }

    sealed class Lamp : QuorlBehaviour
    {
        public const int CountCode = 7;

        [QuorlSyncField] public int oil;
        [QuorlSyncField(FieldCode = 20)] public string colour = "amber";

        public List<string> Calls { get; } = [];

        [QuorlRpc]
        public void Ring(DayOfWeek day, int[] times, QuorlRpcContext context) =>
            Calls.Add($"{day} {string.Join(',', times)} {context.sender?.name}");

        [QuorlRpc(ProcedureCode = CountCode)]
        public void Count(int number) => Calls.Add($"{number}");
    }
}
