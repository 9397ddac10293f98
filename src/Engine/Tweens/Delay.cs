namespace Velmor.Engine;

/// <summary>A stretch of time in which nothing moves.</summary>
sealed class Delay(SceneObject owner, float seconds) : Tween(owner)
{
    private protected override double Length => seconds;

    private protected override void Move(double from, double to) { }

    private protected override void Reset() { }
}
