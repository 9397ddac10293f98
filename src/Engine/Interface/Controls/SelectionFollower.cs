using System.Numerics;

namespace Velmor.Engine;

/// <summary>Scrolls the view on the same object so that a control in it can be seen whole once it is selected.</summary>
public sealed class SelectionFollower : UiComponent
{
    /// <summary>The part of the remaining way that is gone in a frame.</summary>
    const float Pace = 0.5f;

    SceneObject? selected;
    bool isOnItsWay;

    /// <summary>Room that is kept between the control and the edge of the view.</summary>
    [Setting] public float Margin { get; set; } = 12f;

    protected internal override void OnDisabled() => selected = null;

    protected internal override void OnLateFrame()
    {
        var ui = World.Get<UserInterface>();
        if (!ReferenceEquals(selected, ui.Events.Selected))
        {
            selected = ui.Events.Selected;
            // A list must not move away under the pointer that has just pressed a row.
            isOnItsWay = World.GetOrNull<InputState>() is not { Touches.Count: > 0 };
        }
        if (!isOnItsWay || Get<ScrollView>() is not { IsDragging: false, Content: { } content } view) return;
        if (selected?.Get<UiRect>() is not { } control || !ReferenceEquals(selected.GetInParents<ScrollView>(), view)) return;

        ui.Settle();
        var way = WayInto(view.Viewport.OrNull() ?? Rect, control) * new Vector2(view.Horizontal ? 1 : 0, view.Vertical ? 1 : 0);
        isOnItsWay = way.Length() > 1f;
        if (way == Vector2.Zero) return;
        view.StopMovement();
        var before = content.AnchoredPosition;
        content.AnchoredPosition += view.Within(isOnItsWay ? way * Pace : way);
        if (Vector2.Distance(before, content.AnchoredPosition) < 0.01f) isOnItsWay = false;
    }

    /// <summary>Of a control larger than the view, the upper left part counts.</summary>
    Vector2 WayInto(UiRect view, UiRect control)
    {
        var toView = control.Transform.LocalToWorld * view.Transform.WorldToLocal;
        var low = view.Area.Min - (Vector2.Transform(control.Area.Min, toView) - new Vector2(Margin));
        var high = view.Area.Max - (Vector2.Transform(control.Area.Max, toView) + new Vector2(Margin));
        return new Vector2(MathF.Max(low.X, MathF.Min(0f, high.X)), MathF.Min(high.Y, MathF.Max(0f, low.Y)));
    }
}
