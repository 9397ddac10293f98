/*
 * Closes the selector: hides the model at once, slides the moon out, fades the other layers and
 * then hands over to EndProcess, which tells the opener.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The moon sets, the screen fades, and its opener is told.</summary>
public sealed class MonomaneUIEnd : MonomaneState
{
    const float duration = 1;
    const float FadeDelay = 0.5f;
    const float CellSeconds = 0.5f;

    [Setting] MoonSlide moonImage = null!;
    [Setting] CanvasGroup backGroundCanvasGroup = null!;
    [Setting] CanvasGroup commonCanvasGroup = null!;
    [Setting] CanvasGroup SelectCharaCanvasGroup = null!;
    [Setting] CanvasGroup iconCanvasGroup = null!;
    [Setting] CanvasGroup modelCanvasGroup = null!;

    public override void OnStateEnter()
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        moonImage.Move(isShow: false, duration, isResetPos: false);
        modelCanvasGroup.Alpha = 0;
        // The screen is gone after 1.5 seconds, 0.5 of delay and 1 of fading; the cells are done
        // half a second earlier.
        Owner.CallLater(FadeDelay, Fade, TimeKind.Unscaled);
    }

    void Fade() => Owner.Sequence()
        .Append(backGroundCanvasGroup.FadeTo(0, duration))
        .Join(commonCanvasGroup.FadeTo(0, duration))
        .Join(SelectCharaCanvasGroup.FadeTo(0, duration))
        .Join(iconCanvasGroup.FadeTo(0, CellSeconds))
        .Then(Close);

    void Close()
    {
        // EndProcess runs the opener's callback, so the screen is switched off before it.
        ctr.Owner.Parent!.Active = false;
        ctr.EndProcess();
    }
}
