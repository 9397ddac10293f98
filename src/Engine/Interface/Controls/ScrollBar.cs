using System.Numerics;

namespace Velmor.Engine;

/// <summary>Shows which part of a view's content is seen from top to bottom, and can be dragged. It hides while all is seen.</summary>
public sealed class ScrollBar : UiComponent, IPointerDown, IDrag
{
    const float SmallestPart = 0.1f;

    float part = 1f;

    [Setting] public ScrollView View { get; set; } = null!;

    /// <summary>Moves within this rectangle.</summary>
    [Setting] public UiRect Thumb { get; set; } = null!;

    public void OnPointerDown(PointerEvent e) => OnDrag(e);

    public void OnDrag(PointerEvent e)
    {
        if (part >= 1f || Owner.GetInParents<Canvas>() is not { } canvas
            || !canvas.TryScreenToLocal(e.Position, Rect, out var local))
            return;
        var at = (local.Y - Rect.Area.Y) / Rect.Size.Y;
        View.VerticalPosition = Math.Clamp((at - part / 2f) / (1f - part), 0f, 1f);
    }

    protected internal override void OnLateFrame()
    {
        var (seen, all) = ((View.Viewport.OrNull() ?? View.Rect).Size.Y, View.Content.OrNull()?.Size.Y ?? 0f);
        part = all > seen + 1f ? MathF.Max(seen / all, SmallestPart) : 1f;
        Thumb.Owner.Active = part < 1f;
        Get<Graphic>()?.Enabled = part < 1f;
        if (part >= 1f) return;
        var low = Math.Clamp(View.VerticalPosition, 0f, 1f) * (1f - part);
        Thumb.AnchorMin = new Vector2(0f, low);
        Thumb.AnchorMax = new Vector2(1f, low + part);
    }
}
