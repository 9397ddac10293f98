namespace Velmor.Morx;

/// <summary>The air between the camera and an effect.</summary>
readonly record struct Fog(int Kind, float Density, float Start, float End, Vector3 Color)
{
    public const int None = -1, Linear = 1, Exponential = 2, ExponentialSquared = 3;

    /// <summary>How much of a thing at this distance it takes, from 0 to 1.</summary>
    public float At(float distance) => Kind switch
    {
        Linear => Math.Clamp((distance - Start) / MathF.Max(End - Start, 0.001f), 0, 1),
        Exponential => 1 - MathF.Exp(-Density * MathF.Max(distance, 0)),
        ExponentialSquared => 1 - MathF.Exp(-Density * Density * distance * distance),
        _ => 0,
    };
}
