using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>
/// Runs a progress from 0 to 1 or back, evenly and also in a pause, and hands it to its tracks. Until its first command it
/// shows progress 0 in every frame.
/// </summary>
public sealed class AnimatorLite : Component
{
    [Setting] public List<AnimationLite> animationList = [];

    /// <summary>Seconds that a <see cref="Reverse"/> from rest waits.</summary>
    [Setting] public float startDelay;

    /// <summary>Seconds that a <see cref="Play"/> from rest waits.</summary>
    [Setting] public float reverseDelay;

    [Setting] public float duration = 0.5f;

    Motion motion;
    float timeSince;

    enum Motion
    {
        Unused,
        Forward,
        Backward,
        Stopped,
    }

    /// <summary>Below 0 or above 1 during a delay.</summary>
    public float normalizedProgress { get; private set; }

    bool IsAtAnEnd => timeSince <= 0 || timeSince >= duration;

    /// <summary>Runs forward: from the beginning, or from where a run under way is.</summary>
    public void Play()
    {
        motion = Motion.Forward;
        if (IsAtAnEnd) timeSince = -reverseDelay;
    }

    /// <summary>Runs backward: from the end, or from where a run under way is.</summary>
    public void Reverse()
    {
        motion = Motion.Backward;
        if (IsAtAnEnd) timeSince = duration + startDelay;
    }

    public void GotoAndStopAt(float progress)
    {
        motion = Motion.Stopped;
        normalizedProgress = progress;
        Show(progress);
    }

    /// <summary>Shows a progress for now; from the next frame on it follows the clock, as after <see cref="Play"/>.</summary>
    public void GotoAndPlayAt(float progress)
    {
        GotoAndStopAt(progress);
        Play();
    }

    /// <summary>Shows the present progress again.</summary>
    public void SetOriginalSettings() => Show(Math.Clamp(normalizedProgress, 0, 1));

    /// <summary>Stops where it is.</summary>
    public void EndFade() => motion = Motion.Stopped;

    protected override void OnFrame()
    {
        if (motion == Motion.Stopped) return;
        UpdateProgress();
        UpdateAnimation();
    }

    void UpdateProgress()
    {
        if (motion == Motion.Unused) return;
        timeSince += motion == Motion.Forward ? Clock.Step : -Clock.Step;
        normalizedProgress = duration > 0 ? timeSince / duration : MathF.Sign(timeSince);
    }

    void UpdateAnimation()
    {
        SetOriginalSettings();
        var hasArrived = motion == Motion.Forward && normalizedProgress >= 1 || motion == Motion.Backward && normalizedProgress <= 0;
        if (!hasArrived) return;
        normalizedProgress = Math.Clamp(normalizedProgress, 0, 1);
        motion = Motion.Stopped;
    }

    void Show(float progress)
    {
        foreach (var track in animationList) track.SetProgress(progress);
    }
}
