using Velmor.Game.Actors;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>How a loose bone follows the motion.</summary>
/// <param name="Stiffness">How quickly it catches up, 0 to 1.</param>
/// <param name="Bounce">How long it swings on, 0 to 1.</param>
/// <param name="Wind">How much the wind takes hold of it.</param>
/// <param name="Reach">The degrees by which it may leave its place, to each side.</param>
public sealed record Swing(float Stiffness, float Bounce, float Wind, float Reach)
{
    public static readonly Swing Hair = new(0.3f, 0.7f, 1.6f, 24);
    public static readonly Swing Cloth = new(0.22f, 0.7f, 2.4f, 40);
    public static readonly Swing Ear = new(0.55f, 0.68f, 1.2f, 20);
    public static readonly Swing Tail = new(0.5f, 0.72f, 0.8f, 16);

    /// <summary>Null for a skeleton without loose bones.</summary>
    internal static DynamicsAsset? AssetOf(Skeleton skeleton, string model)
    {
        var loose = skeleton.Bones.Where(bone => bone.Swing is not null).ToList();
        return loose.Count == 0 ? null : new()
        {
            Name = $"{model}_dynamics",
            dynamicsData = [.. loose.Select(bone => bone.Swing!.ToData())],
            boneReferences = [.. loose.Select(Reference)],
        };

        static DynamicsAsset.BoneReference Reference(Bone bone, int index) =>
            new() { boneName = bone.Name, dataIndex = index, boneLength = (bone.Tip - bone.At).Length() };
    }

    DynamicsAsset.Data ToData() => new() { strength = Stiffness, damp = Bounce, wind = Wind, range = [Limits(), Limits()] };

    DynamicsAsset.Range Limits() => new() { isUsing = true, minValue = -Reach, maxValue = Reach };
}
