/*
 * Draws the core's miasma in two steps: child spheres and their enlarged copies count up the
 * stencil, then one billboard per region paints where the count matches. DrawPppMiasma leads this
 * and takes spheres and colours from the state of the current item. Materials and copies are made
 * on first use and found again by name, while placements and colours are set anew in each call.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

// The safe sphere and a slightly larger copy each count 1 in the stencil: 0 is then bad air, 1 the line around the sphere, 2 inside.
partial class Velin
{
    public const int OutsideRegion = 0, LineRegion = 1, InnerRegion = 2;

    const float MIASMA_SCALING_EDGE_DEFAULT = 1.006f;

    /// <summary>
    /// Filter and inner blend over the picture by alpha, while the line only adds light to it.
    /// </summary>
    static readonly StencilColorPram[] MIASMA_STENCIL_COLOR_PRAMS =
    [
        new("miasma_filter", OutsideRegion, BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
        new("miasma_line", LineRegion, BlendFactor.SourceAlpha, BlendFactor.One),
        new("miasma_inner", InnerRegion, BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
    ];

    void DrawPppMiasma()
    {
        foreach (var sphere in s_children) DrawIntoStencil(sphere);
        TakeBillboard("miasma_clear", SHADER_NAME_STENCIL_CLEAR, ignoresDrawEnv: true);
        (Color air, Color line) = (s_drawEnv.ambcol, s_drawEnv.matlcol);
        foreach (var layer in MIASMA_STENCIL_COLOR_PRAMS)
        {
            var color = layer.refValue switch
            {
                OutsideRegion => air.WithAlpha(air.A * miasmaFilterIntensity),
                LineRegion => line.WithAlpha(line.A * miasmaEdgeIntensity),
                _ => miasmaInnerColor,
            };
            layer.ApplyTo(TakeBillboard(layer.modelName, SHADER_NAME_STENCIL_COLOR_FILTER, ignoresDrawEnv: true), color);
        }
    }

    void DrawIntoStencil(SceneObject sphere)
    {
        var place = sphere.Transform;
        // A negative X would mirror the sphere and turn the winding of its faces round.
        place.LocalScale = place.LocalScale with { X = MathF.Abs(place.LocalScale.X) };
        var name = BuildObjectName(sphere.Name, OBJECT_NAME_SUFFIX_CLONE);
        // The copy's presence shows that the sphere is already set up, so its material is made
        // once.
        if (!Effect.HasItem(name))
        {
            var material = CreateNewMaterial(SHADER_NAME_STENCIL_INCR_INNER);
            Effect.SetIgnoreDrawEnv(material);
            SetMaterialInto(sphere, material, isShadowOnly: false);
            CloneItem(sphere, name);
        }
        // An edge scale of 1 gives 1.006, 2 gives 1.012, and 0 gives 1, which leaves no gap for a
        // line.
        var growth = 1 + miasmaEdgeScale * (MIASMA_SCALING_EDGE_DEFAULT - 1);
        Effect.GetItem(name).Transform.SetLocal(place.LocalPosition, place.LocalRotation, place.LocalScale * growth);
    }

    /// <summary>How the region with one number in the stencil is coloured.</summary>
    public sealed record StencilColorPram(string modelName, int refValue, BlendFactor blendSrc, BlendFactor blendDst)
    {
        public void ApplyTo(Material material, Color color)
        {
            // The test passes only where the count equals refValue, so billboards that each cover
            // the whole picture still colour separate regions.
            material.SetFloat(VelinProperty.StencilRef, refValue);
            material.SetFloat(VelinProperty.StencilComp, (int)Comparison.Equal);
            material.SetColor(VelinProperty.Color, color);
            material.SetBlend(BlendOperation.Add, blendSrc, blendDst);
        }
    }
}
