using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Shows its object only if it is meant for phones, whose rules this game follows; then goes.</summary>
public sealed class DisplayByPlatform : Component
{
    [Setting] public bool SmartPhone;

    protected override void OnStarted()
    {
        Owner.Active = SmartPhone;
        Destroy();
    }
}
