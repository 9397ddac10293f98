using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Ui;

/// <summary>
/// The part of the screen where touching means acting: it holds the action button, or taps the hand button while something is
/// carried.
/// </summary>
public sealed class TouchActionsController : Component, IPointerDown, IPointerUp
{
    /// <summary>A longer press than this does not count as a tap.</summary>
    const float longPressTime = 0.5f;

    /// <summary>The place of guarding among the commands.</summary>
    const int GuardSlot = 1;

    bool pointerDown;
    bool actionPressed;
    float nowPressTime;
    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2 Size)? usualPlace;

    /// <summary>The player holds something that the hand button puts down or throws.</summary>
    static bool IsCarrying => OrvelEngine.Instance is { UserControl: true } && Player.GetMyPlayer()?.CheckCommand(1)
        is CommandType.COMMAND_OKU or CommandType.COMMAND_MIZUTSUBO or CommandType.COMMAND_ABURATSUBO;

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
        if (!pointerDown || IsCarrying || Player.GetMyPlayer() is not { } player) return;
        if (!player.IsReady() || player.GetIdxComList() == GuardSlot) return;
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    /// <summary>Lets the area fill its parent, so that a touch anywhere turns the page of a message.</summary>
    public void EnterFullScreenMode()
    {
        if (usualPlace is not null || Get<UiRect>() is not { } rect) return;
        usualPlace = (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.AnchoredPosition = Vector2.Zero;
        rect.SizeDelta = Vector2.Zero;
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
