namespace Velmor.Engine;

/// <summary>One thing that an animated object can be doing.</summary>
public sealed class AnimatorState
{
    [Setting]
    public string Name { get; set; } = "";

    [Setting]
    public AnimationClip? Clip { get; set; }

    /// <summary>Clip seconds in a second; below 0 the clip runs backwards.</summary>
    [Setting]
    public float Speed { get; set; } = 1f;

    /// <summary>The parameter that multiplies the speed; empty for none.</summary>
    [Setting]
    public string SpeedParameter { get; set; } = "";

    [Setting]
    public List<AnimatorTransition> Transitions { get; private set; } = [];

    /// <summary>Is told when an animator leaves the state.</summary>
    [Setting]
    public StateBehaviour? Behaviour { get; set; }

    /// <summary>The name by which the clip is replaced: its own, or the state's when there is no clip.</summary>
    public string ClipName => Clip?.Name ?? Name;
}
