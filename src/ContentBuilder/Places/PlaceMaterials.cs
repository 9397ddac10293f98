using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>The materials that all places share.</summary>
static class PlaceMaterials
{
    public const string Shader = "Map/Object";
    public const MOCameraSemiTrans.SemiTransType Fading = MOCameraSemiTrans.SemiTransType.MapSemiTransShader;

    public static string FadingShader => MOCameraSemiTrans.MAP_SEMI_TRANS_SHADER_NAMES[(int)Fading];

    /// <summary>Land has no outline; what stands on it has, and can fade before the camera.</summary>
    public static Material Land(BundleMaker bundle) => bundle.Get<Material>("resources:place_land");

    public static Material For(BundleMaker bundle, Surface surface) =>
        bundle.Get<Material>(surface == Surface.Glow ? "resources:place_glow" : "resources:place_plain");

    [Bundle("resources")]
    static void Shared(BundleMaker bundle)
    {
        bundle.Add("place_land", new Material(Shader));
        bundle.Add("place_plain", Outlined());
        var glow = Outlined();
        glow.SetFloat(ShaderProperty.Id("_Glow"), 1);
        bundle.Add("place_glow", glow);

        static Material Outlined()
        {
            var material = new Material(FadingShader);
            material.SetFloat(ShaderProperty.Id("_OutlineWidth"), 1.2f);
            return material;
        }
    }
}
