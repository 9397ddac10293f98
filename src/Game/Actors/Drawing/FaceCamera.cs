using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Turns its object to the main camera, once.</summary>
public sealed class FaceCamera : Component
{
    protected override void OnStarted()
    {
        if (Current.MainCamera is { } camera) Transform.LookAt(camera.Transform.Position);
    }
}
