using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Gives a member's ring the colours of the spell that is being cast.</summary>
public sealed class ChangeTargetRingColor : Component
{
    public enum TargetRingType
    {
        Missing = -1,
        Default,
        Fire,
        Frost,
        Thunder,
        Cure,
        Slow,
        Heist,
        Stop,
        Gravity,
        Holly,
        Clear,
        Raise,
        Skyvo,
    }

    // WAITS: ChangeTargetRingColor.GetTargetRingType
    public TargetRingType GetTargetRingType(EffectProxy.progMngSt mng) => TargetRingType.Default;
}
