using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Where before the camera a mesh fades and where it vanishes: four distances, and the cosine of the cone's angle.</summary>
readonly record struct FadeRange(float Start, float End, float NoDrawStart, float NoDrawEnd, float CosAngle)
{
    /// <summary>From the core's distances to ours.</summary>
    public const float RANGE_ADJUST = 0.53f;

    /// <summary>How much of a mesh is gone where it fades most.</summary>
    public const float MAX_TRANS = 0.8f;

    /// <summary>The alpha by which the core asks for full strength.</summary>
    public const int FullAlpha = 128;

    public static readonly FadeRange Nowhere = new(-1, -1, -1, -1, -1);

    public static readonly FadeRange NotGiven = FromCore(-1, -1, -1, -1, 0);

    public static FadeRange FromCore(float start, float end, float noDrawStart, float noDrawEnd, float radAngle) =>
        new(start * RANGE_ADJUST, end * RANGE_ADJUST, noDrawStart * RANGE_ADJUST, noDrawEnd * RANGE_ADJUST, MathF.Cos(radAngle));

    public void WriteTo(Material?[] materials, float strength)
    {
        foreach (var material in materials)
        {
            if (material is null) continue;
            material.SetFloat(ShaderPropertyToID.RangeSta, Start);
            material.SetFloat(ShaderPropertyToID.RangeEnd, End);
            material.SetFloat(ShaderPropertyToID.NoDrawSta, NoDrawStart);
            material.SetFloat(ShaderPropertyToID.NoDrawEnd, NoDrawEnd);
            material.SetFloat(ShaderPropertyToID.CosAngle, CosAngle);
            material.SetFloat(ShaderPropertyToID.PowTrans, strength);
        }
    }
}
