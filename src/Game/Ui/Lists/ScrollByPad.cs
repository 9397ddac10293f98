using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Scrolls the view on its object while up or down is held.</summary>
public sealed class ScrollByPad : Component
{
    /// <summary>Parts of the whole way in a frame.</summary>
    [Setting] float speed = 0.04f;

    ScrollView? scrollRect;

    protected override void OnCreated() => scrollRect = Get<ScrollView>();

    protected override void OnFrame()
    {
        if (scrollRect is null || PadController.Instance is not { } pad) return;
        var up = pad.IsButton(PadStatusFlag.PAD_BUTTON_UP);
        if (up == pad.IsButton(PadStatusFlag.PAD_BUTTON_DOWN)) return;
        scrollRect.VerticalPosition = Math.Clamp(scrollRect.VerticalPosition + (up ? speed : -speed), 0, 1);
    }
}
