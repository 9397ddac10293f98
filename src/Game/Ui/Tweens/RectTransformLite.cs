/*
 * Shows a rectangle's position, rotation and scale for a given progress. SetProgress stores the
 * progress and redraws all three, and each setter redraws just its own part at the stored
 * progress, so values can be changed in the middle of a run. Progress isn't clamped: values
 * outside 0 to 1 overshoot.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>
/// A track that moves, turns and scales a rectangle. The end position and rotation are offsets from the original ones. The
/// scale runs the other way: progress 0 shows the end scale.
/// </summary>
public sealed class RectTransformLite : AnimationLite
{
    [Setting] UiRect objectTransform = null!;
    [Setting] Vector2 endPosition;
    [Setting] Vector3 endRotation;
    [Setting] Vector3 endScale = Vector3.One;
    [Setting] Vector2 originalPosition;
    [Setting] Vector3 originalRotation;
    [Setting] Vector3 originalScale = Vector3.One;

    /// <summary>
    /// Stays 0 until the first SetProgress, so a setter called before that shows the original
    /// position or rotation, but the end scale.
    /// </summary>
    float progress;

    public override void SetProgress(float normalizedProgress)
    {
        progress = normalizedProgress;
        ShowPosition();
        ShowRotation();
        CalcCurrentScale();
    }

    public Vector2 GetStartPosition() => originalPosition;

    public Vector3 GetStartRotation() => originalRotation;

    public Vector3 GetStartScale() => originalScale;

    public Vector2 GetEndPosition() => endPosition;

    public Vector3 GetEndRotation() => endRotation;

    public Vector3 GetEndScale() => endScale;

    public void SetStartPosition(Vector2 position)
    {
        originalPosition = position;
        ShowPosition();
    }

    public void SetStartRotation(Vector3 degrees)
    {
        originalRotation = degrees;
        ShowRotation();
    }

    public void SetStartScale(Vector3 scale)
    {
        originalScale = scale;
        CalcCurrentScale();
    }

    public void SetEndPosition(Vector2 offset)
    {
        endPosition = offset;
        ShowPosition();
    }

    public void SetEndRotation(Vector3 degrees)
    {
        endRotation = degrees;
        ShowRotation();
    }

    public void SetEndScale(Vector3 scale)
    {
        endScale = scale;
        CalcCurrentScale();
    }

    /// <summary>Makes the end values the original ones, without showing anything.</summary>
    public void SetOriginalSettings()
    {
        // The offsets stay as they are. With original 10 and end 40, progress 1 shows 50; after
        // this call the original is 40 and progress 1 shows 80.
        originalPosition = endPosition;
        originalRotation = endRotation;
        originalScale = endScale;
    }

    /// <summary>
    /// With end scale 2 and original scale 1, progress 0.25 shows 1.75 and progress 1 shows 1.
    /// </summary>
    public void CalcCurrentScale() => objectTransform.Transform.LocalScale = Vector3.Lerp(endScale, originalScale, progress);

    void ShowPosition() => objectTransform.AnchoredPosition = originalPosition + endPosition * progress;

    void ShowRotation() => objectTransform.Transform.EulerAngles = originalRotation + endRotation * progress;
}
