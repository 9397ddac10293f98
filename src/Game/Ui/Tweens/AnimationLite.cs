using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A track of an <see cref="AnimatorLite"/>: something that shows a progress from 0 to 1.</summary>
public abstract class AnimationLite : Component
{
    public abstract void SetProgress(float normalizedProgress);
}
