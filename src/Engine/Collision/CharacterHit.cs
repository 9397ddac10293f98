using System.Numerics;

namespace Velmor.Engine;

/// <summary>Something that a character ran into.</summary>
/// <param name="Collider">What it ran into.</param>
/// <param name="Point">Where, in the world.</param>
/// <param name="Normal">The way out of the surface there.</param>
/// <param name="Direction">The way that the character was going; its length is 1.</param>
public readonly record struct CharacterHit(Collider Collider, Vector3 Point, Vector3 Normal, Vector3 Direction);

/// <summary>Where a character was touched during its latest move.</summary>
[Flags]
public enum CharacterSides
{
    None = 0,
    /// <summary>While it moved sideways.</summary>
    Sides = 1,
    /// <summary>On its way up.</summary>
    Above = 2,
    /// <summary>On its way down.</summary>
    Below = 4,
}
