/*
 * Checks how the game's camera follows the core's parameters, on ordinary maps and on the world
 * map, and how the extra camera and the picture quality are handled. The driver must exist before
 * a test announces a map, since the map decides how the eye is read. Tests pass parameter structs
 * to the proxy as the core would and then read the scene's camera.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Map;
using Velmor.Game.Save;

namespace Velmor.Game.Tests.Map;

public class CameraTests : MapRun
{
    readonly OrvelEngine core;

    public CameraTests()
    {
        core = AddDriver();
        Camera.Owner.Add<CameraEffectController>();
    }

    [Theory, InlineData(0, true), InlineData(3, false)]
    public void The_camera_looks_from_and_to_the_cores_points(int mode, bool isEvent)
    {
        // The camera doesn't take this angle as it stands: 50 comes out as 47.
        CameraProxy.SetFov(50);
        // The eye's x is mirrored, so 10 becomes -10. Looking from there to the origin gives a
        // pitch of 45 and a yaw of 90; the roll of 0.5 radians is 28.648 degrees and turns the
        // other way.
        Call(CameraProxy.SetCameraParam, new CameraParam { pos = new(10, 10, 0), posRef = default, zRot = 0.5f, iMode = mode });
        AssertNear(new(-10, 10, 0), Camera.Transform.Position);
        AssertNear(new(45, 90, 360 - 28.648f), Camera.Transform.EulerAngles);
        Assert.Equal((47, isEvent, true), (Camera.FieldOfView, CameraProxy.EventCameraFLG, CameraProxy.StartLookAt));
    }

    [Fact]
    public void On_the_world_map_the_raw_eye_turns_with_the_globe()
    {
        // On this map x isn't mirrored: the eye at 5 stays at 5.
        core.OnMapChanged(33, 0);
        var view = new CameraParam { pos = new(5, 0, -100), posRef = new(5, 0, 0), iMode = 1 };
        Call(CameraProxy.SetCameraParam, view);
        AssertNear(view.pos, Camera.Transform.Position);
        Assert.Equal((Vector3.One, false), (Camera.Transform.LocalScale, CameraProxy.StartLookAt));

        // The core's pitch is mirrored, the added yaw turns first.
        var quarter = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        Call(CameraProxy.SetWorldmapCameraParam, new WorldmapCameraParam { quat = quarter, addParam = new(0, 90, 2) });
        // The view is sent again because the turn applies to the next camera update. The yaw of 90
        // takes (5, 0, -100) to (-100, 0, -5), and the mirrored pitch then takes that to (-100,
        // -5, 0). The 2 in the added values becomes the scale and leaves the position alone.
        Call(CameraProxy.SetCameraParam, view);
        AssertNear(new(-100, -5, 0), Camera.Transform.Position);
        AssertNear(Vector3.UnitX, Camera.Transform.Forward);
        Assert.Equal(new Vector3(2), Camera.Transform.LocalScale);
    }

    [Fact]
    public void There_is_at_most_one_extra_camera()
    {
        CameraProxy.CreateRender3DCam(7);
        // The second call changes nothing: the order of 7 from the first one remains.
        CameraProxy.CreateRender3DCam(9);
        var extra = Assert.Single(Camera.Owner.Children).Get<Camera>()!;
        Assert.Equal((7f, 0x10000, CameraClear.Depth), (extra.Order, extra.CullingMask, extra.Clear));
        CameraProxy.DestroyRender3DCam();
        // The destroyed camera leaves its parent's children by the next frame.
        Frames(1);
        Assert.Empty(Camera.Owner.Children);
    }

    [Fact]
    public void The_quality_sets_the_pictures_size_and_the_same_quality_rebuilds_nothing()
    {
        Controller.Add<ApplicationController>();
        var (low, high) = (Root.AddChild("low"), Root.AddChild("high"));
        var view = Root.AddChild("View").Add<RawImage>();
        // Switched off while the converter gets its view and the lists are filled, so that they
        // wake with both in place.
        Camera.Owner.Active = false;
        Camera.Owner.Add<ResolutionConverter>().mainCameraView = view;
        var objects = Camera.Owner.Add<QualityObjectChange>();
        (objects.lowObjectList, objects.highObjectList) = ([low], [high]);
        Camera.Owner.Active = true;
        Assert.Null(Camera.Target);

        ApplicationController.SetQualitySettings(0);
        // Kept to show that the same quality reuses this target and that another quality destroys
        // it.
        var fine = Camera.Target!;
        ApplicationController.SetQualitySettings(0);
        Assert.Same(fine, Camera.Target);
        Assert.Equal((1280, 720, true, false), (fine.Width, fine.Height, high.Active, low.Active));

        // The smaller target replaces the old one, and the view must show the new texture before
        // the old one is gone for good.
        ApplicationController.SetQualitySettings(1);
        Assert.Equal((1024, 576, false, true), (Camera.Target!.Width, Camera.Target.Height, high.Active, low.Active));
        Assert.Same(Camera.Target, view.Texture);
        Assert.True(fine.IsDestroyed);
        Assert.Equal(ResolutionConverter.Resolution.SD, ResolutionConverter.Instance!.CurrentResolution);
    }
}
