/*
 * Unrolls a small window while it fades in, shows its text for a second, then folds it up and runs
 * the caller's callback. ShowDialog starts this; HideDialog ends it, called by the timer, the
 * button or pad button A. The tween or timer now pending is kept in one field, so a new movement
 * or disabling the object can stop it.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>Tells in a room that the mascot leaves with the replies. It goes by itself after a second.</summary>
public sealed class LetterWriteEndDialog : Component
{
    const float MoveSeconds = 0.5f;
    const float StaySeconds = 1;
    const float AddedWidth = 160;
    const float Height = 192;

    [Setting] CanvasGroup bg = null!;
    [Setting] UiRect windowRect = null!;
    [Setting] Label messageText = null!;
    [Setting] Button button = null!;

    Action? callback;
    Tween? running;
    Vector2 defaultSize;
    /// <summary>
    /// True only while the text is up. HideDialog returns early otherwise, so presses during either
    /// movement do nothing and a second press can't start the folding again.
    /// </summary>
    bool isActive;

    public void ShowDialog(Action? callback)
    {
        this.callback = callback;
        ShowMessage(false);
        bg.Alpha = 0;
        windowRect.SizeDelta = Vector2.Zero;
        Move(1, new Vector2(defaultSize.X + AddedWidth, Height)).Then(() =>
        {
            ShowMessage(true);
            running = Owner.CallLater(StaySeconds, HideDialog);
        });
    }

    public void HideDialog()
    {
        if (!isActive) return;
        ShowMessage(false);
        Move(0, Vector2.Zero).Then(() => callback?.Invoke());
    }

    public void OnClick() => HideDialog();

    protected override void OnCreated()
    {
        // Read once here, because ShowDialog sets the same rectangle to zero and its width would
        // be lost.
        defaultSize = windowRect.SizeDelta;
        button.Clicked.Add(OnClick);
    }

    protected override void OnFrame()
    {
        if (PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_A) == true) HideDialog();
    }

    protected override void OnDisabled() => running?.Kill();

    void ShowMessage(bool isShown)
    {
        isActive = isShown;
        messageText.Owner.Active = isShown;
    }

    Tween Move(float alpha, Vector2 size)
    {
        // Also stops the waiting timer when a press closes the window before its second is over.
        running?.Kill();
        return running = Owner.Sequence().Append(bg.FadeTo(alpha, MoveSeconds)).Join(windowRect.ResizeTo(size, MoveSeconds));
    }
}
