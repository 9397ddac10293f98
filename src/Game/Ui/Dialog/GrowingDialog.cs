using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>
/// A dialog that its screen keeps and shows again and again: the picture darkens, a frame grows, and then its contents appear.
/// It has the focus while it is open, and reads the pad itself.
/// </summary>
public abstract class GrowingDialog : FocusObject
{
    const float ShadeAlpha = 0.6f;
    const float FrameSeconds = 0.2f;

    [Setting] Image bg = null!;
    [Setting] UiRect bgFrame = null!;
    [Setting] CanvasGroup canvasGroup = null!;

    Vector2? frameSize;
    Tween? motion;
    Action? hidden;
    long focusedInFrame;

    /// <summary>Set while the dialog opens, closes or waits for something.</summary>
    protected bool blockInput { get; set; } = true;

    protected virtual float ShadeSeconds => 0.3f;

    /// <summary>Closes the dialog. The callback runs when it has gone, unless it is switched off or opened again before.</summary>
    public void Hide(Action? hideEndCallback)
    {
        blockInput = true;
        motion?.Kill();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        if (!IsRunning)
        {
            hideEndCallback?.Invoke();
            return;
        }
        hidden += hideEndCallback;
        StartRoutine(Shrink());
    }

    public override void OnGrabFocus(bool refocus) => focusedInFrame = World.Clock.Frame;

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected void Open()
    {
        frameSize ??= bgFrame.SizeDelta;
        blockInput = true;
        Owner.Active = true;
        StopRoutines();
        hidden = null;
        GrabFocus();
        bgFrame.SizeDelta = Vector2.Zero;
        bg.Color = Color.Black.WithAlpha(0);
        Move(ShadeAlpha, frameSize.Value, () =>
        {
            canvasGroup.Alpha = 1;
            blockInput = false;
            OnShown();
        });
    }

    /// <summary>Lets a button act unless the dialog is blocked.</summary>
    protected void Listen(Button button, Action action) => button.Clicked.Add(() =>
    {
        if (!blockInput) action();
    });

    /// <summary>Runs in every frame in which the dialog may read the pad.</summary>
    protected abstract void OnControl(PadController pad);

    /// <summary>The frame has grown, and the contents are seen.</summary>
    protected virtual void OnShown() { }

    protected sealed override void OnFrame()
    {
        // The press that has closed what lay above is not meant for the dialog.
        if (!blockInput && CanControl() && focusedInFrame != World.Clock.Frame && PadController.Instance is { } pad) OnControl(pad);
    }

    // Taken away with what it lies on, it doesn't come back with that: nobody would answer it.
    protected override void OnDisabled()
    {
        blockInput = true;
        motion?.Kill();
        hidden = null;
        Owner.Active = false;
        FocusStacker.Instance?.Forget(this);
    }

    IEnumerator Shrink()
    {
        yield return null;
        Move(0, Vector2.Zero, () =>
        {
            // Being switched off forgets them.
            var waiting = hidden;
            Owner.Active = false;
            waiting.Tell(World.Log, static callback => callback());
        });
    }

    void Move(float shade, Vector2 size, Action ended)
    {
        canvasGroup.Alpha = 0;
        motion?.Kill();
        motion = Owner.Sequence().Append(bg.FadeTo(shade, ShadeSeconds)).Join(bgFrame.ResizeTo(size, FrameSeconds)).Then(ended);
    }
}
