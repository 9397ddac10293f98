/*
 * Tints vertices by their height in the rectangle while the graphic makes its shape; switching or
 * recolouring the effect therefore only marks that shape as stale.
 */
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>Multiplies the colours of the graphic on its object with one colour above and one below.</summary>
public sealed class VerticalGradient : UiComponent, IShapeEffect
{
    Color top = Color.White, bottom = Color.White;

    [Setting] public Color Top { get => top; set => Set(ref top, value); }

    [Setting] public Color Bottom { get => bottom; set => Set(ref bottom, value); }

    public void Modify(List<CanvasVertex> vertices)
    {
        var area = Rect.Area;
        // Going by reference writes into the list itself, which must not change its length
        // meanwhile.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            var height = area.Height > 0f ? Math.Clamp((vertex.Position.Y - area.Y) / area.Height, 0f, 1f) : 0f;
            vertex.Color = (Color32)(vertex.Color * Color.Lerp(bottom, top, height));
        }
    }

    protected internal override void OnEnabled() => Get<Graphic>()?.MarkShape();

    /// <summary>
    /// Colours already multiplied stay in the shape until it is built again.
    /// </summary>
    protected internal override void OnDisabled() => Get<Graphic>()?.MarkShape();

    void Set(ref Color field, Color value)
    {
        field = value;
        Get<Graphic>()?.MarkShape();
    }
}
