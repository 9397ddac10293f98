using System.Numerics;

namespace Velmor.Engine;

/// <summary>Where a canvas stands.</summary>
public enum CanvasSpace
{
    /// <summary>On the screen, over everything that cameras draw.</summary>
    Overlay,
    /// <summary>In the world, but only <see cref="CanvasSheet.Camera"/> sees it.</summary>
    Camera,
    /// <summary>In the world, like any other object.</summary>
    World,
}

/// <summary>
/// A canvas as drawing knows it. The interface keeps one for each canvas and adds it to <see cref="DrawingSystem.Canvases"/>
/// while the canvas is active.
/// </summary>
public sealed class CanvasSheet
{
    /// <summary>Raised before a camera that sees the canvas begins to draw. Overlays are seen by no camera.</summary>
    public event Action<Camera>? AboutToBeDrawn;

    public CanvasGeometry Geometry { get; } = new();

    public CanvasSpace Space { get; set; }

    /// <summary>From the canvas's units to the world, or for an overlay to pixels of the screen from its lower left corner.</summary>
    public Matrix4x4 Placement { get; set; } = Matrix4x4.Identity;

    /// <summary>The one camera that sees the canvas, when it stands in a camera's space.</summary>
    public Camera? Camera { get; set; }

    /// <summary>
    /// Sheets with a higher order lie over others; among transparent objects they count like <see cref="Renderer.SortingOrder"/>.
    /// </summary>
    public int SortingOrder { get; set; }

    /// <summary>0 to 31: what cameras select by.</summary>
    public int Layer { get; set; }

    internal bool HasMasks => Geometry.Batches.Exists(static batch => batch.Mask != CanvasMask.None || batch.MaskDepth > 0);

    internal bool IsSeenBy(Camera camera) =>
        (camera.CullingMask & 1 << Layer) != 0
            && (Space == CanvasSpace.World || Space == CanvasSpace.Camera && ReferenceEquals(Camera, camera));

    /// <summary>Draws the batches in their order, with positions counted from the eye.</summary>
    internal void Draw(DrawingSystem drawing, Vector3 eye)
    {
        var placement = Placement;
        placement.Translation -= eye;
        foreach (var batch in Geometry.Batches)
        {
            var shader = batch.Material.OrNull() is { } material ? drawing.Shaders.Of(material) : drawing.Shaders.Find("UI/Default")!;
            for (var i = 0; i < shader.Passes.Length; i++)
            {
                drawing.Device.Draw(new CanvasDraw
                {
                    Geometry = Geometry,
                    Batch = batch,
                    Pass = shader.Passes[i],
                    IsOverlay = Space == CanvasSpace.Overlay,
                    Placement = placement,
                });
            }
        }
    }

    internal void Announce(DrawingSystem drawing, Camera camera) => drawing.Guard(camera, AboutToBeDrawn);
}
