using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>One effect of the core as the client's own renderer draws it.</summary>
// WAITS: VelinEffect
public sealed class VelinEffect
{
    public EffectProxy.progMngSt progMngSt;

    public SceneObject? rootNodrel { get; set; }
}
