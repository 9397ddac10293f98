using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Turns its object as the main camera is turned.</summary>
public sealed class CameraRotationSync : Component
{
    protected override void OnLateFrame()
    {
        if (Current.MainCamera is { } camera) Transform.Rotation = camera.Transform.Rotation;
    }
}
