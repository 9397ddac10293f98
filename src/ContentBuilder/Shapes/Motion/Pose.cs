using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>How a skeleton is bent at one moment. Everything adds to the pose at rest.</summary>
public sealed class Pose
{
    readonly Skeleton skeleton;
    readonly Quaternion[] turns;
    readonly Vector3[] moves;
    readonly Vector3[] scales;

    public Pose(Skeleton skeleton)
    {
        this.skeleton = skeleton;
        turns = [.. skeleton.Bones.Select(_ => Quaternion.Identity)];
        moves = [.. skeleton.Bones.Select(_ => Vector3.Zero)];
        scales = [.. skeleton.Bones.Select(_ => Vector3.One)];
    }

    /// <summary>Turns a bone in degrees, as seen from its parent: x nods forward, y looks to the right, z tilts to the left.</summary>
    public void Turn(string bone, float x, float y = 0, float z = 0) => Turn(bone, Shapes.Turn.By(x, y, z));

    public void Turn(string bone, Quaternion by)
    {
        if (skeleton.Has(bone)) turns[skeleton[bone].Index] = by * turns[skeleton[bone].Index];
    }

    public void Move(string bone, float x, float y, float z)
    {
        if (skeleton.Has(bone)) moves[skeleton[bone].Index] += new Vector3(x, y, z);
    }

    /// <summary>Makes a bone and all below it larger or smaller.</summary>
    public void Stretch(string bone, float x, float y, float z)
    {
        if (skeleton.Has(bone)) scales[skeleton[bone].Index] *= new Vector3(x, y, z);
    }

    /// <summary>Bends two bones so that the joint after them reaches a point of the figure's space.</summary>
    /// <param name="toward">The side to which the middle joint bends.</param>
    public void Reach(string upper, string lower, string end, Vector3 target, Vector3 toward)
    {
        var (a, b, c) = (skeleton[upper], skeleton[lower], skeleton[end]);
        var (first, second) = (Vector3.Distance(a.At, b.At), Vector3.Distance(b.At, c.At));
        var from = PlaceOf(a).At;
        var way = target - from;
        var length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.01f, (first + second) * 0.9995f);
        way = Vector3.Normalize(way);
        var side = Vector3.Normalize(toward - way * Vector3.Dot(toward, way));
        var along = (first * first + length * length - second * second) / (2 * length);
        var middle = from + way * along + side * MathF.Sqrt(MathF.Max(0, first * first - along * along));
        Aim(a, b.At - a.At, middle - from, toward);
        Aim(b, c.At - b.At, from + way * length - middle, toward);
    }

    /// <summary>Turns a bone so that it stands in the figure's space as it does at rest, and then turns it.</summary>
    public void Level(string bone, float x, float y = 0, float z = 0)
    {
        var b = skeleton[bone];
        SetTurn(b, Shapes.Turn.By(x, y, z) * b.Rest);
    }

    public Vector3 LocalAt(Bone bone) => bone.LocalAt + moves[bone.Index];

    public Quaternion LocalTurn(Bone bone) => Quaternion.Normalize(turns[bone.Index] * bone.LocalRest);

    public Vector3 LocalScale(Bone bone) => scales[bone.Index];

    /// <summary>Where a bone is in the figure's space.</summary>
    public (Vector3 At, Quaternion Turn) PlaceOf(Bone bone)
    {
        if (bone.Parent is null) return (LocalAt(bone), LocalTurn(bone));
        var (at, turn) = PlaceOf(bone.Parent);
        return (at + Vector3.Transform(LocalAt(bone) * scales[bone.Parent.Index], turn), turn * LocalTurn(bone));
    }

    /// <summary>Points a bone somewhere without twisting it out of the plane in which its joint bends.</summary>
    void Aim(Bone bone, Vector3 rest, Vector3 way, Vector3 toward) =>
        SetTurn(bone, Facing(way, toward) * Quaternion.Inverse(Facing(rest, toward)) * bone.Rest);

    void SetTurn(Bone bone, Quaternion inFigure)
    {
        var parent = bone.Parent is null ? Quaternion.Identity : PlaceOf(bone.Parent).Turn;
        turns[bone.Index] = Quaternion.Normalize(Quaternion.Inverse(parent) * inFigure * Quaternion.Inverse(bone.LocalRest));
    }

    static Quaternion Facing(Vector3 way, Vector3 toward)
    {
        var y = -Vector3.Normalize(way);
        var x = Vector3.Normalize(Vector3.Cross(y, toward));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
