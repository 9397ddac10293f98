using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Shows the touch stick while a finger steers.</summary>
public sealed class VpadPanel : Component
{
    MyTouchPad? touchPad;

    protected override void OnStarted()
    {
        touchPad = Owner.GetInParents<MyTouchPad>();
        Owner.GetOrAdd<CanvasGroup>().Alpha = 0;
    }

    protected override void OnFrame() => Get<CanvasGroup>()!.Alpha = touchPad is { IsDragging: true } ? 1 : 0;
}

/// <summary>Stands at a point of the touch stick while a finger steers.</summary>
public abstract class VpadMark : Component
{
    MyTouchPad? touchPad;
    Canvas? canvas;

    protected abstract Vector2 PointOf(MyTouchPad pad);

    protected override void OnStarted() => (touchPad, canvas) = (Owner.GetInParents<MyTouchPad>(), Owner.GetInParents<Canvas>());

    protected override void OnFrame()
    {
        if (touchPad is not { IsDragging: true } || Get<UiRect>() is not { } rect) return;
        rect.AnchoredPosition = (PointOf(touchPad) - World.Get<UserInterface>().ScreenSize / 2) / (canvas?.ScaleFactor ?? 1);
    }
}

/// <summary>The circle around the stick's centre.</summary>
public sealed class VpadCircle : VpadMark
{
    protected override Vector2 PointOf(MyTouchPad pad) => pad.GetPseudoCenter();
}

/// <summary>The thumb under the finger.</summary>
public sealed class VpadThumb : VpadMark
{
    protected override Vector2 PointOf(MyTouchPad pad) => pad.GetLastInputPoint();
}
