namespace Velmor.Engine;

/// <summary>A transition with its names resolved.</summary>
sealed record GraphWay(GraphState To, (int Parameter, AnimatorTest Is, float Value)[] Tests, float? ExitTime, float Duration,
    AnimatorGraph Graph)
{
    // Sums of frames fall a hair short of the whole clip.
    const float Tolerance = 1e-4f;

    /// <summary>
    /// True when the way can be taken with these parameters from this part of the present clip. Its triggers are then used up.
    /// </summary>
    internal bool Open(float[] values, float normalizedTime)
    {
        if (ExitTime is null && Tests.Length == 0 || normalizedTime < ExitTime - Tolerance) return false;
        foreach (var (parameter, test, value) in Tests)
            if (!Holds(values[parameter], test, value)) return false;
        foreach (var (parameter, _, _) in Tests)
            if (Graph.Parameters[parameter].Kind == AnimatorParameterKind.Trigger) values[parameter] = 0f;
        return true;
    }

    static bool Holds(float actual, AnimatorTest test, float value) => test switch
    {
        AnimatorTest.On => actual > 0f,
        AnimatorTest.Off => actual <= 0f,
        AnimatorTest.Above => actual > value,
        AnimatorTest.Below => actual < value,
        AnimatorTest.Equal => actual == value,
        _ => actual != value,
    };
}
