using Velmor.Engine;

namespace Velmor.Desktop;

/// <summary>What the machine is asked to draw, beyond the quality that the options choose. The interface is always sharp.</summary>
/// <param name="SceneLines">The most lines of the picture behind the interface.</param>
/// <param name="Ornaments">Bloom, the shadows of clouds and reflections; filters that tell the story are drawn in any case.</param>
public sealed record DrawingEffort(int SceneLines, bool SmoothEdges, bool MapOutlines, bool MapShadows, bool Ornaments)
{
    const int FewestLines = 180;

    static readonly string[] MapShaders =
        ["Map/Object", "Map/ObjectSemiTrans", "qarn/map/semi_trans/MapSemiTransShader", "qarn/map/semi_trans/MapSemiTransCutoutShader"];

    static readonly DrawingEffort Full = new(int.MaxValue, SmoothEdges: true, MapOutlines: true, MapShadows: true, Ornaments: true);

    /// <summary>For machines without a graphics card. There one thread works through all triangles, once for each pass.</summary>
    static readonly DrawingEffort Thrifty = new(450, SmoothEdges: false, MapOutlines: false, MapShadows: false, Ornaments: false);

    /// <summary>
    /// Pictures of a run that nobody watches are the same on every machine; their edges are smoothed when they are taken.
    /// </summary>
    public static DrawingEffort For(IDrawingDevice device, bool isWatched)
    {
        if (!isWatched) return Full with { SmoothEdges = false };
        return device.IsSoftware ? Thrifty : Full;
    }

    /// <summary>What the preferences say goes before what was chosen for the machine.</summary>
    public DrawingEffort With(Preferences preferences) => new(
        Math.Max(preferences.Get("drawing.sceneLines", SceneLines), FewestLines),
        preferences.Get("drawing.smoothEdges", SmoothEdges),
        preferences.Get("drawing.mapOutlines", MapOutlines),
        preferences.Get("drawing.mapShadows", MapShadows),
        preferences.Get("drawing.ornaments", Ornaments));

    public void Apply(DrawingSystem drawing)
    {
        drawing.SceneLinesLimit = SceneLines;
        drawing.AffordsOrnaments = Ornaments;
        drawing.Device.SmoothsEdges = SmoothEdges;
        foreach (var name in MapShaders)
        {
            var shader = drawing.Shaders.Find(name)!;
            shader.Pass(ShaderPass.Outline)?.IsLeftOut = !MapOutlines;
            shader.Pass(ShaderPass.Shadow)?.IsLeftOut = !MapShadows;
        }
    }
}
