using System.Numerics;

namespace Velmor.Engine;

/// <summary>Cuts off everything below its object that reaches beyond its rectangle. It is the cheapest mask.</summary>
public sealed class RectMask : UiComponent, IHitFilter
{
    public bool Accepts(Vector2 screen, Canvas canvas) =>
        canvas.TryScreenToLocal(screen, Rect, out var local) && Rect.Area.Contains(local);

    protected internal override void OnEnabled() => World.Get<UserInterface>().ReportLook();

    protected internal override void OnDisabled() => World.Get<UserInterface>().ReportLook();
}
