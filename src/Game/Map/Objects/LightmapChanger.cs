using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Switches the colours of the meshes' corners off for a whole map, but for materials that ask for them by name.</summary>
public sealed class LightmapChanger : Component
{
    protected override void OnStarted()
    {
        if (Get<MapSystem>() is not { RootObjectList: [var root, ..] }) return;
        var renderers = new List<Renderer>();
        root.Collect(renderers);
        foreach (var renderer in renderers)
        {
            if (renderer.Get<MOCameraSemiTrans>() is { } fading) fading.EnableVertexColorKeywordImpl();
            else if (renderer.Get<MOTextureAnimation>() is { } flipping) flipping.EnableVertexColorKeywordImpl();
            else Array.ForEach(renderer.Materials, MOMapObject.EnableVertexColorKeyword);
        }
    }
}
