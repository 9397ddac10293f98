using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>One step of a gauge. A click sets the gauge to it, and a drag goes on from it.</summary>
public sealed class OptionVolumeController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    const float DEFAULT_SCREEN_WIDTH = 1920;
    const float DEFAULT_MOVE_VALUE = 30;

    Vector2 dragStartPos;
    bool isDrag;

    OptionGaugeController optionGaugeController => Owner.GetInParents<OptionGaugeController>()!;

    int iconNo => Owner.SiblingIndex + 1;

    /// <summary>Pixels for a step.</summary>
    float MoveValue => DrawingSystem.Of(World).ScreenSize.Width * DEFAULT_MOVE_VALUE / DEFAULT_SCREEN_WIDTH;

    public void OnPointerDown(PointerEvent e) => isDrag = false;

    public void OnPointerUp(PointerEvent e)
    {
        if (!isDrag) optionGaugeController.SetNum(iconNo);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        isDrag = false;
        dragStartPos = e.PressPosition;
    }

    public void OnDrag(PointerEvent e)
    {
        isDrag |= e.Position != dragStartPos;
        if (!isDrag) return;
        var toTheLeft = (int)MathF.Floor((dragStartPos.X - e.Position.X) / MoveValue);
        optionGaugeController.SetNum(Math.Clamp(iconNo - toTheLeft, 0, OptionsMenuPage01State.VOLUME_VALUE_COUNT));
    }

    public void OnEndDrag(PointerEvent e) => isDrag = false;

    protected override void OnSuspended(bool suspended)
    {
        if (!suspended) isDrag = false;
    }
}
