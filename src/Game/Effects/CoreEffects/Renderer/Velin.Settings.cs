using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

partial class Velin
{
    /// <summary>Whether the core plays effects as a rule, and the exceptions.</summary>
    [Setting] public EffectEnableStatus defaultStatus = EffectEnableStatus.ENABLE;
    [Setting] public List<VelinEffectId> ignoreDefaultStatusIds = [];

    /// <summary>In the core's colours 128 is full strength, and an alpha of 64 covers.</summary>
    [Setting] public float colorAmplify = 2, alphaAmplify = 4;
    [Setting] public float zOffsetScale = 30;

    /// <summary>How much farther from the camera each step of an effect's sort offset and of an item's order brings it.</summary>
    [Setting] public float zSortOffsetToZ = -0.001f, drawOrderToZ = -0.001f;
    [Setting] public bool isPreloadTextures = true, isPreloadModels = true;

    [Setting] public float miasmaEdgeScale = 1.5f, miasmaEdgeIntensity = 0.3f, miasmaFilterIntensity;
    [Setting] public float miasmaFogIntensity = 0.78f, miasmaFogColorAmplify = 1.5f, miasmaFogAlphaAmplify = 3;
    [Setting] public Color miasmaInnerColor = Color.Clear;

    [Setting] public float effectLightIntensity = 1, effectLightFilterIntensity = 0.75f;

    [Setting] public Color32 effectBumpBiasColor = new(128, 128, 128, 128);
    [Setting] public float effectBumpScale = 8, effectBumpCutOff = 0.005f, effectCrystalBumpScale = 0.2f;

    [Setting] public float effectManaWaterSurfaceBumpScale = 0.4f, effectManaWaterSurfaceSize = 1.18f;
    [Setting] public Color32 effectManaWaterColor = new(32, 128, 255, 128);
    [Setting] public Vector3 effectManaWaterSurfaceOffset = new(0, 0.11f, 0.11f);

    [Setting] public Color32 debugSpriteColorForPdt8Fp5 = new(0, 255, 255, 128);
    [Setting] public float debugPalColorScale = 1, debugDxtcColorScale = 3;
    [Setting] public float debugPotOnGroundColorScale = 2, debugPotOnGroundColorScaleJFrea1 = 2;
    [Setting] public bool debugShowLog;
}
