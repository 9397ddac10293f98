using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Removes a scene's own camera, which stands on or below this object, when the game's main camera is there.</summary>
public sealed class SceneBoot : Component
{
    protected override void OnStarted()
    {
        var main = Current.MainCamera;
        if (Owner.GetInChildren<Camera>() is { } own && main is not null && own != main) own.Owner.Destroy();
    }
}
