/*
 * Keeps one Fade for each parameter an effect declares, at the same index in both arrays. Set
 * gives a Fade its target within the parameter's limits, and a derived effect calls Advance for
 * each block before it reads values through the indexer.
 */
namespace Velmor.Vusk;

/// <summary>Something in a slot of a bus, with parameters that can be faded.</summary>
abstract class Effect(params Effect.Parameter[] parameters)
{
    readonly Fade[] values = [.. parameters.Select(parameter => new Fade(parameter.Usual))];

    public bool IsBypassed { get; set; }

    /// <summary>
    /// The type must be one the effect declares; for another, IndexOf gives -1 and the array access
    /// throws.
    /// </summary>
    protected float this[VUSK_EFFECT_PARAMETER_TYPES type] => values[IndexOf(type)].Value;

    /// <summary>Null for a parameter that this effect doesn't have.</summary>
    public float? Get(VUSK_EFFECT_PARAMETER_TYPES type) => IndexOf(type) < 0 ? null : this[type];

    public bool Set(VUSK_EFFECT_PARAMETER_TYPES type, float value, float seconds) =>
        IndexOf(type) is >= 0 and var index && values[index].To(value, seconds, parameters[index].Least, parameters[index].Most);

    public void Reset(float seconds)
    {
        foreach (var parameter in parameters) Set(parameter.Type, parameter.Usual, seconds);
    }

    protected void Advance(int frames)
    {
        // The ref is needed: Fade is a struct, and a copy would advance in vain.
        foreach (ref var value in values.AsSpan()) value.Advance((double)frames / SoundHost.Rate);
    }

    int IndexOf(VUSK_EFFECT_PARAMETER_TYPES type)
    {
        for (var i = 0; i < parameters.Length; i++)
            if (parameters[i].Type == type) return i;
        return -1;
    }

    internal readonly record struct Parameter(VUSK_EFFECT_PARAMETER_TYPES Type, float Usual, float Least, float Most);
}
