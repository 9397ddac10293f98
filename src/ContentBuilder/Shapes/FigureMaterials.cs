using Velmor.Engine;
using Velmor.Game.Caravan;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The materials of a figure. Plain surfaces share theirs with all figures.</summary>
/// <param name="tint">The texture of a figure that comes in several colours.</param>
sealed class FigureMaterials(Figure figure, BundleMaker bundle, Texture? tint)
{
    const string Shader = "qarn/Character/CharacterBaseShader_Phong";

    static readonly int MainTexture = ShaderProperty.Id("_MainTex");

    readonly Dictionary<Surface, Material> own = [];

    public static string FaceName(BundleMaker bundle) => $"{bundle.Bundle}_face";

    public Material For(Surface surface)
    {
        if (own.TryGetValue(surface, out var known)) return known;
        return own[surface] = surface == Surface.Face ? Face() : Plain(surface);
    }

    Material Plain(Surface surface)
    {
        var shared = bundle.Get<Material>($"resources:{surface}".ToLowerInvariant());
        if (tint is null || surface == Surface.Plain && figure.Parts.Any(p => p.Surfaces.Any(s => s != surface))) return shared;
        var material = shared.Copy();
        material.Name = $"{tint.Name}_{shared.Name}";
        material.SetTexture(MainTexture, tint);
        return material;
    }

    Material Face()
    {
        var sheet = FaceSheet.Draw(
            figure.Face ?? throw new InvalidOperationException($"{bundle.Bundle} has a place for a face but no face"));
        sheet.Wrap = TextureWrap.Repeat;
        sheet.Name = FaceName(bundle);
        var material = new Material(Shader) { Name = sheet.Name };
        material.SetTexture(MainTexture, sheet);
        material.SetFloat(ShaderProperty.Id("_OutlineWidth"), 0);
        return material;
    }

    [Bundle("resources")]
    static void Shared(BundleMaker bundle)
    {
        bundle.Add("plain", new Material(Shader));
        bundle.Add("fur", new Material(Zib.ZibFurShaderName));
        // While the wool is painted, its colours are seen as they are, whatever the hour.
        var lit = new Material(Zib.ZibFurShaderName);
        lit.SetFloat(ShaderProperty.Id("_Glow"), 0.55f);
        bundle.Add("paintedfur", lit);
        var glow = new Material(Shader);
        glow.SetFloat(ShaderProperty.Id("_Glow"), 1);
        bundle.Add("glow", glow);
        var metal = new Material(Shader);
        metal.SetFloat(ShaderProperty.Id("_Glow"), 0.3f);
        bundle.Add("metal", metal);
        var mirroring = glow.Copy();
        mirroring.SetKeyword("MIRRORS", true);
        bundle.Add("mirroring", mirroring);
    }
}
