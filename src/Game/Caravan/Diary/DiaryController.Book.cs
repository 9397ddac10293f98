/*
 * Plays the movements of the diary's book and tells the caller when to go on. CallDiaryAnimation
 * gets sound, trigger and duration from MotionOf, starts the first two and delays the callback by
 * the third; Turn is the controller's short way to it. The delay is a constant and isn't read from
 * the animator, so a longer animation doesn't hold the callback back.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// The book below the screen.
partial class DiaryController
{
    public const string animeStateNameOpen = "Open";
    public const string animeStateNameClose = "Close";
    public const string animeStateNameLastL = "LastL";
    public const string animeStateNameLastR = "LastR";
    public const string animeStateNameTurnL = "TurnL";
    public const string animeStateNameTurnRL = "TurnR";

    const float TurnSeconds = 1;
    /// <summary>
    /// Opening and closing call back almost at once; what follows doesn't wait for the cover.
    /// </summary>
    const float CoverSeconds = 0.001f;

    Animator? diaryAnimator;

    /// <summary>A leaf goes to the left when the reader goes on; "last" turns many at once.</summary>
    public enum DiaryAnimationState
    {
        DIARY_OPEN = 1,
        DIARY_OPEN_IDLE,
        DIARY_TURN_L,
        DIARY_TURN_R,
        DIARY_LAST_L,
        DIARY_LAST_R,
        DIARY_CLOSE,
        DIARY_CLOSE_IDLE,
    }

    public void SetDiaryAnimator(Animator? animator) => diaryAnimator = animator;

    public void ResetDiaryAnimation() => World.Log.Info("ResetDiaryAnimation");

    /// <summary>Moves the book, and calls back when that is over.</summary>
    /// <param name="id">A <see cref="DiaryAnimationState"/>.</param>
    public void CallDiaryAnimation(int id, Action? callback)
    {
        // The idle states and unknown numbers have no motion. Their callback runs at once, inside
        // this call, so that a caller waiting for it isn't stuck.
        if (MotionOf((DiaryAnimationState)id) is not var (sound, trigger, seconds))
        {
            callback?.Invoke();
            return;
        }
        AudioManager.Instance?.PlaySE(sound);
        // Without an animator the sound and the delayed callback still come, and the diary stays
        // usable.
        diaryAnimator.OrNull()?.SetTrigger(trigger);
        if (callback is not null) Owner.CallLater(seconds, callback);
    }

    static (SE Sound, string Trigger, float Seconds)? MotionOf(DiaryAnimationState state) => state switch
    {
        DiaryAnimationState.DIARY_OPEN => (SE.DIARY_OPEN, animeStateNameOpen, CoverSeconds),
        DiaryAnimationState.DIARY_TURN_L => (SE.DIARY_TURN, animeStateNameTurnL, TurnSeconds),
        DiaryAnimationState.DIARY_TURN_R => (SE.DIARY_TURN, animeStateNameTurnRL, TurnSeconds),
        DiaryAnimationState.DIARY_LAST_L => (SE.DIARY_TURN, animeStateNameLastL, TurnSeconds),
        DiaryAnimationState.DIARY_LAST_R => (SE.DIARY_TURN, animeStateNameLastR, TurnSeconds),
        DiaryAnimationState.DIARY_CLOSE => (SE.DIARY_CLOSE, animeStateNameClose, CoverSeconds),
        _ => null,
    };

    void Turn(DiaryAnimationState motion, Action then) => CallDiaryAnimation((int)motion, then);
}
