using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>A tint over the picture of the scene, running from one colour above to another below.</summary>
public sealed class FilterView : Component
{
    const int TransparentQueue = 3000;

    static readonly int SourceBlend = ShaderProperty.Id("_SrcBlend");
    static readonly int TargetBlend = ShaderProperty.Id("_DstBlend");

    [Setting] RawImage filterImage = null!;
    [Setting] VerticalGradient filterGradientColor = null!;

    Material? filterMaterial;

    public enum Mode
    {
        Off,
        Veil,
        Add,
        Darken,

        /// <summary>The picture, tinted, is multiplied with itself and doubled.</summary>
        Multiply,
    }

    /// <summary>Other numbers than those of the four tints leave the material as it is.</summary>
    public static void SetupMaterialWithBlendMode(Material material, int blendMode)
    {
        (BlendFactor Source, BlendFactor Target)? blend = (Mode)blendMode switch
        {
            Mode.Veil => (BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
            Mode.Add => (BlendFactor.SourceAlpha, BlendFactor.One),
            Mode.Darken => (BlendFactor.Zero, BlendFactor.OneMinusSourceColor),
            Mode.Multiply => (BlendFactor.TargetColor, BlendFactor.SourceColor),
            _ => null,
        };
        if (blend is not var (source, target)) return;
        material.SetFloat(SourceBlend, (int)source);
        material.SetFloat(TargetBlend, (int)target);
        material.RenderQueue = TransparentQueue;
    }

    /// <param name="picture">What lies below the tint. It is finished by the time that this canvas is drawn.</param>
    internal void Draw(FadeManager.CScreenFade slot, Color top, Color bottom, Texture? picture)
    {
        var mode = (Mode)slot.m_type;
        Owner.Active = mode != Mode.Off;
        if (mode == Mode.Off)
        {
            slot.m_now = 0;
            return;
        }
        var multiplies = mode == Mode.Multiply;
        filterGradientColor.Top = multiplies ? Doubled(top) : top;
        filterGradientColor.Bottom = multiplies ? Doubled(bottom) : bottom;
        filterImage.Texture = multiplies ? picture : null;
        filterMaterial ??= filterImage.Material!.Clone();
        filterImage.Material = filterMaterial;
        SetupMaterialWithBlendMode(filterMaterial, slot.m_type);
    }

    internal void DropPicture() => filterImage.Texture = null;

    protected override void OnDestroyed() => filterMaterial?.Destroy();

    static Color Doubled(Color color) => new(Doubled(color.R), Doubled(color.G), Doubled(color.B));

    static float Doubled(float part) => MathF.Min(1, 2 * part);
}
