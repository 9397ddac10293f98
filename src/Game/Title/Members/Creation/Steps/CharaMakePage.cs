using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>A page of the creation. It fades in and out, and takes no input of any kind meanwhile.</summary>
public abstract class CharaMakePage : MemberScreenState<CharaMakeController>
{
    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] float duration = 0.5f;

    Tween? fade;

    /// <summary>From the end of the fade in until the player leaves.</summary>
    protected bool IsOpen { get; private set; }

    protected float Duration => duration;

    protected abstract PadHelpText Guide { get; }

    public sealed override void OnStateEnter()
    {
        ShowGuide(Guide);
        canvasGroup.Alpha = 0;
        canvasGroup.BlocksTouches = false;
        canvasGroup.Owner.Active = true;
        OnShowing();
        StartRoutine(ShowAnime());
    }

    public sealed override void OnStateExecute()
    {
        if (IsOpen && Pad is { } pad) OnControl(pad);
    }

    public override void OnStateExit()
    {
        IsOpen = false;
        fade?.Kill();
        canvasGroup.Owner.Active = false;
    }

    /// <summary>The page begins to fade in.</summary>
    protected abstract void OnShowing();

    protected virtual void OnShown() { }

    protected virtual void OnControl(PadController pad) { }

    protected void Listen(Button button, Action clicked) => button.Clicked.Add(() =>
    {
        if (IsOpen) clicked();
    });

    /// <summary>Leaves for a neighbouring page, or for the last one if the player has come from there.</summary>
    protected void TurnTo(CharaMakeStateRunner.Step neighbour) => Leave(ctr.IsConfirm ? CharaMakeStateRunner.Step.CONFIRM : neighbour);

    protected void Leave(CharaMakeStateRunner.Step next)
    {
        Shut();
        ctr.NextStep = next;
        StartRoutine(HideAnime());
    }

    /// <summary>Takes no input any more, but stays in sight.</summary>
    protected void Shut()
    {
        IsOpen = false;
        canvasGroup.BlocksTouches = false;
        ctr.HideCursor();
        PadController.Instance?.DeactivateInput();
    }

    /// <summary>For a page that has been left while it was in sight: it fades beside the next step.</summary>
    protected IEnumerator FadeAway()
    {
        canvasGroup.Owner.Active = true;
        yield return Fade(0);
        canvasGroup.Owner.Active = false;
    }

    Tween Fade(float alpha) => fade = canvasGroup.FadeTo(alpha, duration);

    IEnumerator ShowAnime()
    {
        yield return Fade(1);
        IsOpen = true;
        canvasGroup.BlocksTouches = true;
        PadController.Instance?.ActivateInput();
        OnShown();
    }

    IEnumerator HideAnime()
    {
        yield return Fade(0);
        ctr.ChangeNextState();
    }
}
