/*
 * Checks that position, rotation and scale survive the way through a matrix, and that Euler angles
 * are brought into one circle.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public class PlacementTests : TestRun
{
    [Fact]
    public void A_placement_is_found_again_in_its_matrix()
    {
        var (first, second) = (World.AddObject("first").Transform, World.AddObject("second").Transform);
        first.SetLocal(new Vector3(1, 2, 3), Rotations.FromEuler(new Vector3(20, 130, -40)), new Vector3(1, 2, 0.5f));
        second.SetTransformFromMatrix(first.LocalToWorld);
        Assert.Equal(first.LocalPosition, second.LocalPosition);
        Assert.Equal(0, Vector3.Distance(first.LocalScale, second.LocalScale), 4);
        // A quaternion and its negative describe the same rotation, so only the absolute value of
        // the dot product has to be 1.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(first.LocalRotation, second.LocalRotation)), 4);

        // The second and third rows both point along X, so they span no plane from which a
        // rotation could be taken; the answer is then the identity.
        var flat = new Matrix4x4 { M21 = 1, M31 = 2 };
        Assert.Equal(Quaternion.Identity, flat.ExtractRotationFromMatrix());
    }

    /// <summary>
    /// -30 becomes 330 and 400 becomes 40, but exactly 360 stays 360 and does not become 0.
    /// </summary>
    [Fact]
    public void Angles_are_turned_into_one_circle() =>
        Assert.Equal(new Vector3(330, 40, 360), MathUtils.ClampEulerAngle(new Vector3(-30, 400, 360)));
}
