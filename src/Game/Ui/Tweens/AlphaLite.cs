/*
 * Sets the group's alpha in proportion to the progress: from 0.2 to 1, a progress of 0.5 gives
 * 0.6.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A track that fades a group.</summary>
public sealed class AlphaLite : AnimationLite
{
    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] float startAlpha;
    [Setting] float endAlpha = 1;

    public override void SetProgress(float normalizedProgress) => canvasGroup.Alpha = float.Lerp(startAlpha, endAlpha, normalizedProgress);
}
