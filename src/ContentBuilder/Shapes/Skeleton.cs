using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>A joint of a figure at rest, in the figure's space.</summary>
/// <param name="Tip">Where the bone ends: the flesh between joint and tip follows it.</param>
/// <param name="Rest">How the bone's own axes are turned: what is held in a hand takes them over.</param>
public sealed record Bone(int Index, string Name, Bone? Parent, Vector3 At, Vector3 Tip, Quaternion Rest)
{
    /// <summary>How it swings behind the motion; null for a firm bone.</summary>
    public Swing? Swing { get; init; }

    /// <summary>The names from the top bone down to this one ("root/chest1/neck").</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Where the joint stands in its parent's axes.</summary>
    public Vector3 LocalAt => Parent is null ? At : Vector3.Transform(At - Parent.At, Quaternion.Inverse(Parent.Rest));

    public Quaternion LocalRest => Parent is null ? Rest : Quaternion.Inverse(Parent.Rest) * Rest;
}

/// <summary>The bones of a figure; parents come before their children.</summary>
public sealed class Skeleton
{
    readonly List<Bone> bones = [];

    public IReadOnlyList<Bone> Bones => bones;

    public Bone this[string name] => bones.Find(b => b.Name == name) ?? throw new ArgumentException($"There is no bone \"{name}\"");

    public bool Has(string name) => bones.Exists(b => b.Name == name);

    /// <summary>Adds a bone; without a tip it moves only what is near its joint.</summary>
    public Bone Add(string name, string? parent, Vector3 at, Vector3? tip = null, Quaternion? rest = null, Swing? swing = null)
    {
        if (Has(name)) throw new ArgumentException($"There are two bones \"{name}\"");
        var bone = new Bone(bones.Count, name, parent is null ? null : this[parent], at, tip ?? at, rest ?? Quaternion.Identity)
        {
            Swing = swing,
        };
        bones.Add(bone);
        return bone;
    }
}
