using System.Numerics;

namespace Velmor.Engine;

/// <summary>Cuts off everything below its object that reaches beyond its rectangle. It is the cheapest mask.</summary>
public sealed class RectMask : UiComponent, IHitFilter
{
    /// <summary>The next rectangle mask above this one on the same canvas.</summary>
    internal RectMask? Outer { get; set; }

    /// <summary>What this mask and those around it leave, in the canvas' units.</summary>
    internal Rect Visible { get; private set; }

    public bool Accepts(Vector2 screen, Canvas canvas) =>
        canvas.TryScreenToLocal(screen, Rect, out var local) && Rect.Area.Contains(local);

    /// <summary>True when the visible rectangle has changed.</summary>
    internal bool Refresh(Canvas canvas)
    {
        var own = new Bounds(new Vector3(Rect.Area.Min, 0), new Vector3(Rect.Area.Max, 0)).Transformed(CanvasItem.ToCanvas(Owner, canvas));
        var (min, max) = (new Vector2(own.Min.X, own.Min.Y), new Vector2(own.Max.X, own.Max.Y));
        if (Outer is { } o) (min, max) = (Vector2.Max(min, o.Visible.Min), Vector2.Min(max, o.Visible.Max));
        var size = Vector2.Max(max - min, Vector2.Zero);
        var visible = new Rect(min.X, min.Y, size.X, size.Y);
        if (visible == Visible) return false;
        Visible = visible;
        return true;
    }

    protected internal override void OnEnabled() => World.Get<UserInterface>().ReportLook();

    protected internal override void OnDisabled() => World.Get<UserInterface>().ReportLook();
}
