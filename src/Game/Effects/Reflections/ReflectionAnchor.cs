using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Brings the anchor of the reflection cube to the model whose crystal mirrors it.</summary>
public sealed class ReflectionAnchor : Component
{
    /// <summary>The crystal's middle in the model.</summary>
    [Setting] public Vector3 center;

    ReflectionCubeRenderer? cube;

    protected override void OnEnabled() => cube = World.FindFirst<ReflectionCubeRenderer>();

    protected override void OnLateFrame() => cube.OrNull()?.CameraBindTarget?.Transform.Position = Transform.TransformPoint(center);
}
