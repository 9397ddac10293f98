using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Lets its object outlive the scenes, then goes.</summary>
public sealed class DontDestroy : Component
{
    protected override void OnStarted()
    {
        Owner.KeepAcrossScenes();
        Destroy();
    }
}
