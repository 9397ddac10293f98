using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The crystal of one row, far from the stage, with the camera that draws it into the row's picture.</summary>
sealed class CrystalView
{
    const int CrystalLayer = 16;
    const float Size = 3.5f;

    /// <summary>Before the camera of the stage.</summary>
    const float Order = -20;

    static readonly Vector3 CameraOffset = new(0, 2.5f, -10);
    static readonly Quaternion CameraRotation = Rotations.FromEuler(new(12, 0, 0));
    static readonly Quaternion CrystalRotation = Rotations.FromEuler(new(0, -180, 0));

    internal CrystalView(World world, int row, SceneObject template, RawImage image)
    {
        var place = new Vector3(5200 + 100 * row, 5000, 0);
        var eye = place + CameraOffset;
        Camera = world.AddObject($"CrystalCam_{row}");
        var camera = Camera.Add<Camera>();
        camera.Order = Order;
        camera.Clear = CameraClear.Color;
        camera.Background = Color.Clear;
        camera.IsOrthographic = true;
        camera.CullingMask = 1 << CrystalLayer;

        var view = Camera.Add<UI3DCamera>();
        view.Init(0, eye.X, eye.Y, eye.Z);
        view.SetCameraSize(Size);
        view.SetCameraPositionAndRotation(eye, CameraRotation);
        image.Texture = view.GetRenderTexture();
        image.Enabled = true;
        Crystal = world.Copy(template, place, CrystalRotation, Camera);
    }

    /// <summary>Holds the crystal, and takes it and the texture along when it is destroyed.</summary>
    internal SceneObject Camera { get; }

    internal SceneObject Crystal { get; }
}
