/*
 * Looks up the numeric id of each shader property by name once, when the class is first used, and
 * keeps it in a static field, so that code which sets materials needs no strings. The names must
 * match those that the shaders declare. SetBlend builds on three of these ids and writes a whole
 * blend state at once.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>What the renderer's shaders take.</summary>
static class VelinProperty
{
    public static readonly int Color = ShaderProperty.Id("_Color");
    public static readonly int ColorAmp = ShaderProperty.Id("_ColorAmp");
    public static readonly int AlphaAmp = ShaderProperty.Id("_AlphaAmp");
    public static readonly int UvMatrix = ShaderProperty.Id("_UvMatrix");
    public static readonly int Cull = ShaderProperty.Id("_Cull");
    public static readonly int BlendOp = ShaderProperty.Id("_BlendOp");
    public static readonly int BlendSrc = ShaderProperty.Id("_BlendSrc");
    public static readonly int BlendDst = ShaderProperty.Id("_BlendDst");
    public static readonly int ZTest = ShaderProperty.Id("_ZTest");
    public static readonly int ZWrite = ShaderProperty.Id("_ZWrite");
    public static readonly int ZOffset = ShaderProperty.Id("_ZOffset");
    public static readonly int OffsetFactor = ShaderProperty.Id("_OffsetFactor");
    public static readonly int OffsetUnits = ShaderProperty.Id("_OffsetUnits");
    public static readonly int BiasColor = ShaderProperty.Id("_BiasColor");
    public static readonly int BumpScale = ShaderProperty.Id("_BumpScale");
    public static readonly int CutOff = ShaderProperty.Id("_CutOff");
    public static readonly int StencilRef = ShaderProperty.Id("_StencilRef");
    public static readonly int StencilComp = ShaderProperty.Id("_StencilComp");

    /// <summary>
    /// Sets operation and both factors together, so that none of them stays behind from an earlier
    /// use of the material. The enums go in as their plain numbers, so those must be the numbers
    /// that the shader's blend state expects.
    /// </summary>
    public static void SetBlend(this Material material, BlendOperation operation, BlendFactor source, BlendFactor target)
    {
        material.SetFloat(BlendOp, (int)operation);
        material.SetFloat(BlendSrc, (int)source);
        material.SetFloat(BlendDst, (int)target);
    }
}
