/*
 * Stands between one member's core and a fake room. Each link has its own View and changes it at
 * once; the same change then goes to the room through room.Up and, for a member's record, to the
 * other links through Relay, so views can differ for a while. Loaded marks the member Ready,
 * MayBegin holds him until the others and the host's flags allow a start, and Report marks him
 * Start. Records collect through Post and reach the core in HandOver, which reads the core's
 * answers one call later. SessionClosed clears IsConnected, on which the waiting and reporting
 * methods let the client go on alone.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Rooms;
using static Velmor.Boundary.Core.OrvelSyncMessage;

namespace Velmor.Orvel.Tests;

/// <summary>A fake client's side of a room: the statuses by which members wait for each other, and the queue of remote records.</summary>
sealed unsafe class RoomLink : IRoomSide
{
    const int CreatorBit = 16, FramesASecond = 30;

    readonly FakeRoom room;
    readonly List<byte[]> queued = [], handed = [];
    /// <summary>
    /// Pinned, because HandOver passes its bare address to the core and reads the core's answers
    /// from it at the next call. The records of one call must fit into these 65536 bytes together,
    /// or CopyTo throws.
    /// </summary>
    readonly byte[] buffer = GC.AllocateArray<byte>(1 << 16, pinned: true);
    readonly bool[] introduced = new bool[4];
    bool isFirstLogin = true, askedForWorld, hasPassed, waitsForAll, isStarted, wantsStart;
    int knownHost;

    public RoomLink(FakeRoom room, FakeClient client, int seat, int delay)
    {
        (this.room, Client, Seat, Delay) = (room, client, seat, delay);
        Mirrors = new Mirrors(this);
        // Starts from the room's present host, so that Receive tells the core of later changes
        // alone, and not of the host found on joining.
        knownHost = room.View.Host;
    }

    public FakeClient Client { get; }

    public int Seat { get; }

    public int Delay { get; }

    public RoomView View { get; } = new();

    public Mirrors Mirrors { get; }

    public bool IsConnected { get; private set; } = true;

    public bool IsHost => View.Host == Seat;

    /// <summary>The host's flags have come.</summary>
    public bool HasWorld { get; private set; }

    public bool StandsBy { get; set; }

    public bool ContinueIsOpen { get; set; }

    public bool GameIsOver { get; set; }

    /// <summary>The score's events that count for the own member.</summary>
    public List<int> Scored { get; } = [];

    public List<int> Results { get; } = [];

    /// <summary>The answers to the records that the core had in the last frame, in their order.</summary>
    public List<MessageResult> Answers { get; } = [];

    /// <summary>
    /// Seat and host are counted from one, in the lowest and the second byte, and the sign bit
    /// marks the host. Seat 2 under host 0 gives 0x103; the host in seat 0 gives 0x80000101.
    /// </summary>
    public int? Flag => IsConnected ? (IsHost ? int.MinValue : 0) | View.Host + 1 << 8 | Seat + 1 : null;

    /// <summary>
    /// Reading this changes state: waitsForAll drops as soon as no present member is Ready or
    /// Initialized, and stays down until Report sees INIT_STAGE again. Somebody who loads later
    /// therefore doesn't halt those who already play.
    /// </summary>
    public bool MayUpdate =>
        !IsConnected || !(waitsForAll &= View.Present.Any(m => m.Status is MemberStatus.Ready or MemberStatus.Initialized));

    public bool IsAstray => IsConnected && View.Members[Seat]!.Status != MemberStatus.Restart && Client.Script != View.Script;

    /// <summary>Seconds since the fight with the boss began.</summary>
    public int BossTime => View.BossStart == 0 ? 0 : (room.Frame - View.BossStart) / FramesASecond;

    public CoreEntries Core => Client.Core;

    public void ToAll(Action<RoomLink> work) => room.Relay(this, _ => true, work);

    public void ToOthers(Action<RoomLink> work) => room.Relay(this, link => link != this, work);

    public void ToSeat(int seat, Action<RoomLink> work) => room.Relay(this, link => link.Seat == seat, work);

    /// <summary>
    /// Compares with the room's view and not the own one, which may still name an earlier host.
    /// </summary>
    public void ToHost(Action<RoomLink> work) => room.Relay(this, link => link.Seat == room.View.Host, work);

    /// <summary>Flags and wait steps reach only the cores of members who have started.</summary>
    public void ToStarted(Action<RoomLink> work) => room.Relay(this, link => link != this, link =>
    {
        // Asked when the work runs on the receiving link, so what counts is whether he has started
        // by then.
        if (link.isStarted) work(link);
    });

    /// <summary>
    /// The new record is computed once, from the own view, and the same value is stored in all
    /// views. The own seat must be filled.
    /// </summary>
    public void Change(Func<Member, Member> change)
    {
        var (seat, member) = (Seat, change(View.Members[Seat]!));
        View.Members[seat] = member;
        room.Up(this, () => room.View.Members[seat] = member);
        ToOthers(link => link.View.Members[seat] = member);
    }

    /// <summary>
    /// T must begin with a RemoteMessageHeader, since its first bytes are overwritten here. The
    /// bytes are copied, so the queue doesn't depend on the caller's record.
    /// </summary>
    public void Post<T>(MessageType kind, int layer, T record) where T : unmanaged
    {
        *(RemoteMessageHeader*)&record = new() { size = sizeof(T), messageType = (ushort)kind, layer = (byte)layer };
        queued.Add(MemoryMarshal.AsBytes(new Span<T>(ref record)).ToArray());
    }

    public void Post(byte[] record) => queued.Add(record);

    public void Receive()
    {
        room.Deliver(this);
        // Delivery may have closed the session, and then the core must hear nothing more of the
        // room.
        if (!IsConnected) return;
        if (knownHost != View.Host && IsHost) Core.Orvel_ChangeHostUser();
        knownHost = View.Host;
        if (IsHost && wantsStart && View.Present.All(member => member.IsInGame)) SetOut();
        if (View.Present.All(member => member.Status == MemberStatus.Restart)) Tell(SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP, 5);
    }

    public void Loaded()
    {
        if (!IsConnected) return;
        var script = Client.Script;
        if (IsHost) Publish(view => view.Script = script);
        // Seats end at 3, so Seat + 1 is at most 4 and leaves bit 16 free for the mark of seat 0.
        Core.Orvel_MultiInitialize(Flag!.Value | (Seat == 0 ? CreatorBit : 0), 0);
        if (IsHost && isFirstLogin) Core.Orvel_SetRandSeed(room.Seed);
        isStarted = false;
        Change(member => member with { Status = MemberStatus.Ready });
    }

    /// <summary>
    /// Meant to be asked repeatedly until it says true. In a later script, members still at Start
    /// count as not yet arrived; once that hurdle is taken, hasPassed keeps it open, or a member
    /// who begins first would block the rest by his new Start.
    /// </summary>
    public bool MayBegin()
    {
        if (!IsConnected) return true;
        var others = View.Members.Where((_, seat) => seat != Seat).OfType<Member>();
        if (others.Any(member => member.Status == MemberStatus.Open || !isFirstLogin && member.Status == MemberStatus.Start && !hasPassed))
            return false;
        hasPassed = true;
        if (!IsHost && View.Members[View.Host]!.Status is not (MemberStatus.Start or MemberStatus.Initialized)) return false;
        if (!IsHost && isFirstLogin && !askedForWorld) FetchWorld(1);
        if (!IsHost && isFirstLogin && !HasWorld) return false;
        // Cleared for the next script, which has to wait for the others afresh.
        hasPassed = false;
        return true;
    }

    /// <summary>
    /// HasWorld falls first, so MayBegin waits for this answer and not an older one. The host reads
    /// his flags when the request reaches him, not when it is sent.
    /// </summary>
    public void FetchWorld(int mode)
    {
        (askedForWorld, HasWorld) = (true, false);
        var seat = Seat;
        ToHost(host =>
        {
            var world = host.ReadWorld();
            host.ToSeat(seat, guest => guest.TakeWorld(world, mode));
        });
    }

    public int Report(OrvelScriptStep step)
    {
        if (!IsConnected) return 0;
        switch (step)
        {
            case OrvelScriptStep.INIT_STAGE or OrvelScriptStep.INIT_STAGE_WITHOUT_WAITING:
                // Leaves before any state changes, so the member remains on his first login and
                // isn't shown to the others as started.
                if (isFirstLogin && Client.Script != View.Script) return 1;
                (isFirstLogin, isStarted, waitsForAll) = (false, true, step == OrvelScriptStep.INIT_STAGE);
                Change(member => member with { Status = MemberStatus.Start });
                break;
            case OrvelScriptStep.IN_GAME_START:
                Change(member => member with { IsInGame = true });
                if (IsHost) SetOut();
                break;
            case OrvelScriptStep.CHANGE_SCRIPT: Client.ChangeScript(View.Script); break;
        }
        return 0;
    }

    public void SayReady()
    {
        wantsStart = true;
        Change(member => member with { IsInGame = !member.IsInGame });
    }

    public void TellBossStart()
    {
        // Taken before Publish, because the change runs on two views and both must get the same
        // frame.
        var now = room.Frame;
        if (View.BossStart == 0) Publish(view => view.BossStart = now);
    }

    /// <summary>A changed client tells the others what its core has never said.</summary>
    public void Forge(NewsKind kind, int key = 0, int value = 0)
    {
        // The part's number goes above the lowest twelve bits: part 2 adds 8192 to the kind.
        var type = (int)kind | Stages.Itinerary.PartOf(Client.Script) << 12;
        ToOthers(other => other.Core.Orvel_ReceiveSyncMessage(Seat, type, key, value));
    }

    public void AgreeToGoOn() => Change(member => member with { Status = MemberStatus.Restart });

    /// <summary>
    /// Puts the link back to a first login, so seed and flags are fetched again, and shows the
    /// member as Open, for which MayBegin of the others waits.
    /// </summary>
    public void Resume(string script)
    {
        (ContinueIsOpen, isFirstLogin, askedForWorld, wantsStart) = (false, true, false, false);
        if (IsHost) Publish(view => (view.HasSetOut, view.BossStart) = (false, 0));
        Change(_ => new Member(MemberStatus.Open));
        Client.ChangeScript(script);
    }

    public void Leave()
    {
        if (!IsConnected) return;
        Tell(SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP, 6);
        room.Up(this, () => room.Leave(this));
    }

    /// <summary>The link is lost, and the client parks the core.</summary>
    public void ForceLeave() => Client.Within(_ =>
    {
        Tell(SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION, 0);
        // Must precede SessionClosed: without a connection Leave returns at once, and the room
        // would keep the member.
        Leave();
        SessionClosed();
        Client.ChangeScript("qarn_8");
    });

    public void CloseRoom() => room.Up(this, room.Close);

    public void SessionClosed()
    {
        if (!IsConnected) return;
        Tell(SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP, 6);
        (IsConnected, ContinueIsOpen) = (false, false);
        queued.Clear();
        handed.Clear();
        Client.Room = null;
    }

    public void MemberLeft(int seat)
    {
        // Lets the next member who takes this seat be introduced in his turn.
        introduced[seat] = false;
        Mirrors.MemberLeft(seat);
    }

    /// <summary>Gives the core another member's character, once.</summary>
    public void Introduce(int seat)
    {
        if (introduced[seat]) return;
        introduced[seat] = true;
        var guest = new LoadCaravanParam { m_slotId = (byte)seat, m_romId = (byte)(seat + 2), m_firstLogin = 1 };
        Core.Orvel_CaravanInitialize(&guest);
    }

    public void Sync(int handle, SharedParam* body) => Mirrors.Sync(handle, body);

    /// <summary>
    /// Takes the answers first, then refills the buffer with the records still Waiting, followed by
    /// the new ones, so older records keep their place in front.
    /// </summary>
    public void HandOver()
    {
        Mirrors.SendPlaces();
        Answers.Clear();
        var at = 0;
        foreach (var record in handed)
        {
            // The core leaves its answer in byte 7 of each record. After a first record of 32
            // bytes, the second answer is at 39.
            Answers.Add((MessageResult)buffer[at + 7]);
            at += record.Length;
        }
        List<byte[]> next = [.. handed.Where((_, index) => Answers[index] == MessageResult.Waiting), .. queued];
        queued.Clear();
        handed.Clear();
        handed.AddRange(next);
        at = 0;
        foreach (var record in handed)
        {
            record.CopyTo(buffer, at);
            at += record.Length;
        }
        Core.Orvel_SynchronizeRemoteMessages(handed.Count, (byte*)Marshal.UnsafeAddrOfPinnedArrayElement(buffer, 0));
    }

    OrvelParmanentParam ReadWorld()
    {
        OrvelParmanentParam world;
        Core.Orvel_SyncParmanentParams(&world, 0);
        return world;
    }

    void TakeWorld(OrvelParmanentParam world, int mode)
    {
        if (mode == 1) Core.Orvel_SetRandSeed(room.Seed);
        Core.Orvel_SyncParmanentParams(&world, mode);
        HasWorld = true;
    }

    void SetOut()
    {
        if (!View.HasSetOut) Publish(view => view.HasSetOut = true);
    }

    /// <summary>
    /// The change runs on the own view and again on the room's, so it should carry captured values
    /// and not read what may differ by then.
    /// </summary>
    void Publish(Action<RoomView> change)
    {
        change(View);
        room.Up(this, () => room.Write(change));
    }

    void Tell(int type, int value) => Core.Orvel_ReceiveSyncMessage(-1, type, 0, value);
}
