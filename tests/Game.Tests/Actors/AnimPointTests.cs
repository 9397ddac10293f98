/*
 * Checks where an animation point goes when a clip raises it: to the fake core as a message, into
 * dust at the feet, or nowhere. The test sets the object's number, ground bits and player mark,
 * raises one point by hand and compares what the core was told.
 */
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public unsafe class AnimPointTests : ActorTest
{
    delegate void Point(int number, int slot, int id);

    delegate void Dust(int kind, float x, float y, float z, float heading);

    [Theory]
    [InlineData(true, 12, 11, 10, "dust 59 at -3")]
    [InlineData(true, 12, 11, 0, "")]
    [InlineData(true, 12, 16, 10, "point 12 1 16")]
    [InlineData(false, 12, 11, 10, "point 12 1 11")]
    [InlineData(false, 13, 11, 10, "")]
    public void A_members_steps_raise_dust_and_all_other_points_of_the_own_object_reach_the_core(
        bool isMember, int number, int id, int ground, string told)
    {
        var calls = new List<string>();
        Core.On<Point>("Orvel_AnimPointMessage", (no, slot, point) => calls.Add($"point {no} {slot} {point}"));
        Core.On<Dust>("Orvel_PutFootStepParticle", (kind, x, _, _, _) => calls.Add($"dust {kind} at {x}"));
        var motions = Spawn<Actor>().ObjAdapter.animePlayer!;
        // Shifts bind tighter than |, so the ground's number starts at bit 23: 10 sets bits 24 and
        // 26. Bit 27 is set in each case.
        var hitBits = ground << 23 | 1 << 27;
        motions.Transform.Position = new(3, 0, 0);
        motions.SetAnimPointId(12);
        // Points to a local, so the address holds only until this method returns. The point is
        // raised before that.
        motions.SetGroundHitBitPtr((nint)(&hitBits));
        motions.animPointThunk!.IsPlayer = isMember;
        motions.animPointThunk.AnimPoint(AnimPointThunk.ToAnimPointParameter(number, 1, id));
        // The object stands at x = 3 and the core is told -3, as x changes its sign on the way.
        Assert.Equal(told, string.Concat(calls));
    }
}
