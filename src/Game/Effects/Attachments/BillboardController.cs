using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Turns its object against the main camera's own turn.</summary>
public sealed class BillboardController : Component
{
    /// <summary>The object stays upright.</summary>
    [Setting] public bool isYFixed;

    protected override void OnFrame()
    {
        if (Current.MainCamera is not { Transform: var camera }) return;
        Transform.Rotation = isYFixed ? Rotations.FromEuler(new(0, -camera.EulerAngles.Y, 0)) : Quaternion.Inverse(camera.Rotation);
    }
}
