using System.Numerics;

namespace Velmor.Vusk;

/// <summary>The last value of sound that broke off. It sinks to nothing within milliseconds, so that there is no click.</summary>
struct Remainder
{
    Vector2 value;

    public void Add(Vector2 last) => value += last;

    public Vector2 Next()
    {
        const float Kept = 0.96f, Nothing = 1e-5f;
        return value = value.LengthSquared() < Nothing * Nothing ? Vector2.Zero : value * Kept;
    }
}
