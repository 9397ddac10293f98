/*
 * Chooses a shader for a draw environment and texture, creates the material and writes its blend,
 * depth, cull, colour and texture settings. CreateNewMaterial does both steps for a new material;
 * ApplyDrawEnv alone refreshes an existing one without changing its shader. The texture's format
 * decides which helpers run: bump and crystal materials take one path, ordinary textures another.
 * Some steps write over values set by earlier ones, so the order inside ApplyDrawEnv matters. Two
 * refraction pictures for crystals are computed at first use and kept.
 */
using System.Numerics;
using Velmor.Engine;
using static Velmor.Game.Effects.EffectProxy;
using static Velmor.Game.Effects.Velin.TextureFormatQARN;

namespace Velmor.Game.Effects;

// From the core's draw environment to the state of a material.
partial class Velin
{
    /// <summary>
    /// SetMaterialArrayInto destroys a replaced material only if its name starts with this, and
    /// CreateNewMaterial names materials after their shader, so the shader names have to keep the
    /// prefix.
    /// </summary>
    public const string TINA_NAME_PREFIX = "Velin/";
    public const string SHADER_NAME_DEFAULT = "Velin/Default", SHADER_NAME_MODULATE = "Velin/Modulate";
    public const string SHADER_NAME_BUMP = "Velin/Bump", SHADER_NAME_CRYSTAL = "Velin/Crystal";
    public const string SHADER_NAME_LIGHT_FILTER = "Velin/LightFilter", SHADER_NAME_SHADOW = "Velin/Shadow";
    public const string SHADER_NAME_STENCIL_CLEAR = "Velin/StencilClear", SHADER_NAME_STENCIL_INCR_INNER = "Velin/StencilIncrInner";
    public const string SHADER_NAME_STENCIL_COLOR_FILTER = "Velin/StencilColorFilter";

    const int QueueWithoutShader = 4000, DarkeningEarlier = 100;
    const int RefractionMapSize = 32;
    const byte Covering = 0, Adding = 1, Subtracting = 2, Darkening = 3;
    const byte PlainCrystal = 1, RingedCrystal = 2, Modulating = 3;

    static readonly string[] SHADER_NAME_ARRAY =
    [
        SHADER_NAME_DEFAULT, SHADER_NAME_BUMP, SHADER_NAME_MODULATE, SHADER_NAME_STENCIL_CLEAR, SHADER_NAME_STENCIL_INCR_INNER,
        SHADER_NAME_STENCIL_COLOR_FILTER, SHADER_NAME_LIGHT_FILTER, SHADER_NAME_SHADOW, SHADER_NAME_CRYSTAL,
    ];

    public Picture refractionMap => field ??= MakeRefractionMap(RefractionMapSize, RefractionMapSize, isModulated: false);

    public Picture refractionMapMod => field ??= MakeRefractionMap(RefractionMapSize, RefractionMapSize, isModulated: true);

    /// <summary>A lens that bends more towards its rim; modulated, it does so in five rings.</summary>
    public static Picture MakeRefractionMap(int width, int height, bool isModulated)
    {
        // Red holds the vertical bend and green the horizontal, with 128 for none: a place of (1,
        // 0) gives red 128 and green 255. The results run from 1 to 255 and so fit a byte. Width
        // and height have to be at least 2, since one less than each is a divisor.
        const float Ring = 0.2f, Rings = 5, Straight = 128, Most = 127;
        var map = new Picture(width, height);
        for (var i = 0; i < map.Pixels.Length; i++)
        {
            var (row, column) = Math.DivRem(i, width);
            var place = new Vector2(-1 + column * 2f / (width - 1), 1 - row * 2f / (height - 1));
            var bend = MathF.Min(place.Length(), 1);
            // Within each ring the factor climbs from 0 towards 1 and then drops back to 0, so a
            // distance of 0.5 becomes about 0.5 * (0.1 * 5) = 0.25.
            if (isModulated) bend *= bend % Ring * Rings;
            // Its rows count from below, and a picture's from the top.
            map.Pixels[(height - 1 - row) * width + column] =
                new((byte)(Straight + Most * place.Y * bend), (byte)(Straight + Most * place.X * bend), 255);
        }
        return map;
    }

    public Shader? GetShaderByName(string shaderName)
    {
        var shader = DrawingSystem.Of(World).Shaders.Find(shaderName);
        if (shader is null) World.Log.Warning($"Velin.GetShaderByName(\"{shaderName}\") return null!");
        return shader;
    }

    public string GetShaderNameByDrawEnv(in DrawEnv drawEnv, string textureName)
    {
        var format = GetTextureFormat(textureName);
        // The order of the checks gives precedence: shadow wins over crystal, and crystal over the
        // texture's format.
        if (drawEnv.IsShadowOnly) return SHADER_NAME_SHADOW;
        if (drawEnv.tex_mode is PlainCrystal or RingedCrystal) return SHADER_NAME_CRYSTAL;
        if (format == FORMAT_LIGHT) World.Log.Warning($"Velin.warning. using TextureFormatQARN.FORMAT_LIGHT. with '{textureName}'");
        // The condition covers the whole first pattern, so a bump texture keeps the bump shader
        // even when modulating.
        return format switch
        {
            >= FORMAT_A8R8G8B8 and <= FORMAT_DXT or FORMAT_A8 or FORMAT_ALPHA_DXT when drawEnv.tex_mode == Modulating =>
                SHADER_NAME_MODULATE,
            FORMAT_BUMP => SHADER_NAME_BUMP,
            _ => SHADER_NAME_DEFAULT,
        };
    }

    public Material CreateNewMaterial(string shaderName)
    {
        var material = new Material(shaderName) { Name = shaderName };
        // The render state is read from the material alone, and not every draw environment sets all of it.
        foreach (var input in GetShaderByName(shaderName)?.Inputs ?? [])
            if (input.Kind == ShaderInputKind.Float) material.SetVector(input.Property, input.Default);
        return material;
    }

    public Material CreateNewMaterial(in DrawEnv drawEnv, string textureName)
    {
        var material = CreateNewMaterial(GetShaderNameByDrawEnv(drawEnv, textureName));
        ApplyDrawEnv(material, drawEnv, textureName);
        return material;
    }

    /// <summary>Later settings override earlier ones.</summary>
    public void ApplyDrawEnv(Material? material, in DrawEnv drawEnv, string textureName)
    {
        if (material is null || currentEffect?.IsIgnoreDrawEnv(material) == true) return;
        // Assigned afresh rather than added to, so that the subtraction for darkening in
        // ApplyBlend does not pile up over updates. With no shader found the base is 4000.
        material.RenderQueue = (DrawingSystem.Of(World).Shaders.Find(material.Shader)?.Queue ?? QueueWithoutShader) + renderQueueOffset;
        if (!textureName.IsEmpty()) material.SetTexture(ShaderProperty.MainTexture, GetTexture(textureName));
        // Meshes store v as 1 - v, so a shift along v changes its sign.
        material.TextureOffset = new(drawEnv.uvOffset.x, -drawEnv.uvOffset.y);
        material.SetFloat(VelinProperty.ZOffset, drawEnv.zoff * zOffsetScale);
        material.SetColor(VelinProperty.Color, drawEnv.light_mode is 0 or 1 ? drawEnv.ambcol : drawEnv.matlcol);

        var format = drawEnv.tex_mode is PlainCrystal or RingedCrystal ? FORMAT_BUMP : GetTextureFormat(textureName);
        if (format == FORMAT_BUMP)
        {
            ApplyBump(material, Matrix4x4.Identity);
            // Has to follow ApplyBump, whose bump scale it replaces; it also replaces the main
            // texture set above.
            if (drawEnv.tex_mode is PlainCrystal or RingedCrystal) ApplyCrystal(material, drawEnv.tex_mode);
        }
        else if (format is not (FORMAT_LIGHT or >= FORMAT_ALPHA_DXT))
        {
            // Light and alpha DXT textures skip this branch and keep the state their material
            // already has. A8 still enters, as it sorts before alpha DXT.
            ApplyCull(material, drawEnv.cull_mode);
            ApplyBlend(material, drawEnv, textureName);
            material.SetFloat(VelinProperty.ZTest, (int)(drawEnv.ztest != 0 ? Comparison.LessEqual : Comparison.Always));
            material.SetFloat(VelinProperty.ZWrite, drawEnv.zwrite == 1 ? 1 : 0);
            ApplyAmplification(material, drawEnv.blend_mode, format);
            material.SetMatrix(VelinProperty.UvMatrix, Matrix4x4.Identity);
        }
        // Comes last to override the depth test chosen above: an offset of -2 passes the test
        // everywhere, while exactly -1 keeps the ordinary one.
        if (drawEnv.zoff < -1) material.SetFloat(VelinProperty.ZTest, (int)Comparison.Always);
    }

    static void ApplyBlend(Material material, in DrawEnv drawEnv, string textureName)
    {
        const float Behind = 0.01f;
        switch (drawEnv.blend_mode)
        {
            case Covering: material.SetBlend(BlendOperation.Add, BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha); break;
            case Adding: material.SetBlend(BlendOperation.Add, BlendFactor.SourceAlpha, BlendFactor.One); break;
            case Subtracting: material.SetBlend(BlendOperation.ReverseSubtract, BlendFactor.SourceAlpha, BlendFactor.One); break;
            case Darkening:
                // The source colour is multiplied by zero, so only its alpha counts: at a source
                // alpha of 0.25, what lies behind keeps 0.75 of its brightness.
                material.SetBlend(BlendOperation.Add, BlendFactor.Zero, BlendFactor.OneMinusSourceAlpha);
                material.SetFloat(VelinProperty.OffsetFactor, 0);
                material.SetFloat(VelinProperty.OffsetUnits, 0);
                material.SetFloat(VelinProperty.ZOffset, drawEnv.zoff + Behind);
                material.RenderQueue -= DarkeningEarlier;
                break;
            default:
                // A mode outside these four leaves the blend state as it was.
                Foundation.Current.Log.Warning($"blend mode : ({drawEnv.blend_mode}) with texture '{textureName}'.");
                break;
        }
    }

    void ApplyCull(Material material, byte mode)
    {
        ReadOnlySpan<CullSide> sides = [CullSide.None, CullSide.Back, CullSide.Front];
        // Modes 0, 1 and 2 index the sides; a higher one leaves the cull state unchanged.
        if (mode < sides.Length) material.SetFloat(VelinProperty.Cull, (int)sides[mode]);
        else World.Log.Warning($"未実装のカリングモード: ({mode})");
    }

    void ApplyAmplification(Material material, byte blendMode, TextureFormatQARN format)
    {
        var scale = format switch
        {
            FORMAT_P8 or FORMAT_P4 => debugPalColorScale,
            FORMAT_DXT => debugDxtcColorScale,
            _ => 1,
        };
        // Subtracting and darkening get no gain. At the default settings a covering DXT texture
        // gets 3 * 2 = 6 for colour and 4 for alpha, which the format's scale does not touch.
        var isAmplified = blendMode is Covering or Adding or DrawEnv.SeveralBlendModes;
        material.SetFloat(VelinProperty.ColorAmp, isAmplified ? scale * colorAmplify : 1);
        material.SetFloat(VelinProperty.AlphaAmp, isAmplified ? alphaAmplify : 1);
    }

    void ApplyBump(Material material, in Matrix4x4 uvMatrix)
    {
        material.SetColor(VelinProperty.BiasColor, effectBumpBiasColor);
        material.SetFloat(VelinProperty.BumpScale, effectBumpScale);
        material.SetFloat(VelinProperty.CutOff, effectBumpCutOff);
        material.SetMatrix(VelinProperty.UvMatrix, uvMatrix);
    }

    void ApplyCrystal(Material material, byte mode)
    {
        material.SetTexture(ShaderProperty.MainTexture, mode == RingedCrystal ? refractionMapMod : refractionMap);
        material.SetFloat(VelinProperty.BumpScale, effectCrystalBumpScale);
    }
}
