/*
 * Places a balloon at the frame of the member who is picking, flashes that member's badge and runs
 * down a gauge. ChangeParent moves the balloon and passes the flash on, and StartCountDownPer
 * drives the gauge until its tween ends or Hide stops it. The alpha of the canvas group also
 * serves as the sign of whether the balloon is open.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sync;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>The balloon beside the member whose turn it is, with the time that is left.</summary>
public sealed class BonusMenuTalkWindow : Component
{
    const int DEFAULT_COMMENT_INDEX = 0;

    [Setting] Label commentText = null!;
    [Setting] Image gaugeImage = null!;

    /// <summary>The places of the frames, the first rank's first.</summary>
    [Setting] Transform[] parentTrans = [];

    BonusMenuPlayerFrame? nowFrame;
    Tween? CountDownSequence;

    CanvasGroup canvasGroup => Owner.GetOrAdd<CanvasGroup>();

    public void SetComment(int commentIndex) => commentText.SetGameText(ResultText.ArtifactSelectMessage_1 + commentIndex);

    public void Show() => canvasGroup.Alpha = 1;

    public void Hide()
    {
        CountDownSequence?.Kill();
        canvasGroup.Alpha = 0;
        nowFrame?.StopFlash();
    }

    /// <param name="id">A rank.</param>
    public void ChangeParent(int id)
    {
        Owner.SetParent(parentTrans[id].Owner, keepWorldPlacement: false);
        Transform.LocalPosition = Vector3.Zero;
        // Comes after the move, since the frame is looked up below the new parent.
        RankFlash();
    }

    public void RankFlash()
    {
        // The former badge is stopped while it is still known; otherwise it would go on flashing.
        nowFrame?.StopFlash();
        nowFrame = Owner.Parent?.GetInChildren<BonusMenuPlayerFrame>();
        nowFrame?.StartFlash();
    }

    /// <summary>The gauge follows the room's timer and never rises; the callback follows this client's own clock.</summary>
    public void StartCountDownPer(float time, Action? endCallback)
    {
        ResetCountDown();
        CountDownSequence?.Kill();
        var shown = 1f;
        CountDownSequence = Owner.Tween(1f, 0f, time, Step).Then(End);

        void Step(float leastElapsed)
        {
            // With 10 seconds and the room's timer at 4, 0.6 is left. If the timer then reads 3,
            // the 0.7 is ignored, and at 12 the -0.2 is drawn as 0.
            var left = (time - MathF.Max(leastElapsed, MultiScoreController.Instance?.GetTime() ?? 0)) / time;
            if (left >= shown) return;
            shown = left;
            SetGaugePer(MathF.Max(left, 0));
        }

        void End()
        {
            // A balloon that has been hidden no longer reports the end of the time.
            if (canvasGroup.Alpha > 0) endCallback?.Invoke();
        }
    }

    public void ResetCountDown()
    {
        CountDownSequence?.Pause();
        SetGaugePer(1);
    }

    public void SetGaugePer(float per) => gaugeImage.FillAmount = per;

    protected override void OnCreated()
    {
        canvasGroup.Alpha = 0;
        SetComment(DEFAULT_COMMENT_INDEX);
    }
}
