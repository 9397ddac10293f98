using System.Numerics;

namespace Velmor.Engine;

/// <summary>A motion: how a few nodes below an animated object move over time. Clips are shared; their events may be edited at run time.</summary>
public sealed class AnimationClip : Asset
{
    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public bool Loops { get; set; }

    public List<AnimationTrack> Tracks { get; init; } = [];

    public List<AnimationEvent> Events { get; init; } = [];
}

/// <summary>The keys of one node. A list of keys that is empty leaves that part of the placement alone.</summary>
public sealed class AnimationTrack
{
    /// <summary>The node, as a path below the animated object ("root/chest1/neck").</summary>
    public required string Path { get; init; }

    public Key<Vector3>[] Positions { get; init; } = [];

    public Key<Quaternion>[] Rotations { get; init; } = [];

    public Key<Vector3>[] Scales { get; init; } = [];
}

/// <summary>A value at a time in seconds.</summary>
public readonly record struct Key<T>(float Time, T Value);

/// <summary>Calls a function by name on the components of the animated object when the clip passes a time.</summary>
public sealed class AnimationEvent
{
    public float Time { get; set; }

    public string Function { get; set; } = "";

    public string Text { get; set; } = "";

    public int Number { get; set; }
}
