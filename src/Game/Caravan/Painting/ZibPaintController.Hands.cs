using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Ui.PadController;

namespace Velmor.Game.Caravan;

// Turns finger, keys and pad into the cursor's place, a held A button, and the mascot's turn.
partial class ZibPaintController
{
    const float zibTurnSpeed = 0.4f;
    const float SlowestTurn = 0.5f;
    const float DegreesAcrossScreen = 720;
    const float PadTurn = 6;

    /// <summary>Parts of the screen that a drag must cover to turn the mascot, and to look from higher or lower.</summary>
    static readonly Vector2 LeastDrag = new(0.005f, 0.25f);

    /// <summary>The part of the screen that a direction moves the cursor in a frame.</summary>
    static readonly Vector2 PadStep = new(4f / 640, 4f / 480);

    [Setting] CanvasScaler canvasScaler = null!;

    /// <summary>From the middle of the canvas.</summary>
    Vector2 cursorUiPos;

    /// <summary>What was held when the screen or the mode began doesn't count until it has been let go.</summary>
    bool touchIgnore;

    Vector2 startPos;

    /// <summary>Degrees around, and a step up or down.</summary>
    Vector2 zibboTurn;

    Vector2 screenSize => canvasScaler.ReferenceResolution;

    /// <summary>From 0 at the lower left to 1 at the upper right.</summary>
    Vector2 CursorInView => cursorUiPos / screenSize + new Vector2(0.5f);

    Vector2 ScreenPixels => World.Get<UserInterface>().ScreenSize;

    public void SetCursorPosition(Vector2 uiCoordPos)
    {
        cursorUiPos = uiCoordPos;
        cursorImage.Rect.AnchorMin = cursorImage.Rect.AnchorMax = CursorInView;
        cursorImage.Rect.AnchoredPosition = Vector2.Zero;
    }

    public void MoveCursor(float horizontal, float vertical) =>
        SetCursorPosition(
            Vector2.Clamp(cursorUiPos + screenSize * PadStep * new Vector2(horizontal, vertical), -screenSize / 2, screenSize / 2));

    public void StopZibTurn() => zibboTurn = Vector2.Zero;

    static Vector2 HeldDirection(PadController pad) => new(
        pad.IsButton(PAD_BUTTON_LEFT) ? -1 : pad.IsButton(PAD_BUTTON_RIGHT) ? 1 : 0,
        pad.IsButton(PAD_BUTTON_UP) ? 1 : pad.IsButton(PAD_BUTTON_DOWN) ? -1 : 0);

    void ReadHands(PadController pad)
    {
        if (pad.GetTouch() == TouchInfo.None && !pad.IsButton(PAD_BUTTON_A)) touchIgnore = false;
        if (World.Get<InputState>().LastDevice != InputDevice.Pointer) ReadButtons(pad);
        else if (currentMode == Mode.ViewMode) ControlViewModeInput(pad);
        else ControlPaintModeInput(pad);
    }

    void ReadButtons(PadController pad)
    {
        if (pad.IsButtonDown(PAD_TRIGGER_L)) ChangeCommand(GetPreviousCommand(), userControl: true);
        else if (pad.IsButtonDown(PAD_TRIGGER_R)) ChangeCommand(GetNextCommand(), userControl: true);
        else if (pad.IsButtonDown(PAD_BUTTON_X)) ChangeMode();
        var held = HeldDirection(pad);
        var paints = currentMode == Mode.PaintMode;
        cursorImage.Enabled = paints;
        if (paints) MoveCursor(held.X, held.Y);
        var tilt = pad.IsButtonDown(PAD_BUTTON_UP | PAD_BUTTON_DOWN) ? held.Y : 0;
        zibboTurn = paints ? Vector2.Zero : new Vector2(held.X * PadTurn, tilt);
    }

    void ControlPaintModeInput(PadController pad)
    {
        var touch = touchIgnore ? TouchInfo.None : pad.GetTouch();
        if (touch is not (TouchInfo.None or TouchInfo.Canceled))
            SetCursorPosition(pad.GetTouchPosition().AsVector2() * screenSize / ScreenPixels - screenSize / 2);
        cursorImage.Enabled = touch != TouchInfo.None;
        if (touch == TouchInfo.None) SlowdownZibTurn();
        else pad.ForceButtonPress(PAD_BUTTON_A);
    }

    void ControlViewModeInput(PadController pad)
    {
        var finger = pad.GetTouchPosition().AsVector2();
        switch (touchIgnore ? TouchInfo.None : pad.GetTouch())
        {
            case TouchInfo.Began:
                StopZibTurn();
                startPos = finger;
                break;
            case TouchInfo.Moved or TouchInfo.Stationary or TouchInfo.Ended:
                SetZibboTurn(finger);
                break;
            default:
                SlowdownZibTurn();
                break;
        }
    }

    void SetZibboTurn(Vector2 finger)
    {
        var drag = (finger - startPos) / ScreenPixels;
        StopZibTurn();
        if (MathF.Abs(drag.X) > LeastDrag.X)
        {
            zibboTurn.X = drag.X * DegreesAcrossScreen;
            startPos.X = finger.X;
        }
        if (MathF.Abs(drag.Y) > LeastDrag.Y)
        {
            zibboTurn = new Vector2(0, MathF.Sign(drag.Y));
            startPos.Y = finger.Y;
        }
    }

    void SlowdownZibTurn()
    {
        var slower = zibboTurn.X * zibTurnSpeed;
        zibboTurn = new Vector2(MathF.Abs(slower) < SlowestTurn ? 0 : slower, 0);
    }
}
