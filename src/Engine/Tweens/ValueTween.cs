namespace Velmor.Engine;

/// <summary>Takes a value from where it is at the start to another one.</summary>
sealed class ValueTween<T>(SceneObject owner, Func<T> read, Action<T> write, T to, float seconds, Func<T, T, float, T> mix) : Tween(owner)
{
    T start = default!;
    bool hasStarted;

    private protected override double Length => seconds;

    private protected override void Move(double from, double at)
    {
        if (!hasStarted) (start, hasStarted) = (read(), true);
        write(at >= seconds ? to : mix(start, to, Shape.At((float)(at / seconds))));
    }

    private protected override void Reset()
    {
        if (hasStarted) write(start);
    }
}
