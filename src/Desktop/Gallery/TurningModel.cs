using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>A lit, turning model under a line of Latin and Japanese text.</summary>
public sealed class TurningModel : GalleryScene
{
    public override string Name => "Model";

    public override void Build(World world)
    {
        var camera = world.AddObject("Camera").Add<Camera>();
        camera.Background = new Color(0.93f, 0.87f, 0.74f);
        camera.Transform.LocalPosition = new Vector3(0, 1.4f, -4);
        camera.Transform.LookAt(new Vector3(0, 0.9f, 0));

        var sun = world.AddObject("Sun").Add<Light>();
        sun.Transform.LocalEulerAngles = new Vector3(45, 30, 0);
        sun.CastsShadows = true;

        var model = world.AddObject("Model");
        model.Add<Turning>();
    }

    sealed class Turning : Component
    {
        protected override void OnFrame() => Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, World.Clock.Delta);
    }
}
