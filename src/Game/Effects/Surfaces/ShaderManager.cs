using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Names the shaders that models are drawn with while they fade or are of stone.</summary>
public sealed class ShaderManager : SingletonSkrib<ShaderManager>
{
    const string Body = "qarn/Character/CharacterBaseShader_Phong";

    [Setting] public string characterBaseTranslucentShader { get; set; } = $"{Body}_Translucent";

    [Setting] public string characterAlphaShaderAuraStencil { get; set; } = "qarn/Character/AlphaShaderAura_Stencil";

    [Setting] public string characterAlphaShaderHalfToneDepthStencil { get; set; } = "qarn/Character/AlphaShaderDecal_HalfTone";

    [Setting] public string characterBaseSemiTranslucentShader { get; set; } = $"{Body}_SemiTranslucent";

    [Setting] public string characterBaseStoneShader { get; set; } = $"{Body}_Stone";

    /// <summary>Fur thins out as bodies do that stay among the solid things.</summary>
    [Setting] public string characterFurShaderHalfTone { get; set; } = $"{Body}_SemiTranslucent";
}
