/*
 * Checks the camera's mapping between world and screen, the perspective matrix and the planes of
 * the frustum against values worked out by hand. The camera belongs to a world without a window,
 * and the expected places count on a screen of 1280 by 720.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class CameraTests
{
    readonly Camera camera = new World(new FrameTime()).AddObject("camera").Add<Camera>();

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 0, 0)]
    [InlineData(false, 12000, 90)]
    [InlineData(true, 12000, 90)]
    public void Points_lead_to_the_screen_and_back(bool orthographic, float x, float turn)
    {
        camera.IsOrthographic = orthographic;
        // The right half of the screen, whose middle is at x = 640 + 320 = 960 and y = 360.
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        camera.Transform.Position = new Vector3(x, 2, 0);
        camera.Transform.EulerAngles = new Vector3(0, turn, 0);
        // The scale must not change the picture: the expected values leave it out.
        camera.Transform.LocalScale = new Vector3(3);

        // Five ahead, one up and one to the right: with 60 degrees, the screen is 5.77 high there.
        var point = camera.Transform.Position + camera.Transform.Forward * 5 + camera.Transform.Up + camera.Transform.Right;
        // The height in world units that fills the 720 pixels. One unit is 720 / 10 = 72 pixels in
        // the orthographic view and 720 / 5.77 = 125 in perspective, so the point appears at about
        // (1032, 432) or (1085, 485), with its depth of 5 as z.
        var height = orthographic ? 10 : 10 * MathF.Tan(MathF.PI / 6);
        var screen = camera.WorldToScreen(point);
        AssertNear(new Vector3(960 + 720 / height, 360 + 720 / height, 5), screen, 0.3f);
        AssertNear(point, camera.ScreenToWorld(screen), 0.01f);
        var ray = camera.ScreenRay(new Vector2(screen.X, screen.Y));
        // The dot product finds the place on the ray nearest to the point, so the two meet only if
        // the ray passes through it.
        AssertNear(point, ray.At(Vector3.Dot(point - ray.Origin, ray.Direction)), 0.01f);
    }

    [Fact]
    public void A_perspective_out_of_the_middle_has_the_usual_matrix()
    {
        // Row vectors: the rows of the usual notation stand in columns here.
        var expected = new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, -2, -1, 0, 0, -3, 0);
        // With near 1 and far 3, the depth terms are -(3 + 1) / (3 - 1) = -2 and -2 * 3 * 1 / (3 -
        // 1) = -3.
        Assert.Equal(expected, Projections.Perspective(-1, 1, -1, 1, 1, 3));
    }

    [Fact]
    public void Frustum_planes_look_inwards_and_know_their_distance()
    {
        camera.Transform.Position = new Vector3(0, 0, 100);
        (camera.Near, camera.Far, camera.FieldOfView, camera.OwnAspect) = (1, 50, 90, 1);
        var frustum = camera.Frustum;
        // A view of 90 degrees opens by 45 to each side, which gives the side planes equal parts
        // of z and of x or y.
        AssertNear(new Vector3(1, 0, 1) / MathF.Sqrt(2), frustum.Left.Normal, 0.001f);
        AssertNear(new Vector3(0, -1, 1) / MathF.Sqrt(2), frustum.Top.Normal, 0.001f);
        AssertNear(Vector3.UnitZ, frustum.Near.Normal, 0.001f);
        AssertNear(-Vector3.UnitZ, frustum.Far.Normal, 0.001f);
        // A point p lies on a plane when dot(Normal, p) + D = 0: the near plane is at z = 100 + 1
        // and the far one at 100 + 50.
        Assert.Equal(-101, frustum.Near.D, 0.01f);
        Assert.Equal(150, frustum.Far.D, 0.01f);
    }

    static void AssertNear(Vector3 expected, Vector3 actual, float distance) =>
        Assert.True(Vector3.Distance(expected, actual) < distance, $"{actual} instead of {expected}");
}
