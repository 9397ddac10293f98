using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Keeps turning an object that the core knows nothing of.</summary>
public sealed class AutoRotate : Component
{
    /// <summary>Degrees a frame.</summary>
    [Setting] public Vector3 angleRotSpeedEuler;

    internal static void Turn(SceneObject o, Vector3 degreesPerFrame)
    {
        var turn = Rotations.FromEuler(degreesPerFrame * (o.World.Clock.Delta * Clock.FrameRate));
        o.Transform.LocalRotation = Quaternion.Normalize(o.Transform.LocalRotation * turn);
    }

    protected override void OnFrame() => Turn(Owner, angleRotSpeedEuler);
}
