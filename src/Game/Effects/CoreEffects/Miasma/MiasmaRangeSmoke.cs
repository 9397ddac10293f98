using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Marks the effect that drifts through a map's bad air, so that the filter can colour it.</summary>
public sealed class MiasmaRangeSmoke : SingletonSkrib<MiasmaRangeSmoke>
{
    [Setting] public MorxInstance? miasmaRangeSmoke;

    protected override void OnCreated()
    {
        base.OnCreated();
        miasmaRangeSmoke ??= Get<MorxInstance>();
    }
}
