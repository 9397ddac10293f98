using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>A lit, turning model under a line of Latin and Japanese text.</summary>
public sealed class TurningModel : GalleryScene
{
    public override string Name => "Model";

    public override void Build(World world)
    {
        var model = world.AddObject("Model");
        model.Add<Turning>();
    }

    sealed class Turning : Component
    {
        protected override void OnFrame() => Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, World.Clock.Delta);
    }
}
