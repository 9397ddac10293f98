/*
 * Checks how a client in a room of two answers and applies the records and messages that reach it
 * from other members. Enter builds the room from the Yard script; the table test then posts one
 * Row through the guest's link, steps the guest and compares the answer and the state of its core.
 * The other tests cover a record that comes before its body, a sender who is not the host, and a
 * flood of random input on either side. Posting comes first and advancing after it, since the
 * answers are read once frames have run.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.World;
using static Velmor.Boundary.Core.MessageResult;
using static Velmor.Boundary.Core.MessageType;

namespace Velmor.Orvel.Tests;

public unsafe class RemoteRecordTests
{
    /// <summary>
    /// Records name objects by these short indices. Members count up from 0x301 by seat, so 0x304
    /// is the fourth seat, which is empty in a room of two.
    /// </summary>
    const short Host = 0x301, Own = 0x302, Nobody = 0x304, Foe = 0x400, Pot = 0x500, Ring = 0x200;
    /// <summary>
    /// Clients find the same objects by handle: 0x301 is 121, 0x302 is 122, and 0x304 would be 124.
    /// HostMember is where the guest keeps the host's member, while its own is at 0.
    /// </summary>
    const int HostHandle = 121, OwnHandle = 122, FoeHandle = 125, PotHandle = 189, HostMember = 8;

    static readonly Dictionary<string, string> Yard = new()
    {
        ["yard_0.cft"] = """
            battle
            zone yard
                map 1 1
                start 20 0 20
                thing ring
                    is 7
                    at 90 0 90
                monster foe
                    is 1
                    at 250 0 250
                monster spare
                    is 2
                    at -250 0 250
                    hidden
                item pot
                    is 13
                    at -60 0 60
                chest box
                    is 2
                    at -60 0 -60
                    holds 439
                spot trap
                    at 200 0 -200
                    enter
                        show spare
                        hide pot
                        gimmick 3 on
            """,
    };

    /// <summary>
    /// Each row runs in a fresh room, so none may rely on another. Fields left out are zero, and
    /// that is often the point: "a fall" omits m_nowHp and so reports 0 of 8 hit points. Where a
    /// condition follows the answer, it proves that a Success had its effect or that a Cancel
    /// changed nothing. Records about the guest's own hit points or its own leaving are refused,
    /// but a monster's blow on it counts and takes it from 8 to 5.
    /// </summary>
    static readonly Dictionary<string, Row> Rows = new()
    {
        ["hit points"] = Of(LifeStatus, new LifeStatusRecord { m_objIndex = Host, m_nowHp = 3, m_maxHp = 10 }, Success,
            client => client.Health(HostHandle) == 3),
        ["a fall"] = Of(LifeStatus, new LifeStatusRecord { m_objIndex = Host, m_maxHp = 8 }, Success,
            client => client.Body(HostHandle)->m_stat == (short)Stat.Dead),
        ["the own hit points"] = Of(LifeStatus, new LifeStatusRecord { m_objIndex = Own, m_maxHp = 8 }, Cancel,
            client => client.Health(OwnHandle) == 8),
        ["nobody's hit points"] = Of(LifeStatus, new LifeStatusRecord { m_objIndex = Nobody, m_maxHp = 8 }, Cancel),
        ["the own body"] = Of(InitializeAvatar, new InitializeAvatarRecord { m_no = Own }, Success),
        ["drops"] = Of(InitializeDropItem, new InitializeDropItemRecord { m_no = Foe, m_item1 = 624 }, Success),
        ["an item's place"] = Of(InitializeItem, new InitializeItemRecord { m_no = Pot, m_pos = new(5, 0, 6) }, Success),
        ["no place"] = Of(InitializeItem, new InitializeItemRecord { m_no = Pot, m_pos = new(float.NaN) }, Cancel),
        ["lifting"] = Of(CarryAction, new CarryActionRecord { m_no = Host, m_target = Pot }, Success,
            client => client.Link!.Mirrors[PotHandle]!.IsAttached),
        ["letting nothing go"] = Of(CarryAction, new CarryActionRecord { m_no = Host, m_mode = 1 }, Cancel),
        ["a hot spot"] = Of(CarryAction, new CarryActionRecord { m_no = Host, m_target = Pot, m_near = Ring, m_mode = 3 }, Success),
        ["a monster's blow"] = Of(OnHit, new OnHitRecord { m_attacker = Foe, m_defender = Own, m_damageIndex = 4 }, Success,
            client => client.Health(OwnHandle) == 5),
        ["a member's blow on another"] = Of(OnHit, new OnHitRecord { m_attacker = Host, m_defender = Own, m_damageIndex = 4 }, Cancel),
        ["a spell that is none"] = Of(OnHitParticle, new OnHitParticleRecord { m_attacker = Host, m_defender = Foe }, Cancel),
        ["a state"] = Of(OnChangeStat, new OnChangeStatRecord { m_objNo = Host, m_stat = (short)Stat.Shield }, Success,
            client => client.Body(HostHandle)->m_stat == (short)Stat.Shield),
        ["a monster that has fallen before"] = Of(OnChangeStat, new OnChangeStatRecord { m_objNo = Foe, m_stat = 9 }, Success,
            client => client.Health(FoeHandle) == 0),
        ["a ring"] = Of(UpdateTargetRing, new UpdateTargetRingRecord { m_no = Host, m_status = 1 }, Success),
        ["a member leaves"] = Of(NetConnect, new NetConnectionRecord { m_objNo = Host }, Success, client => client.Members() == 1),
        ["the own member leaves"] = Of(NetConnect, new NetConnectionRecord { m_objNo = Own }, Cancel, client => client.Members() == 2),
        ["a meal"] = Of(OnFoodMessage, new OnFoodRecord { m_objNo = Host, m_messageId = 1082 }, Success,
            client => client.Messages.Contains(1082)),
        ["a meal with other words"] = Of(OnFoodMessage, new OnFoodRecord { m_objNo = Host, m_messageId = 2001 }, Success,
            client => !client.Messages.Contains(2001)),
        ["ready"] = Of(OnCommand, new PadCommandRecord { m_no = Own, m_command = 29 }, Success),
        ["a score"] = Of(SyncScore, new SyncScoreRecord { m_orvelNo = Own, m_cntGetItem = 4 }, Success,
            client => client.Member(0)->m_bonusCounter.m_cntGetItem == 4),
        ["two points"] = Of(SyncStatMbNekko, new SyncStatMbNekkoRecord { m_orvelNo = Foe }, Cancel),
        ["a warp"] = Of(SyncStatTeleport, new SyncStatTeleportRecord { m_orvelNo = Host }, Success),
        ["a weapon"] = Of(OnEquipMessage, new OnEquipRecord { m_objNo = Host, m_itemId = 2 }, Success),
        ["poison"] = Of(OnBadConditionStartMessage, new OnBadConditionStartRecord { m_objNo = Host, m_sta = 2, m_time = 90 }, Success,
            client => client.Member(HostMember)->m_base.m_sta_array[2] > 0),
        ["an ailment that is none"] = Of(
            OnBadConditionFinishMessage, new OnBadConditionFinishRecord { m_objNo = Host, m_sta = 99 }, Cancel),
        ["an artifact"] = Of(OnGetItem, new OnGetItemRecord { m_itemNo = 339, m_type = 1 }, Success,
            client => client.Member(HostMember)->m_item_array[1096] == 339),
        ["a gift into the own bag"] = Of(OnGetItem, new OnGetItemRecord { m_caravanNo = 1, m_itemNo = 624, m_num = 9 }, Cancel,
            client => client.Count(624) == 0),
        ["a record of another kind's size"] = Of(OnHitParticle, new OnHitRecord { m_attacker = Foe, m_defender = Own }, Cancel),
    };

    /// <summary>
    /// Hands out names instead of rows, because the private Row cannot stand in the signature of a
    /// public test, and a string lets the runner list each case by itself.
    /// </summary>
    public static TheoryData<string> Names => [.. Rows.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_record_is_applied_and_answered(string name)
    {
        using var room = Enter(out _, out var guest);

        Rows[name].Post(guest.Link!);
        guest.Advance(2);
        // The answer is taken before the last frame and the condition checked after it, so Holds
        // sees the state one frame later.
        var answer = guest.Link!.Answers[0];
        guest.Advance(1);

        Assert.Equal(Rows[name].Answer, answer);
        Assert.True(Rows[name].Holds?.Invoke(guest) ?? true);
    }

    /// <summary>
    /// The fourth seat is announced and its avatar asked for, but the body is not there yet, so the
    /// hit points are answered with Waiting. Ten frames later they stand at handle 124 without a
    /// second post.
    /// </summary>
    [Fact]
    public void A_record_waits_for_a_body_that_is_coming()
    {
        using var room = Enter(out _, out var guest);
        guest.Within(_ => guest.Link!.Introduce(3));
        guest.Link!.Post(InitializeAvatar, 0, new InitializeAvatarRecord { m_no = Nobody, m_remote = 1 });
        guest.Advance(1);

        guest.Link!.Post(LifeStatus, 6, new LifeStatusRecord { m_objIndex = Nobody, m_nowHp = 3, m_maxHp = 8 });
        guest.Advance(2);
        Assert.Equal([Waiting], guest.Link!.Answers);

        guest.Advance(10);
        Assert.Equal(3, guest.Health(124));
    }

    /// <summary>
    /// The same message comes twice, signed first by seat 2 and then by seat 0, the host. Nothing
    /// but the sender differs, so it is the sender that decides whether the monster goes.
    /// </summary>
    [Fact]
    public void Only_the_host_is_obeyed()
    {
        const int Gone = (int)Rooms.NewsKind.Gone, FoeIndex = 1;
        using var room = Enter(out _, out var guest);

        guest.Within(core => core.Orvel_ReceiveSyncMessage(2, Gone, FoeIndex, 0));
        guest.Advance(2);
        Assert.Equal(1, guest.Monsters());

        guest.Within(core => core.Orvel_ReceiveSyncMessage(0, Gone, FoeIndex, 0));
        guest.Advance(2);
        Assert.Equal(0, guest.Monsters());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Random_records_and_messages_harm_nothing(bool onHost)
    {
        using var room = Enter(out var host, out var guest);
        var victim = onHost ? host : guest;
        var random = new Random(1);
        // Length in bytes for each message type, indexed by its number from 0 to 23. The lengths
        // are even, so the cast to short below fills a record to its last byte.
        int[] sizes = [24, 16, 24, 24, 16, 16, 24, 32, 48, 16, 24, 16, 24, 16, 16, 24, 32, 16, 16, 32, 16, 24, 16, 40];
        int[] likely = [0, 1, 2, 3, 5, 9, 29, 439, 624, 653, 1020, -1, short.MinValue, Host, Own, Nobody, Foe, Foe + 1, Pot, Pot + 1, Ring];
        // About one value in four is arbitrary. The rest are indices that exist in the yard, ids
        // used by the rows above, and edge values.
        int Wild() => random.Next(4) == 0 ? (int)random.NextInt64() : likely[random.Next(likely.Length)];

        for (var count = 0; count < 100_000; count++)
        {
            var kind = random.Next(sizes.Length);
            var record = new byte[sizes[kind]];
            foreach (ref var field in MemoryMarshal.Cast<byte, short>(record.AsSpan())) field = (short)Wild();
            // Written over the random bytes last, so that size and type fit each other; a record
            // of the wrong size is refused.
            MemoryMarshal.Write(
                record, new RemoteMessageHeader { size = record.Length, messageType = (ushort)kind, layer = (byte)random.Next(10) });
            victim.Link!.Post(record);
            var (sender, type, key) = (random.Next(-1, 5), random.Next(20), random.Next(2) == 0 ? random.Next(32) : Wild());
            victim.Within(core => core.Orvel_ReceiveSyncMessage(sender, type, key, Wild()));
            if (count % 100 != 0) continue;
            // One frame runs for each hundred rounds, so input piles up in between. The hit points
            // are refilled first, so that random damage does not leave the member dead for the
            // rest of the run.
            victim.Member(0)->m_base.m_hpNow = 8;
            victim.Advance(1);
        }

        // These frames give waiting records time to be settled before the answers are searched for
        // Waiting.
        victim.Advance(20);
        Assert.Empty(victim.Errors);
        Assert.DoesNotContain(Waiting, victim.Link!.Answers);
        Assert.Equal(("yard_0", 8), (victim.Script, victim.Hero->m_maxHP));
        // A coordinate that is infinite or not a number would spoil the squared length, so one
        // check covers all three.
        Assert.True(float.IsFinite(victim.Hero->m_pos.LengthSquared()));
    }

    /// <summary>
    /// Join order decides the roles: the first is the host with index 0x301, the second the guest
    /// with 0x302. The caller disposes of the room.
    /// </summary>
    static FakeRoom Enter(out FakeClient host, out FakeClient guest)
    {
        var room = new FakeRoom("yard_0", Yard);
        host = room.Join(0);
        guest = room.Join(0);
        room.SetOut();
        guest.Advance(3);
        return room;
    }

    /// <summary>
    /// The closure keeps the type of the record, so rows of different record types fit into one
    /// dictionary, and nothing is posted until a test calls Post.
    /// </summary>
    static Row Of<T>(MessageType kind, T record, MessageResult answer, Func<FakeClient, bool>? holds = null) where T : unmanaged =>
        new(link => link.Post(kind, 1, record), answer, holds);

    sealed record Row(Action<RoomLink> Post, MessageResult Answer, Func<FakeClient, bool>? Holds);
}
