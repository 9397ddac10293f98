/*
 * Follows an action from a member's wish to the call into the core. Arbitration decides on the
 * host whether a wish is granted, the member's queue replays granted actions frame by frame, and
 * ActionManager keeps delayed ones until their actor is known. Handed collects what reached the
 * core, so a test steps Frames first and then compares texts and their order.
 */
using System.Numerics;
using Velmor.Game.Actors;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using static Velmor.Game.Sync.OrvelActionType;

namespace Velmor.Game.Tests.Sync;

public class ActionTests : SharedActorTest
{
    readonly ObjectAdapter member;
    readonly ObjectAdapter pot;

    public ActionTests()
    {
        // The arbitration tests need the host's seat, which is 0.
        Sit(0);
        member = Known<Player>(0x302, "c100");
        pot = Known<Item>(0x501, "f001");
    }

    [Theory]
    [InlineData(RequestPickup, 0, false, true)]
    [InlineData(RequestCarry, 0, false, true)]
    [InlineData(RequestCarry, 0, true, false)]
    [InlineData(RequestCarry, 1, true, true)]
    [InlineData(RequestCarry, 2, true, true)]
    [InlineData(RequestCarry, 3, true, false)]
    [InlineData(RequestSingleAction, 0, false, false)]
    public void The_host_allows_an_item_to_one_member_for_three_seconds(OrvelActionType action, byte mode, bool isCarried, bool isAllowed)
    {
        // An item that is already carried can still be asked for with modes 1 and 2, but not with
        // 0 or 3.
        pot.item!.IsAttached = isCarried;
        var wish = Wish(action, pot, mode);
        Assert.Equal(isAllowed, Arbitration.Allows(wish));
        // Three seconds are 90 frames: after 89 the item is still promised, after 91 it is free.
        // The refused question in between must not prolong the promise, or the last check would
        // fail.
        Frames(89);
        Assert.False(Arbitration.Allows(wish));
        Frames(2);
        Assert.Equal(isAllowed, Arbitration.Allows(wish));
    }

    [Fact]
    public void Nobody_lifts_from_afar()
    {
        pot.Transform.Position = member.Transform.Position + new Vector3(90, 0, 0);
        Assert.True(Arbitration.Allows(Wish(RequestCarry, pot)));
        // The first grant has to run out, or the second wish would be refused for that and not for
        // the distance, which is now 110 where 90 was allowed.
        Frames(91);
        pot.Transform.Position += new Vector3(20, 0, 0);
        Assert.False(Arbitration.Allows(Wish(RequestCarry, pot)));
    }

    [Fact]
    public void An_action_that_cannot_be_replayed_keeps_its_place_and_one_is_replayed_in_a_frame()
    {
        var lifting = Wish(RequestCarry, pot);
        // Nothing is known under 0x502 yet, which holds the carry back until the item is added
        // below.
        lifting.nearId.Update(0x502, 0x502);
        foreach (var wish in new[] { lifting, Wish(RequestCombiMagic, null), Wish(RequestPickup, pot), Wish(RequestJunbi, null) })
            member.networkAdapter!.PushActionQueue(wish, executeNow: false);
        Frames(1);
        // The pickup overtakes the waiting carry, and the command pushed after it has to wait for
        // a later frame.
        Assert.Equal(["pick 302 501"], Handed);
        Frames(5);
        Known<Item>(0x502, "f002");
        Frames(5);
        // The carry was pushed first and comes last, and only once although five frames have
        // passed.
        Assert.Equal(["pick 302 501", "OnCommand", "carry 302 501 0"], Handed);
    }

    [Fact]
    public void Delayed_actions_are_replayed_once_and_end_with_the_room()
    {
        // This one is stored for actor 0x303 itself, the others under a handle that
        // PlayDelayActions later ties to an actor.
        ActionManager.PushDelay(DelayCarry, (short)0x303, 0x503, 0, 0, 1);
        ActionManager.PushDelay(DelayCarry, handle: 7, 0x501, 0, 0, 1);
        ActionManager.PushDelay(DelayActionTop, handle: 7, 0x509, 0, 0, 1);
        ActionManager.PushDelay(DelayCarry, handle: 7, 0x502, 0, 1, 1);
        ActionManager.PushDelay(DelayCarry, handle: 8, 0x504, 0, 0, 1);
        ActionManager.PlayDelayActions(7, 0x303);
        // The second call must find nothing left, or the carries would be handed over twice.
        ActionManager.PlayDelayActions(7, 0x303);
        Frames(1);
        // Leaving the room discards what still waits under handle 8, so the play for 0x304 yields
        // nothing.
        RoomManager.LeaveReset();
        Sit(0);
        ActionManager.PlayDelayActions(8, 0x304);
        Frames(1);
        Assert.Equal(["carry 303 501 0", "carry 303 502 1", "carry 303 503 0"], Handed);
    }

    /// <summary>
    /// The aim travels in hundredths and the core's X axis is mirrored: 1250 and -300 become -12.5
    /// and -3. With x at 0 no ring is sent, even when z is set. Type 6 starts charging and type 5
    /// does not.
    /// </summary>
    [Theory]
    [InlineData(6, 1250, -300, "ring 1 2 -12.5 -3", true)]
    [InlineData(5, 1250, -300, "ring 1 2 -12.5 -3", false)]
    [InlineData(5, 0, -300, "CombiAction", false)]
    [InlineData(6, 0, 0, "CombiAction", true)]
    public void A_combination_tells_the_core_where_it_was_aimed(short type, int x, int z, string first, bool isCharging)
    {
        Combine(type, x, z);
        // Charging is set at once, before a frame passes, while the core hears of the combination
        // only with the next one.
        Assert.Equal(isCharging, member.player!.IsChargeing);
        Frames(1);
        Assert.Equal(first, Handed[0]);
    }

    [Fact]
    public void A_combination_pins_the_ring_of_its_member()
    {
        var ring = member.player!.TargetRing = World.AddObject("Ring").Add<SyncTargetRing>();
        Combine(6, 1250, -300);
        // On the game's side X keeps its sign, 12.5, unlike in the message to the core.
        Assert.Equal((12.5f, -3, false), (ring.Transform.Position.X, ring.Transform.Position.Z, ring.Enabled));
    }

    /// <summary>
    /// The aim has no fields of its own: x goes into attribute and z into otherParams.
    /// </summary>
    void Combine(short type, int x, int z) => Link(member, QuorlAdapter.AdapterType.Player).Message
        .SendCombiAction(new() { ownerId = new(member), actionType = type, attribute = x, otherParams = z }, toAll: true);

    RequestActionParam Wish(OrvelActionType action, ObjectAdapter? target, byte mode = 0) =>
        new() { actionType = (short)action, ownerId = new(member), targetId = new(target), param1 = mode };
}
