/*
 * Builds one client for the room tests, with its controller, driver, fake core and fake
 * connection, around a NetPlayer. The game's static managers are reached through Do or Get, which
 * make this player the current one first. The constructor leaves the client prepared but without a
 * seat; Arrive takes it into the room, then WaitToLoad and StartStage take it into the stage. What
 * the core is told ends up in Told as short strings, which the tests compare.
 */
using System.Collections;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Tests.Net;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Tests.Sync;

/// <summary>A client in a real room, with a core that notes what it is told.</summary>
public sealed unsafe class RoomMember
{
    readonly SceneObject template;
    readonly OrvelEngine driver;

    /// <summary>The seat is the one that the room keeps for this user. Its number is in his character and his world too.</summary>
    public RoomMember(NetPlayer player, int seat)
    {
        Player = player;
        using var scope = player.MakeCurrent();
        SyncPayloads.Register();
        SetUpCore(year: 100 + seat);
        var controller = player.World.PersistentScene.Add("AppController");
        controller.Tag = "GameController";
        driver = controller.Add<OrvelEngine>();
        driver.SetExecutable(true);
        driver.isInitialized = true;
        player.World.AddScene("Game");

        controller.Add<WebDataController>();
        NetworkManager.UserId = UserManager.IdFormat(UserOf(seat));
        var user = (UserUpdateSequencer)controller.Add<ApiSequenceController>().UserUpdate;
        // The name is a single letter by seat, so seat 1 shows up in the other cores as "member 1
        // B 11".
        user.CurrentSyncCaravanParam = new() { romId = 10 + seat, name = { [0] = (byte)('A' + seat) } };
        Connection = controller.Add<FakeRoom>();
        Connection.IsHost = seat == 0;
        var room = player.Network.roomSession.roomClient;
        // Ownership can move when a host is lost, so the first setting by seat is replaced
        // whenever the room reports a new owner.
        room.RoomOwnerChanged += (_, _) => Connection.IsHost = player.Network.isRoomOwner;
        room.RoomLeaveNotified += gone => StageManager.LeavePlayer(RoomManager.LeaveMember(gone.uid));

        template = player.World.AddTemplate("Synchronizer");
        var replicator = template.Add<QuorlReplicator>();
        replicator.objectType = 1;
        // Lets the synchronizer outlive its owner's connection by passing to another member.
        replicator.ConnectionClosedBehaviour = QuorlReplicatorConnectionClosedBehaviour.ChangeOwnership;
        template.Add<UniqueDataSynchronizer>();
        player.Network.RegisterReplicator(replicator);
        // Replicas are made by RespawnReplicas in Arrive, not as soon as they are announced.
        player.Network.autoInstantiateReplica = false;
    }

    public delegate void Numbers(int first, int second, int third, int fourth);

    delegate void Buffer(void* buffer, int mode);

    delegate void Tables(int kind, int* ids);

    public NetPlayer Player { get; }

    public List<string> Told { get; } = [];

    public UID Uid => Player.Network.roomSession.uid!;

    /// <summary>Such as "Start host, Ready, -, -".</summary>
    public string Seats => Get(() => string.Join(", ", RoomManager.MemberInfos?.Select(Describe) ?? []));

    internal FakeRoom Connection { get; }

    /// <summary>
    /// RoomTest writes the same ids into the room's member list, which ties each user to a seat.
    /// </summary>
    public static long UserOf(int seat) => 1000 + seat;

    public void Do(Action action) => Player.Do(action);

    /// <summary>
    /// The scope ends on return, so a lazy sequence has to be read to its end inside the question,
    /// as Seats does with string.Join.
    /// </summary>
    public T Get<T>(Func<T> question)
    {
        using var scope = Player.MakeCurrent();
        return question();
    }

    /// <summary>Does what the connection does when the room is made or joined.</summary>
    public void Arrive() => Do(() =>
    {
        // Only the host makes the synchronizer and the others take their replica of it; a second
        // one would end the room.
        if (Connection.IsHost) MakeSynchronizer();
        else Player.Network.RespawnReplicas();
        StageManager.GetOrCreate();
        StageManager.JoinStage();
    });

    public void MakeSynchronizer() => Do(() => Player.World.Copy(template));

    /// <summary>Waits as the change of script does; the routine is done when this member may load.</summary>
    public Routine WaitToLoad() => Get(() => driver.StartRoutine(WaitForMembers()));

    public void StartStage() => Do(() =>
    {
        StageManager.NotifyInitialized();
        driver.OnInitializedStage(shouldWait: true);
    });

    /// <summary>Calls the others with whatever a changed client might send.</summary>
    public void Call(Kind kind, params object?[] args) =>
        Do(() => UniqueDataSynchronizer.uniqueDataSynchronizer!.RpcToOtherMembers(UniqueDataSynchronizer.GetRpcMethod(kind), args));

    static string Describe(RoomManager.UserInfo? seat) => seat is null ? "-" : seat.status + (seat.isHost ? " host" : "");

    /// <summary>
    /// The last loop holds a guest until the host has started its stage, while the host gets
    /// through as soon as all are ready.
    /// </summary>
    static IEnumerator WaitForMembers()
    {
        yield return StageManager.NextStage();
        while (!StageManager.IsAllReady()) yield return null;
        while (StageManager.IsLoadWaiting()) yield return null;
    }

    void SetUpCore(int year)
    {
        var core = new FakeCore { ReadMessages = ReadDrops };
        core.On<Numbers>("Orvel_ReceiveSyncMessage", (player, type, key, value) => Told.Add($"message {player} {type:X} {key} {value}"));
        core.On<Numbers>("Orvel_SetRandSeed", (seed, _, _, _) => Told.Add($"seed {seed}"));
        core.On<Numbers>("Orvel_SetGimmickFlag", (index, flag, _, _) => Told.Add($"gimmick {index} {flag}"));
        core.On<Numbers>("Orvel_SetHostFlag", (index, flag, _, _) => Told.Add($"host flag {index} {flag}"));
        core.On<Numbers>("Orvel_SetNetworkWaitStep", (step, _, _, _) => Told.Add($"wait {step}"));
        core.On<Numbers>("Orvel_SyncDropItemParams", (item, number, _, _) => Told.Add($"item {item} {number}"));
        core.On<FakeCore.Plain>("Orvel_ChangeHostUser", () => Told.Add("host"));
        // Three ids are noted: the first two, and index 63 for kind 0 or index 23 for any other
        // kind.
        core.On<Tables>("Orvel_ReceiveItemDropTables", (kind, ids) => Told.Add(
            $"tables {kind}: {(ids == null ? "none" : $"{ids[0]} {ids[1]} {ids[kind == 0 ? 63 : 23]}")}"));
        core.On<Buffer>("Orvel_CaravanInitialize", (buffer, _) =>
        {
            // The name is read as a zero-terminated string from the very start of the struct.
            var member = (LoadCaravanParam*)buffer;
            Told.Add($"member {member->m_slotId} {Marshal.PtrToStringUTF8((nint)buffer)} {member->m_romId}");
        });
        core.On<Buffer>("Orvel_SyncParmanentParams", (buffer, mode) =>
        {
            // With mode 0 the core is asked for its world and fills in the year; with any other
            // mode it is handed one. The year tells whose world has travelled: 100 is that of seat
            // 0, 101 that of seat 1.
            if (mode == 0) ((OrvelParmanentParam*)buffer)->m_year = year;
            else Told.Add($"world {((OrvelParmanentParam*)buffer)->m_year} mode {mode}");
        });
    }

    void ReadDrops(int count, byte* buffer)
    {
        // Taking each record by reference puts the result into the caller's buffer, where a copy
        // would lose it. Every message is read as a drop record, so a test must not let another
        // kind reach this reader.
        foreach (ref var drop in new Span<InitializeDropItemRecord>(buffer, count))
        {
            Told.Add($"drop {drop.m_no:X} {drop.m_item1}");
            drop.header.result = (byte)MessageResult.Success;
        }
    }
}
