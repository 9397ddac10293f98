/*
 * Animates one row of the result. Reset hides all its parts, ScoreShowPlay starts from there and
 * brings them in one after another, and ScoreHideAnime takes them out and then hands over to
 * LeftHide of the frame. Wipe records each step of the unrolling in nowAlphaVal, so that hiding
 * can begin at any moment of the entry.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud.BonusUI;

/// <summary>Brings one row in and out: a drop falls, the frame appears where it lands, and the row unrolls from there.</summary>
public sealed class BonusMenuPlayerScoreAnime : Component
{
    const float FallSeconds = 1;
    const float ShowSeconds = 0.3f;
    const float HideSeconds = 0.5f;
    const float TextSoundDelay = 2;

    readonly RunningTweens tweens = new();

    /// <summary>The drop, on an object with an image.</summary>
    [Setting] ClipPlayer pointAnim = null!;

    /// <summary>On the object of the row's frame.</summary>
    [Setting] CanvasGroup freamGroup = null!;

    [Setting] GradientAlphaLite gradientAlpha = null!;
    [Setting] CanvasGroup scoreGroup = null!;
    [Setting] CanvasGroup textGroup = null!;

    TweenSequence? showSequence;

    /// <summary>How far the row is unrolled.</summary>
    float nowAlphaVal;

    BonusMenuPlayerFrame bonusMenuPlayerFrame => freamGroup.Get<BonusMenuPlayerFrame>()!;

    Image PointImage => pointAnim.Get<Image>()!;

    public void Reset()
    {
        // Tweens are stopped before the values are set, since a running one would write over them.
        tweens.KillAll();
        pointAnim.Stop();
        pointAnim.Owner.Active = false;
        // Hiding during the entry may have faded the drop out, so its alpha must be restored for
        // the next fall.
        PointImage.Color = PointImage.Color.WithAlpha(1);
        Wipe(0);
        textGroup.Alpha = 0;
        scoreGroup.Alpha = 0;
        freamGroup.Alpha = 0;
    }

    public void ScoreShowPlay(Action? callback)
    {
        Reset();
        pointAnim.Owner.Active = true;
        pointAnim.Play();
        AudioManager.Instance?.PlaySE(SE.BOLL_FALL);
        // The frame fades in from 1 to 1.3 seconds, the row unrolls until 1.6, and score and text
        // appear together until 1.9. The two sounds below run on timers of their own, so a changed
        // duration here doesn't move the one after TextSoundDelay.
        showSequence = Owner.Sequence()
            .Wait(FallSeconds)
            .Append(freamGroup.FadeTo(1, ShowSeconds))
            .Append(WipeTo(0, 1, ShowSeconds))
            .Append(scoreGroup.FadeTo(1, ShowSeconds))
            .Join(textGroup.FadeTo(1, ShowSeconds));
        tweens.Add(showSequence, callback);
        tweens.Later(Owner, FallSeconds, () => AudioManager.Instance?.PlaySE(SE.DRAW_CHARA));
        tweens.Later(Owner, TextSoundDelay, () => AudioManager.Instance?.PlaySE(SE.DRAW_BONUS));
    }

    public void ScoreHideAnime(Action? callback)
    {
        // If the entry is still running it is killed, so that it doesn't pull the same alphas up
        // while they are faded down. The frame is brought to full alpha all the same, because it
        // still has to leave by LeftHide.
        if (showSequence is { IsPlaying: true })
        {
            showSequence.Kill();
            tweens.Add(PointImage.FadeTo(0, ShowSeconds));
            tweens.Add(freamGroup.FadeTo(1, ShowSeconds));
        }
        var hide = Owner.Sequence()
            .Append(scoreGroup.FadeTo(0, HideSeconds))
            .Join(textGroup.FadeTo(0, HideSeconds))
            .Append(WipeTo(nowAlphaVal, 0, HideSeconds));
        tweens.Add(hide, () => bonusMenuPlayerFrame.LeftHide(callback));
    }

    protected override void OnCreated() => Reset();

    protected override void OnStarted() => Wipe(0);

    Tween WipeTo(float from, float to, float seconds) => Owner.Tween(from, to, seconds, Wipe).With(Ease.InOutSine);

    void Wipe(float progress)
    {
        nowAlphaVal = progress;
        gradientAlpha.SetProgress(progress);
    }
}
