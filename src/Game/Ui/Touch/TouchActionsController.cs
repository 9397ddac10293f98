using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The part of the screen where touching means acting: it holds the action button, or taps the hand button while something is carried.</summary>
public sealed class TouchActionsController : Component, IPointerDown, IPointerUp
{
    /// <summary>A longer press than this does not count as a tap.</summary>
    const float longPressTime = 0.5f;

    bool pointerDown;
    bool actionPressed;
    float nowPressTime;
    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2 Size)? usualPlace;

    /// <summary>The local player's figure, once it is there.</summary>
    public IActingPlayer? player { get; set; }

    bool IsCarrying => player is { IsCarrying: true };

    public void OnPointerDown(PointerEvent e)
    {
        if (pointerDown) return;
        pointerDown = true;
        nowPressTime = 0;
        if (IsCarrying) return;
        actionPressed = true;
        World.Get<VirtualControls>().Press(InputAlias.Button.Action);
    }

    public void OnPointerUp(PointerEvent e) => Release();

    /// <summary>A double tap on the touch stick, while the action is held here, uses the hands unless they are busy.</summary>
    public void OnTouchPadDoubleClick()
    {
        if (player is null || IsCarrying || !pointerDown || player.IsGuarding) return;
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    /// <summary>Lets the area fill its parent, so that a touch anywhere turns the page of a message.</summary>
    public void EnterFullScreenMode()
    {
        if (usualPlace is not null || Get<UiRect>() is not { } rect) return;
        usualPlace = (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta);
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
    }

    public void LeaveFullScreenMode()
    {
        if (usualPlace is not { } usual || Get<UiRect>() is not { } rect) return;
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta) = usual;
        usualPlace = null;
    }

    protected override void OnFrame()
    {
        if (pointerDown) nowPressTime += World.Clock.Delta;
    }

    protected override void OnSuspended(bool suspended)
    {
        if (!suspended && pointerDown) Release();
    }

    protected override void OnDisabled()
    {
        // The release will not arrive here any more.
        pointerDown = false;
        LetActionGo();
    }

    void Release()
    {
        if (!pointerDown) return;
        pointerDown = false;
        // What the press has put down is always lifted, even if the figure has begun to carry something meanwhile.
        if (actionPressed) LetActionGo();
        else if (nowPressTime <= longPressTime) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    void LetActionGo()
    {
        actionPressed = false;
        World.Get<VirtualControls>().Release(InputAlias.Button.Action);
    }
}
