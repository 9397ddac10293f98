using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>Where an attack goes, seen from its monster, in the fifteen bits that cross to the other members with a state.</summary>
readonly record struct Aim(int Bits)
{
    const int Headings = 256, Farthest = 127;
    const float HeadingStep = 2 * Flat.HalfTurn / Headings, DistanceStep = 2;

    public float Heading => Flat.Wrap((Bits & Headings - 1) * HeadingStep);

    public float Distance => (Bits / Headings & Farthest) * DistanceStep;

    public static Aim Along(Vector3 way)
    {
        var heading = (int)MathF.Round(Flat.Heading(way) / HeadingStep) & Headings - 1;
        var distance = Math.Min((int)MathF.Round(Flat.Length(way) / DistanceStep), Farthest);
        return new Aim(distance * Headings + heading);
    }
}
