using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>
/// The triangles of an interface, in the order in which they are drawn, and the batches that say how. Whoever changes the
/// lists calls <see cref="Changed"/> once afterwards; vertices can be rewritten in place with
/// <see cref="CollectionsMarshal.AsSpan{T}(List{T})"/>.
/// </summary>
public sealed class CanvasGeometry : DrawingAsset
{
    public List<CanvasVertex> Vertices { get; } = [];

    /// <summary>Three vertices a triangle; both sides are seen.</summary>
    public List<int> Indices { get; } = [];

    public List<CanvasBatch> Batches { get; } = [];

    /// <summary>Grows with every change, so that whoever keeps a copy knows when to renew it.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;

    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
        Batches.Clear();
    }
}

/// <summary>A corner of an interface triangle.</summary>
/// <param name="Position">In the canvas's own units.</param>
/// <param name="Color">Multiplied with the texture; for text the colour of its face.</param>
/// <param name="Texture">Place in the texture; (0, 0) is its lower left corner.</param>
/// <param name="Second">A second place, for shaders that use one.</param>
/// <param name="Extra">Whatever the material's shader wants to know of each corner.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct CanvasVertex(Vector3 Position, Color32 Color, Vector2 Texture, Vector2 Second = default, Vector4 Extra = default);

/// <summary>A run of triangles that are drawn alike.</summary>
/// <param name="Start">The first index.</param>
/// <param name="Count">How many indexes.</param>
/// <param name="Texture">What the shader reads as "_MainTex"; null for the material's own, or plain white.</param>
/// <param name="Material">Null for the ordinary one, "UI/Default".</param>
/// <param name="Clip">In the canvas's units; nothing is drawn outside.</param>
/// <param name="Mask">The part that the batch plays for masks.</param>
/// <param name="MaskDepth">How many masks lie around the batch; a mask itself counts those outside it.</param>
public readonly record struct CanvasBatch(
    int Start, int Count, Texture? Texture, Material? Material = null, Rect? Clip = null, CanvasMask Mask = CanvasMask.None,
    int MaskDepth = 0);

/// <summary>Masks let what lies inside them show only where they have been drawn. They can stand in one another.</summary>
public enum CanvasMask
{
    /// <summary>An ordinary batch: it shows inside all masks around it.</summary>
    None,
    /// <summary>Opens a mask with the batch's shape. Nothing shows; a mask that is seen is drawn again as an ordinary batch.</summary>
    Open,
    /// <summary>Closes it again, with the same shape and depth.</summary>
    Close,
}
