/*
 * Keeps one light set per component and merges later sets into it field by field, so the result
 * tells a caller whether anything changed.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Effects;

/// <summary>Holds a further set of lights for its object.</summary>
public sealed class ExtraLightParam : Component
{
    public OrvelLightParam? param { get; private set; }

    /// <summary>Takes over what differs, and tells whether anything did. Null removes the component.</summary>
    public bool Set(OrvelLightParam? value)
    {
        if (value is null)
        {
            DestroyNow();
            return param is not null;
        }
        if (param is null)
        {
            // The first set is kept by reference, so later calls write into that same object.
            param = value;
            return true;
        }
        // The single bars matter: with || the first difference would end the chain and leave the
        // later fields as they were.
        return Take(ref param.name, value.name) | Take(ref param.ambient, value.ambient)
            | Take(ref param.diffuse0, value.diffuse0) | Take(ref param.diffuse1, value.diffuse1) | Take(ref param.diffuse2, value.diffuse2)
            | Turn(ref param.dir0, value.dir0) | Turn(ref param.dir1, value.dir1) | Turn(ref param.dir2, value.dir2);
    }

    static bool Take<T>(ref T own, T other) where T : IEquatable<T>
    {
        if (own.Equals(other)) return false;
        own = other;
        return true;
    }

    static bool Turn(ref OrvelAngle? own, OrvelAngle? other)
    {
        // Two nulls count as equal; a null against an angle differs and is taken over too.
        if (own?.Equals(other) ?? other is null) return false;
        own = other;
        return true;
    }
}
