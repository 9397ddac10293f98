/*
 * Checks three drawing helpers by their numbers: an off-centre projection, shadow settings that
 * spare named scenes, and the scaling of layers to the screen. Each test sets up a small object,
 * runs the helper directly or through a frame, and compares the result with values worked out by
 * hand.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.Effects;

public class DrawingHelperTests : TestRun
{
    [Fact]
    public void The_projection_takes_its_edges_from_the_cameras_own_near_plane()
    {
        // With near 1 and far 3 the depth terms are -(3 + 1) / (3 - 1) = -2 and -2 * 3 * 1 / (3 -
        // 1) = -3. The matrix is written for column vectors, so the result is transposed before it
        // is compared.
        var expected = new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, -2, -3, 0, 0, -1, 0);
        Assert.Equal(expected, Matrix4x4.Transpose(SetProjectionMatrix.PerspectiveOffCenter(-1, 1, -1, 1, 1, 3)));

        var camera = World.AddObject("Camera").Add<Camera>();
        camera.Near = 10;
        camera.FieldOfView = 40;
        var projection = camera.Owner.Add<SetProjectionMatrix>();
        projection.targetCamera = camera;
        projection.camNear = 20;
        Frames(1);
        // The upper edge comes from the camera's near plane of 10: 10 * tan(20°) = 3.6397, and the
        // side edge is 4/3 of that, 4.8529. Only the numerator uses camNear. With edges taken at
        // 20, M22 would be half as large.
        Assert.Equal(20 / 3.6397f, camera.Projection.M22, 0.001f);
        Assert.Equal(20 / 4.8529f, camera.Projection.M11, 0.001f);
    }

    [Theory]
    [InlineData(false, ShadowCasting.Off)]
    [InlineData(true, ShadowCasting.On)]
    public void Shadows_are_set_except_in_the_named_scenes(bool isNamed, ShadowCasting expected)
    {
        var setting = World.AddObject("House").Add<ShadowSetting>();
        setting.shadowCastingMode = ShadowCasting.Off;
        setting.sceneNameArray = [isNamed ? World.ActiveScene.Name : "elsewhere"];
        var roof = setting.Owner.AddChild("Roof").Add<MeshRenderer>();
        // The roof is inactive to check that the setting reaches hidden children too.
        roof.Owner.Active = false;
        Frames(1);
        Assert.Equal(expected, roof.ShadowCasting);
    }

    [Theory]
    [InlineData(960, 0.74996f)]
    [InlineData(1440, 1)]
    public void Layers_shrink_on_narrow_screens_only(int width, float scale)
    {
        World.Add(new UserInterface(World, new HeadlessWindow(new PixelSize(width, 720))));
        var group = World.AddObject("Group").Add<UiRect>();
        // The factors 2 and 1 are multiplied by the screen's scale, so at 960 by 720 X becomes 2 *
        // 0.74996. A screen wider than needed stops at 1 and does not enlarge the layers.
        Controller.Add<LayerFactory>().AdjustResolution(group, 2, 1);
        Assert.Equal(2 * scale, group.Transform.LocalScale.X, 0.0001f);
        Assert.Equal(scale, group.Transform.LocalScale.Y, 0.0001f);
    }
}
