using System.Collections;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>
/// A full screen on the way into a room. It never acts on a choice: it hands the choice to its opener, and stays blocked until
/// the opener hides it or gives it its input back.
/// </summary>
public abstract class LobbyScreen : FocusObject
{
    protected const float FadeSeconds = 0.3f;

    const float ShadeAlpha = 0.6f;

    [Setting] Image bg = null!;
    [Setting] CanvasGroup contents = null!;
    [Setting] Button backButton = null!;

    Tween? fade;
    long freedInFrame;

    public bool bBlockInput
    {
        get;
        protected set
        {
            field = value;
            freedInFrame = World.Clock.Frame;
            if (value) PadHelpControllerFast.Instance?.Hide(isAnim: false);
            else PadHelpControllerFast.Instance?.SetText(Guide, isAnim: false, isMobile: true);
        }
    } = true;

    protected abstract PadHelpText Guide { get; }

    /// <summary>The callback runs when the screen has gone, unless it is switched off before.</summary>
    public void Hide(Action? hideEndCallback)
    {
        bBlockInput = true;
        if (IsRunning) StartRoutine(FadeOut(hideEndCallback));
        else hideEndCallback?.Invoke();
    }

    public void HideNoAnime(Action? hideEndCallback)
    {
        Owner.Active = false;
        bg.Color = Color.Black.WithAlpha(0);
        hideEndCallback?.Invoke();
    }

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    /// <param name="shown">Runs at the end in the place of freeing the input.</param>
    protected void Open(float seconds = FadeSeconds, Action? shown = null)
    {
        bBlockInput = true;
        Owner.Active = true;
        StopRoutines();
        GrabFocus();
        bg.Color = Color.Black.WithAlpha(0);
        contents.Alpha = 0;
        Fade(1, seconds).Then(shown ?? Unblock);
    }

    protected void Unblock() => bBlockInput = false;

    /// <summary>Lets a button act unless the screen is blocked.</summary>
    protected void Listen(Button button, Action action) => button.Clicked.Add(() =>
    {
        if (!bBlockInput) action();
    });

    /// <summary>Runs in every frame in which the screen may read the pad.</summary>
    protected abstract void OnControl(PadController pad);

    protected abstract void OnBack();

    protected virtual void OnFadingOut() { }

    protected override void OnCreated() => Listen(backButton, OnBack);

    protected sealed override void OnFrame()
    {
        // The press that has closed what lay above is not meant for the screen.
        if (!bBlockInput && CanControl() && freedInFrame != World.Clock.Frame && PadController.Instance is { } pad) OnControl(pad);
    }

    protected override void OnDisabled()
    {
        if (!bBlockInput) bBlockInput = true;
        fade?.Kill();
        List<GrowingDialog> dialogs = [];
        Owner.Collect(dialogs, includeInactive: true);
        foreach (var dialog in dialogs) dialog.Owner.Active = false;
        FocusStacker.Instance?.Forget(this);
    }

    IEnumerator FadeOut(Action? hidden)
    {
        fade?.Kill();
        yield return null;
        OnFadingOut();
        Fade(0, FadeSeconds).Then(() => HideNoAnime(hidden));
    }

    Tween Fade(float share, float seconds)
    {
        fade?.Kill();
        return fade = Owner.Sequence().Append(bg.FadeTo(share * ShadeAlpha, seconds)).Join(contents.FadeTo(share, seconds));
    }
}
