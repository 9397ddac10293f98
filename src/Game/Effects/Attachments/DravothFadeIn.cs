using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Effects;

/// <summary>Lets a boss come out of nothing whenever it is shown: first as a black shape, then in its colours.</summary>
public sealed class DravothFadeIn : Component
{
    // Frames since the model was shown.
    const int ShapeBegins = 130, ColorsBegin = 170, End = 220;
    const float RedLead = 0.1f;

    static readonly int AlphaRatio = ShaderProperty.Id("_AlphaRatio");
    static readonly int MultiplyColor = ShaderProperty.Id("_MultiplyColor");

    /// <summary>The colours begin with this.</summary>
    [Setting] public Color fadeInColor = new(32 / 255f, 13 / 255f, 0, 0);

    readonly List<SkinnedMeshRenderer> renderers = [];
    int timeCnt;

    protected override void OnStarted()
    {
        // An actor has made its materials its own already, and goes on writing into those.
        if (Owner.GetInParents<Actor>() is not null) return;
        Owner.Collect(renderers);
        foreach (var renderer in renderers) renderer.OwnMaterials();
    }

    protected override void OnFrame()
    {
        renderers.Clear();
        Owner.Collect(renderers);
        if (!renderers.TrueForAll(static renderer => renderer.Enabled))
        {
            Show(0, null);
            timeCnt = 0;
            return;
        }
        if (timeCnt < ShapeBegins) Show(0, default(Color));
        else if (timeCnt < ColorsBegin) Show(Rise((timeCnt - ShapeBegins) / (float)(ColorsBegin - ShapeBegins)), null);
        else if (timeCnt <= End) Show(1, ColorAt((timeCnt - ColorsBegin) / (float)(End - ColorsBegin)));
        else Show(1, Color.White);
        if (timeCnt <= End) timeCnt++;
    }

    static float Rise(float part) => 1 - MathF.Cos(part * MathF.PI / 2);

    Color ColorAt(float part) =>
        new(MathF.Max(fadeInColor.R, part + RedLead), MathF.Max(fadeInColor.G, Rise(part)), MathF.Max(fadeInColor.B, Rise(part)));

    void Show(float alpha, Color? color)
    {
        foreach (var renderer in renderers)
        foreach (var material in renderer.Materials)
        {
            material?.SetFloat(AlphaRatio, alpha);
            if (color is { } tint) material?.SetColor(MultiplyColor, tint);
        }
    }
}
