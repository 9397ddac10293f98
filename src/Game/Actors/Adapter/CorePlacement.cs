using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Where an object of the core stands in our world, which is the mirror image of the core's.</summary>
readonly record struct CorePlacement(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    const float minScale = 1e-4f;

    /// <summary>The first three rows of the core's matrix are the axes, each followed by one coordinate of the position.</summary>
    public static CorePlacement Of(in SharedParam record)
    {
        ref readonly var m = ref record.m_mtx;
        var position = new Vector3(-m.M14, m.M24, m.M34);
        var right = new Vector3(m.M11, -m.M12, -m.M13);
        var up = new Vector3(-m.M21, m.M22, m.M23);
        var forward = new Vector3(-m.M31, m.M32, m.M33);
        var volume = Vector3.Dot(right, Vector3.Cross(up, forward));
        if (m.M44 != 1 || volume == 0 || !float.IsFinite(volume))
            return new(position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, record.m_rot.Y), record.m_scale);

        var scale = new Vector3(right.Length(), up.Length(), forward.Length());
        return new(position, Rotations.Look(forward / scale.Z, up / scale.Y), scale);
    }

    public void ApplyTo(Transform target, float masterScale, bool scaleOnly)
    {
        if (!scaleOnly) Place(target);
        target.LocalScale = Vector3.LessThanAny(Scale, new Vector3(minScale)) ? new Vector3(minScale) : Scale * masterScale;
    }

    void Place(Transform target)
    {
        if (target.Owner.Parent is not { } parent || parent.Transform == ObjectHolder.Transform)
        {
            target.SetLocal(Position, Rotation);
            return;
        }
        target.Position = Position;
        target.Rotation = Rotation;
    }
}
