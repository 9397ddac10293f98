namespace Velmor.Engine;

/// <summary>What one camera sees in one frame.</summary>
sealed class Visibility
{
    internal List<Renderer> Renderers { get; } = [];

    internal List<CanvasSheet> Canvases { get; } = [];

    /// <summary>Finds out what the camera sees, and only then tells it all.</summary>
    internal void Find(DrawingSystem drawing, Camera camera)
    {
        Renderers.Clear();
        Canvases.Clear();
        camera.Raise(CameraMoment.BeforeCulling);
        var (mask, frustum) = (camera.CullingMask, camera.Frustum);
        if (mask == 0) return;
        foreach (var renderer in drawing.Renderers)
        {
            if ((mask & 1 << renderer.Owner.Layer) == 0 || !renderer.Shape.Exists()) continue;
            if (frustum.Touches(renderer.WorldBounds)) Renderers.Add(renderer);
        }
        foreach (var canvas in drawing.Canvases)
            if (canvas.IsSeenBy(camera)) Canvases.Add(canvas);

        for (var i = 0; i < Renderers.Count; i++)
            if (Renderers[i].IsRunning) Renderers[i].Announce(drawing, camera);
        for (var i = 0; i < Canvases.Count; i++) Canvases[i].Announce(drawing, camera);
    }
}
