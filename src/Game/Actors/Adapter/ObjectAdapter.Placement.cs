using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Actors;

// What the core asks about the place of the object and its bones. All coordinates here are ours: the bridge converts them.
partial class ObjectAdapter
{
    IndepentChildScale? m050ChildScale;

    public void GetTransform(ref GetTransformParam param)
    {
        param.position = Transform.Position;
        param.rotation = Vector3.DegreesToRadians(Transform.EulerAngles);
        param.scale = Transform.WorldScale;
    }

    /// <summary>An item that is being carried stays where it is, and tells where that is.</summary>
    public void SetPosition(ref Vector3 position)
    {
        if (item is { IsAttached: true }) position = Transform.Position;
        else synchronizer.WarpPosition(position);
    }

    public void SetRotation(Quaternion rotation) => synchronizer.WarpRotation(rotation);

    public void Detach(ObjectAdapter? parent, ref DetachParam param) => item?.Detach(parent, ref param);

    public int GetBoneIndex(string boneName) => actor?.GetBoneId(boneName) ?? -1;

    public int GetBoneIndexBySuffix(string suffix) => actor?.GetBoneIdBySuffix(suffix) ?? -1;

    /// <summary>False, with the record unchanged, when there is no such bone.</summary>
    public bool GetBonePosition(ref GetBonePositionParam param)
    {
        if (actor?.GetBone(param.boneIndex) is not { } bone) return false;
        param.position = bone.Position;
        return true;
    }

    /// <summary>The object's own position stands in for a bone that is missing.</summary>
    public Vector3 GetBonePosition(int boneId) => (actor?.GetBone(boneId) ?? Transform).Position;

    public bool GetBoneCoord(ref GetBoneCoordParam param)
    {
        var bone = actor?.GetBone(param.boneIndex);
        param.position = bone?.TransformPoint(param.useOffset != 0 ? param.offset : Vector3.Zero) ?? Vector3.Zero;
        return bone is not null;
    }

    /// <summary>Sets one of a bone's angles. The other two are taken from its rotation in the world.</summary>
    public void SetBoneLocalRotation(in SetBoneLocalRotationParam param)
    {
        m050ChildScale = m050ChildScale.OrNull() ?? Owner.GetInChildren<IndepentChildScale>();
        if (actor?.GetBone(param.boneIndex) is not { } bone) return;
        var angle = float.RadiansToDegrees(param.rot);
        var angles = bone.EulerAngles;
        bone.LocalRotation = param.axis switch
        {
            'X' or 'x' => Rotations.FromEuler(angles with { X = angle }),
            'Y' or 'y' => Rotations.FromEuler(angles with { Y = angle }),
            'Z' or 'z' => Rotations.FromEuler(angles with { Z = angle }),
            _ => bone.LocalRotation,
        };
        m050ChildScale?.UpdateChildRotation(bone, angle, param.axis);
    }
}
