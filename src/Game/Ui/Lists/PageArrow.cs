using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>An arrow that tells that a view goes on above or below. A click on it goes on there.</summary>
public sealed class PageArrow : Component, IPointerClick
{
    /// <summary>The one around the arrow, unless set.</summary>
    [Setting] ScrollView? view;

    [Setting] bool up;

    ScrollView View => field ??= view ?? Owner.GetInParents<ScrollView>()!;

    /// <summary>Turns the wheel by as much as is seen, less one notch: what stood last stays in sight.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        var notches = MathF.Max(MathF.Floor((View.Viewport ?? View.Rect).Size.Y / View.WheelStep) - 1, 1);
        View.OnScroll(new PointerEvent(World.Get<UserInterface>().Events) { Scroll = new(0, up ? notches : -notches) });
    }
}
