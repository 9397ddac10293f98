using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The one gauge that floats over the enemy whom the core names.</summary>
public sealed class HPGaugeController : Component
{
    /// <summary>The seconds of a frame of the core.</summary>
    const float flameTime = 1f / 30;

    const float dispCounterMax = 64;
    const float FlashFrames = 16;

    /// <summary>The seconds of a change of the value, and of the fade-out.</summary>
    const float HpMoveTime = 0.3f;

    const float FrameWidth = 16;

    /// <summary>Smaller movements to the side are not followed.</summary>
    const float Jitter = 1;

    [Setting] internal CanvasGroup group = null!;

    /// <summary>The filling; it reaches as far through its parent as there are hit points.</summary>
    [Setting] internal Image bar1 = null!;

    /// <summary>The lighter stripe on the filling.</summary>
    [Setting] internal Image bar2 = null!;

    /// <summary>Where the middle of the bar may be.</summary>
    [Setting] internal UiRect movableRect = null!;

    [Setting] internal UiRect sliderRect = null!;

    State state;
    Vector3 target;
    float dispCounter = dispCounterMax;
    float flashCounter;
    int gaugeSize = 300;
    int hpMax = 256;
    float hpNow = 256;

    /// <summary>The value that is shown, on its way to <see cref="hpNow"/>.</summary>
    float hpNow2 = 256;

    float hpTo;
    float hpDelta;
    float hpRemainMoveTime;
    float alphaBeforeFade;
    float fadeTimeLeft;

    enum State
    {
        Hidden,
        Shown,
        FadingOut,
    }

    public static HPGaugeController? Instance => Run.Current.Get<Slot>().Gauge.OrNull();

    /// <summary>Shows the gauge, also in the middle of its fade-out, or lets it fade.</summary>
    public void SetParam(in SetHpGaugeParam param)
    {
        if (param.disp == 0)
        {
            BeginFadeOut();
            return;
        }
        state = State.Shown;
        dispCounter = param.dispCounter;
        gaugeSize = param.gaugeSize;
        hpMax = Math.Max(param.hpMax, 0);
        hpNow = param.hpNow;
        hpNow2 = hpNow;
        hpRemainMoveTime = 0;
        sliderRect.Owner.Active = true;
    }

    public void UpdateParam(in SetHpGaugeParam param)
    {
        target = param.pos with { X = -param.pos.X };
        if (param.hpNow > hpNow) flashCounter = FlashFrames;
        hpNow = param.hpNow;
        // An enemy has more or fewer of them once a friend comes or goes, and stays as wounded as it was.
        if (param.hpMax <= 0 || param.hpMax == hpMax) return;
        hpMax = param.hpMax;
        hpNow2 = hpNow;
    }

    protected override void OnCreated() => Run.Current.Get<Slot>().Gauge = this;

    protected override void OnStarted()
    {
        group.Alpha = 0;
        sliderRect.Owner.Active = state == State.Shown;
    }

    // Late, because the camera has moved by then.
    protected override void OnLateFrame()
    {
        var seconds = World.Clock.Delta;
        if (state == State.FadingOut) Fade(seconds);
        if (state != State.Shown) return;

        var frames = seconds / flameTime;
        Ease(seconds, frames);
        dispCounter = MathF.Max(dispCounter - frames, 0);
        flashCounter = MathF.Max(flashCounter - frames, 0);
        Draw();
        Place();
    }

    void BeginFadeOut()
    {
        if (state != State.Shown) return;
        state = State.FadingOut;
        alphaBeforeFade = group.Alpha;
        fadeTimeLeft = HpMoveTime;
    }

    void Fade(float seconds)
    {
        fadeTimeLeft = MathF.Max(fadeTimeLeft - seconds, 0);
        var left = fadeTimeLeft / HpMoveTime;
        group.Alpha = MathF.Min(1, 2 * alphaBeforeFade * left);
        Fill(hpNow2 * left);
        if (left > 0) return;
        state = State.Hidden;
        sliderRect.Owner.Active = false;
    }

    /// <summary>Evenly within the usual time, but never by more than one point a frame.</summary>
    void Ease(float seconds, float frames)
    {
        if (hpNow != hpTo)
        {
            hpTo = hpNow;
            hpRemainMoveTime = HpMoveTime;
            hpDelta = hpNow2 - hpNow;
        }
        hpRemainMoveTime = MathF.Max(hpRemainMoveTime - seconds, 0);
        var eased = hpTo + hpRemainMoveTime * hpDelta / HpMoveTime;
        hpNow2 = Math.Clamp(Math.Clamp(eased, hpNow2 - frames, hpNow2 + frames), 0, hpMax);
    }

    void Draw()
    {
        var grown = 1 - dispCounter / dispCounterMax;
        var flash = flashCounter / FlashFrames;
        sliderRect.SizeDelta = sliderRect.SizeDelta with { X = gaugeSize * grown + FrameWidth };
        Fill(hpNow2);
        bar1.Color = new Color(1, flash, flash);
        bar2.Color = new Color(1, 0.5f + flash / 2, flash);
        group.Alpha = grown;
    }

    void Fill(float hp) => bar1.Rect.AnchorMax = new Vector2(hpMax > 0 ? hp / hpMax : 0, 1);

    void Place()
    {
        if (StagePicture.Find(target, movableRect.Transform) is not { } local) return;
        var place = Vector2.Clamp(local, movableRect.Area.Min, movableRect.Area.Max);
        var former = sliderRect.AnchoredPosition;
        if (MathF.Abs(place.X - former.X) <= Jitter) place.X = former.X;
        sliderRect.AnchoredPosition = place;
    }

    sealed class Slot
    {
        internal HPGaugeController? Gauge;
    }
}
