namespace Velmor.Engine;

/// <summary>A way to another state. It is taken once all its conditions hold and its exit time, if any, has come.</summary>
public sealed class AnimatorTransition
{
    /// <summary>The name of the state that it leads to.</summary>
    [Setting]
    public string To { get; set; } = "";

    [Setting]
    public List<AnimatorCondition> Conditions { get; private set; } = [];

    /// <summary>How much of the clip has to have run, 1 for all of it.</summary>
    [Setting]
    public float? ExitTime { get; set; }

    /// <summary>Seconds in which one state fades into the other.</summary>
    [Setting]
    public float Duration { get; set; }
}

/// <summary>A comparison of a parameter with a value. Switches are 1 when they are on.</summary>
public sealed class AnimatorCondition
{
    [Setting]
    public string Parameter { get; set; } = "";

    [Setting]
    public AnimatorTest Is { get; set; } = AnimatorTest.On;

    [Setting]
    public float Value { get; set; }
}

public enum AnimatorTest
{
    On,
    Off,
    Above,
    Below,
    Equal,
    NotEqual,
}
