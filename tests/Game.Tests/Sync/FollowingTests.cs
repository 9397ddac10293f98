/*
 * Checks when a shared actor's motion travels and how the local actor follows its networked copy.
 * The link's transform stands for the networked position, record for the core's own data, and
 * MovementSync carries one over to the other. Seat 0 plays the host and seat 1 a guest, since the
 * two learn in different ways whether a monster is shown.
 */
using System.Numerics;
using Velmor.Game.Actors;
using Velmor.Game.Sync;
using static Velmor.Game.Actors.ObjectAdapter.NetSyncMask;

namespace Velmor.Game.Tests.Sync;

public class FollowingTests : SharedActorTest
{
    static readonly Vector3 There = new(40, 0, 30);

    /// <summary>
    /// State 0 shares its motion with both sides and 12 with the owner only. In state 2 the owner
    /// shares at step 2 from frame 3, but neither at frame 2 nor at step 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true, true)]
    [InlineData(2, 2, 3, true, false)]
    [InlineData(2, 2, 2, false, false)]
    [InlineData(2, 1, 3, false, false)]
    [InlineData(6, 0, 0, false, false)]
    [InlineData(9, 0, 0, false, false)]
    [InlineData(12, 0, 0, true, false)]
    [InlineData(34, 0, 0, false, false)]
    public void The_state_decides_whether_a_members_motions_travel(int state, int step, int frame, bool onOwner, bool onOthers) =>
        Assert.Equal(
            (onOwner, onOthers),
            (QuorlPlayerAdapter.SharesAnimation(state, step, frame, true), QuorlPlayerAdapter.SharesAnimation(state, step, frame, false)));

    [Fact]
    public unsafe void After_a_switch_an_actor_eases_in_over_sixty_updates_and_then_keeps_up()
    {
        Sit(1);
        var pot = Known<Item>(0x501, "f001");
        var link = Link(pot, QuorlAdapter.AdapterType.Item);
        var movement = link.MovementSync;
        movement.IsNetworkSynchronized = false;
        // Setting the same value again must not cancel the pending switch, which the next line
        // still expects.
        movement.IsNetworkSynchronized = false;
        Assert.True(movement.SwitchNetworkSync());
        movement.IsNetworkSynchronized = movement.InterpolateGaps = true;
        Assert.True(movement.SwitchNetworkSync());
        // A switch is reported once, so asking again without a change gives false.
        Assert.False(movement.SwitchNetworkSync());

        var shared = record;
        var gaps = new List<float>();
        pot.Transform.Position = new(10, 0, 10);
        for (var update = 0; update < 62; update++)
        {
            // The target moves on by one unit per update, so a gap of 0 shows that the actor keeps
            // pace and has not merely arrived.
            link.Transform.Position = There + Vector3.UnitX * update;
            movement.UpdateTransform(&shared, pot.Transform, isLocal: false);
            gaps.Add(Vector3.Distance(pot.Transform.Position, link.Transform.Position));
        }
        // The gap starts at about 36.06, from (10, 0, 10) to (40, 0, 30). Updates 0 to 59 leave a
        // remainder, and update 60 is the first to close it exactly.
        Assert.Equal(60, gaps.IndexOf(0));
        Assert.True(gaps[0] > 36 && gaps[30] < 2 && gaps[61] == 0);
    }

    [Fact]
    public void A_copy_at_the_origin_is_not_followed_and_one_elsewhere_is_written_back_to_the_core()
    {
        Sit(1);
        var pot = Known<Item>(0x501, "f001");
        var link = Link(pot, QuorlAdapter.AdapterType.Item);
        Passes(pot.actor!);
        // A copy still at the origin counts as not yet placed, so no sync flag may be set.
        Assert.Equal(0, link.GetSyncFlag());
        link.Transform.Position = There;
        link.Transform.EulerAngles = new(0, 90, 0);
        Passes(pot.actor!);
        // The core's X axis and turning sense are mirrored: 40 becomes -40, and 90 degrees become
        // minus half pi in radians.
        Assert.Equal((7, There with { X = -40 }), (link.GetSyncFlag(), record.m_pos));
        Assert.Equal(-MathF.PI / 2, record.m_dstrot.Y, 0.001f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_culled_monster_is_followed_for_five_more_seconds_and_again_as_soon_as_it_returns(int seat)
    {
        Sit(seat);
        var link = Link(Known<Enemy>(0x401, "m001"), QuorlAdapter.AdapterType.Enemy);
        var kind = new QuorlEnemyAdapter();

        // These 60 hidden frames must be forgotten once the monster shows again. If they still
        // counted, the 149 below would already exceed the limit of 150 frames.
        Show(false, frames: 60);
        Show(true, frames: 120);
        Show(false, frames: 149);
        Assert.Equal((true, seat != 0), (link.MovementSync.Enable, link.IsSyncFlag(Movement)));
        // Hiding it again must not restart the count: 149 and 3 make 152 frames, which is past
        // five seconds.
        Show(false, frames: 3);
        Assert.Equal((false, false), (link.MovementSync.Enable, link.IsSyncFlag(Movement)));
        // No frame passes here, so the return has to take effect within the call itself.
        Show(true, frames: 0);
        Assert.True(link.MovementSync.Enable);

        void Show(bool isShown, int frames)
        {
            // The host judges by its own view of the monster, while a guest is told by the host's
            // message with 1 for shown and 0 for hidden.
            if (seat == 0) kind.CheckUpdateSync(link, isShown);
            else kind.OnSimpleMessage(link, 0, 0, isShown ? 1 : 0, isFromHost: true);
            for (var frame = 0; frame < frames; frame++)
            {
                Frames(1);
                kind.Update(link);
            }
        }
    }
}
