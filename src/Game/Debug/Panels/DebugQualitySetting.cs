using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Tries out values of the drawing quality, beyond the levels that the options offer.</summary>
public sealed class DebugQualitySetting : GuiPanel
{
    const float DistanceStep = 20;
    const float FarthestShadow = 1000;

    static readonly int[] SampleCounts = [1, 2, 4];
    static readonly int[] ShadowSizes = [0, 512, 1024, 2048];

    DrawingSystem Drawing => DrawingSystem.Of(World);

    public void SetAniAliasing(int samples) => Drawing.OwnQuality = Drawing.Quality with { Samples = samples };

    public void SetShadowResolution(int pixels) => Drawing.OwnQuality = Drawing.Quality with { ShadowSize = pixels };

    public void SetShadowDistance(float distance) => Drawing.Surroundings.ShadowDistance = distance;

    protected override void OnGui(Gui gui)
    {
        gui.Label("Samples at edges");
        gui.Choice(SampleCounts, Drawing.Quality.Samples, SetAniAliasing, SampleCounts.Length);
        gui.Label("Shadow resolution");
        gui.Choice(ShadowSizes, Drawing.Quality.ShadowSize, SetShadowResolution, ShadowSizes.Length);
        gui.Number("Shadow distance", Drawing.Surroundings.ShadowDistance, DistanceStep, 0, FarthestShadow, SetShadowDistance);
    }
}
