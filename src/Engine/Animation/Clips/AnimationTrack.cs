using System.Numerics;

namespace Velmor.Engine;

/// <summary>The keys of one node. A list of keys that is empty leaves that part of the placement alone.</summary>
public sealed class AnimationTrack
{
    /// <summary>The node, as a path below the animated object ("root/chest1/neck"); empty for the object itself.</summary>
    public required string Path { get; init; }

    public Key<Vector3>[] Positions { get; init; } = [];

    public Key<Quaternion>[] Rotations { get; init; } = [];

    public Key<Vector3>[] Scales { get; init; } = [];
}

/// <summary>The keys of one setting of a component: an alpha, a colour, a size, a switch.</summary>
public sealed class SettingTrack
{
    /// <summary>The node, as a path below the animated object; empty for the object itself.</summary>
    public required string Path { get; init; }

    /// <summary>The component's class name; empty for the object's own switch "Active".</summary>
    public string Component { get; init; } = "";

    /// <summary>A property that is a number, a switch (on above 0.5), a vector or a colour.</summary>
    public required string Setting { get; init; }

    /// <summary>Numbers and switches stand in X.</summary>
    public Key<Vector4>[] Keys { get; init; } = [];
}
