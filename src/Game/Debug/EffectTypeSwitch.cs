using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Debug;

/// <summary>Chooses who draws the effects that the core starts from now on.</summary>
public sealed class EffectTypeSwitch : Component
{
    [Setting] public EffectType type;

    protected override void OnCreated() => OrvelEngine.EffectType = type;
}
