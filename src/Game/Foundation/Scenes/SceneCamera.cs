using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Removes its object, a scene's own camera, when there is a main camera elsewhere; else only itself.</summary>
public sealed class SceneCamera : Component
{
    protected override void OnCreated()
    {
        if (Current.MainCamera is { } main && main.Owner != Owner) Owner.Destroy();
        Destroy();
    }
}
