/*
 * Steers fake clients by setting the room's Pads, a function that yields the input for each
 * client, and reads back what a client's core and mirrors show. Walk and Fight set Pads, let the
 * room run until a condition holds, and then put Pads back or clear it. Sight puts a client's
 * state into one string, by which AssertAlike compares members.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.World;
using static Velmor.Boundary.Core.OrvelObjectType;

namespace Velmor.Orvel.Tests;

/// <summary>Leads the members of a fake room, and tells what each of them sees.</summary>
static unsafe class RoomPlay
{
    public const int Apple = 624;

    extension(FakeClient client)
    {
        // Null outside a room. The helpers that count mirrors need a link and fail without one.
        public RoomLink? Link => client.Room as RoomLink;
    }

    public static int Monsters(this FakeClient client) => client.Link!.Mirrors.Of(PUBLIC_MONOBJ).Count(m => m.Body->m_nowHP > 0);

    public static int Members(this FakeClient client) => client.Link!.Mirrors.Of(PUBLIC_PARTYOBJ).Count();

    /// <summary>The numbers of what lies about to be picked up.</summary>
    public static int[] Loot(this FakeClient client) =>
        [.. client.Link!.Mirrors.Of(PUBLIC_ITEMOBJ).Select(item => item.Item).Where(item => item > 0).Order()];

    public static int Health(this FakeClient client, int handle) => client.Body(handle)->m_nowHP;

    /// <summary>
    /// A negative entry counts as none.
    /// </summary>
    public static int Count(this FakeClient client, int item) => Math.Max((int)client.Member(0)->m_item_array[item], 0);

    /// <summary>
    /// Eight flags share a byte, lowest bit first: flag 13 is bit 5 of byte 1.
    /// </summary>
    public static bool HasFlag(this FakeClient client, int flag) => (client.Game->m_evtFlag_top[flag / 8] >> flag % 8 & 1) != 0;

    public static int Zone(this FakeClient client) => client.Game->m_battleZone;

    /// <summary>All that has to be the same for every member: bodies with their hit points, flags, and what is gone.</summary>
    public static string Sight(this FakeClient client)
    {
        // Sorted by id, since the mirrors of two clients may list the same bodies in different
        // order.
        var bodies = client.Link!.Mirrors.All.Where(mirror => mirror.Body != null).OrderBy(mirror => mirror.Id)
            .Select(mirror => $"{mirror.Id} {mirror.Item} {mirror.Body->m_nowHP}/{mirror.Body->m_maxHP}");
        var flags = Enumerable.Range(0, 64).Where(client.HasFlag);
        return $"{client.Script} {client.Zone()}: {string.Join(", ", bodies)}; flags {string.Join(' ', flags)}; "
            + $"gimmicks {client.Game->m_gimmickFlag_top[0]}";
    }

    public static void AssertAlike(params FakeClient[] clients) =>
        Assert.All(clients, client => Assert.Equal(clients[0].Sight(), client.Sight()));

    /// <summary>Walks until the place is reached, or the walker has been taken elsewhere.</summary>
    public static void Walk(this FakeRoom room, FakeClient walker, float x, float z)
    {
        var goal = new Vector3(x, 0, z);
        // The start is noted because a spot on the way can change zone or script, after which the
        // goal would never be reached.
        var (script, zone, before) = (walker.Script, walker.Zone(), room.Pads);
        // The others stand still meanwhile, whatever Pads gave them before.
        room.Pads = client => client == walker ? room.Towards(client, goal) : default;
        room.Until(() => walker.Script != script || walker.Zone() != zone || Flat.Distance(walker.Hero->m_pos, goal) < 3);
        room.Pads = before;
        room.Advance(2);
    }

    /// <summary>Has members run at the nearest monster and strike; they are kept alive meanwhile.</summary>
    public static void Fight(this FakeRoom room, Func<bool> until, params FakeClient[] fighters)
    {
        room.Pads = client =>
        {
            ref var body = ref client.Member(0)->m_base;
            // Comes before the test for fighters, so bystanders in the room are fed too. With 8
            // hit points at most, this begins at 4.
            if (body.m_hpNow < body.m_hpMax / 2 + 1 && client.Link is { } link)
            {
                client.Within(core => core.Orvel_AddItem(Apple, 1, link.Seat));
                client.Within(core => core.Orvel_UseItem(Apple, link.Seat, 0));
            }
            var foe = client.Link?.Mirrors.Of(PUBLIC_MONOBJ).Where(monster => monster.Body->m_nowHP > 0)
                .MinBy(monster => Flat.Distance(monster.Body->m_pos, client.Hero->m_pos));
            if (foe == null || !fighters.Contains(client)) return default;
            if (Flat.Distance(foe.Body->m_pos, client.Hero->m_pos) > 24) return room.Towards(client, foe.Body->m_pos);
            // One press in 24 frames, so that each strike is a new press and not a button held
            // down.
            return room.Frame % 24 == 0 ? Player.Press(PadStatusFlag.PAD_BUTTON_A) : default;
        };
        room.Until(until, patience: 9000);
        // Unlike Walk, this leaves everybody idle and doesn't restore the earlier Pads.
        room.Pads = _ => default;
    }

    static PadStatusParam Towards(this FakeRoom room, FakeClient client, Vector3 goal) =>
        new Player(client) { View = room.Heading }.Lean(goal - client.Hero->m_pos);
}
