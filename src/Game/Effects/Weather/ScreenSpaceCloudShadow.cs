/*
 * Holds a scene's cloud settings, which CopyTo writes over those of the effect that draws them.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The clouds that a scene asks of the main camera's <see cref="ScreenSpaceCloudShadowImgFx"/>.</summary>
public sealed class ScreenSpaceCloudShadow : Component
{
    [Setting] public bool isTopDown = true;
    [Setting] public Texture? cloudTexture;
    [Setting] public Vector2 cloudTiling = new(2, 2);
    [Setting] public Vector2 cloudWindSpeed = new(0.05f, 0.05f);
    [Setting] public Color shadowColor = new(0, 0.04f, 0.23f);
    [Setting] public float shadowIntensity = 0.3f;

    /// <summary>
    /// Assigns fields only. The effect passes texture, colour, intensity and isTopDown to the
    /// shaders in Refresh, so a running effect needs that call afterwards; tiling and wind are read
    /// anew in UpdateParameters.
    /// </summary>
    public void CopyTo(ScreenSpaceCloudShadowImgFx effect)
    {
        (effect.isTopDown, effect.cloudTexture, effect.cloudTiling) = (isTopDown, cloudTexture, cloudTiling);
        (effect.cloudWindSpeed, effect.shadowColor, effect.shadowIntensity) = (cloudWindSpeed, shadowColor, shadowIntensity);
    }
}
