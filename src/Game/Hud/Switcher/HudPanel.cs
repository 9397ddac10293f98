using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>A part of the HUD that slides and fades in and out, also in a pause. It turns back from wherever it is.</summary>
public sealed class HudPanel : UiComponent
{
    const float Seconds = 0.2f;

    /// <summary>How far from its place it is while hidden.</summary>
    [Setting] Vector2 away;

    CanvasGroup group = null!;
    Vector2 place;

    public bool Displayed { get; set; }

    public float Alpha { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        group = Owner.GetOrAdd<CanvasGroup>();
        place = Rect.AnchoredPosition;
        Draw();
    }

    protected override void OnFrame()
    {
        var alpha = Math.Clamp(Alpha + (Displayed ? Clock.Step : -Clock.Step) / Seconds, 0, 1);
        if (alpha == Alpha) return;
        Alpha = alpha;
        Draw();
    }

    void Draw()
    {
        var missing = 1 - Alpha;
        group.Alpha = Alpha;
        Rect.AnchoredPosition = place + away * missing * missing;
    }
}
