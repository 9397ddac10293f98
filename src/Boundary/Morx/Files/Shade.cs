using System.Numerics;

namespace Velmor.Boundary.Morx;

/// <summary>A colour of an emitter: its own, and shares of the two that the effect's current variant gives.</summary>
public readonly record struct Shade(Vector3 Own, float OfTint = 0, float OfLight = 0)
{
    /// <summary>The colour under a variant.</summary>
    public Vector3 In(in VariantRecord variant) => Own + variant.Tint * OfTint + variant.Light * OfLight;
}
