using System.Numerics;

namespace Velmor.Engine;

/// <summary>Keeps its rectangle, which must hang directly on a topmost canvas, inside the part of the screen that nothing covers.</summary>
public sealed class SafeArea : UiComponent
{
    protected internal override void OnEnabled() => OnLateFrame();

    protected internal override void OnLateFrame()
    {
        var ui = World.Get<UserInterface>();
        var (screen, safe) = (ui.ScreenSize, ui.SafeArea);
        var (min, max) = (safe.Min / screen, safe.Max / screen);
        if (Rect.AnchorMin == min && Rect.AnchorMax == max && Rect.SizeDelta == Vector2.Zero) return;
        Rect.AnchorMin = min;
        Rect.AnchorMax = max;
        Rect.SizeDelta = Vector2.Zero;
        Rect.AnchoredPosition = Vector2.Zero;
    }
}
