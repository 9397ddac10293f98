using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Keeps its object where the main camera is, turned like it.</summary>
public sealed class CameraReference : Component
{
    protected override void OnFrame()
    {
        if (Current.MainCamera is { Transform: var camera }) (Transform.Position, Transform.Rotation) = (camera.Position, camera.Rotation);
    }
}
