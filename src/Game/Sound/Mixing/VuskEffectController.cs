/*
 * Looks up the effect's handle once, when created, and addresses all later reads and changes to
 * the engine by it.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

/// <summary>The effect in one slot of a bus.</summary>
public sealed class VuskEffectController
{
    readonly ulong heffect_;

    public VuskEffectController(int busNumber, int effectSlotNumber)
    {
        // An effect is found through its bus's handle, so the bus must come first.
        API.vuskGetBusHandle(out var bus, busNumber);
        API.vuskGetBusEffectHandle(bus, out heffect_, effectSlotNumber);
    }

    public void SetEffectParam(VUSK_EFFECT_PARAMETER_TYPES type, float value, float fadeTime) =>
        API.vuskEffectSetParameter(heffect_, type, value, fadeTime);

    public float GetEffectParam(VUSK_EFFECT_PARAMETER_TYPES type)
    {
        // Asked of the engine at each call, since no value is kept here.
        API.vuskEffectGetParameter(heffect_, out var value, type);
        return value;
    }

    public void SetBypass(bool bypass) => API.vuskEffectSetBypass(heffect_, bypass);

    public void ResetParameters(float fadeTime) => API.vuskEffectResetParameters(heffect_, fadeTime);
}
