/*
 * Works out the effect's placement and sends it with the target and the bind points. OnLateUpdate
 * calls SendTransforms while the effect plays. The world matrix goes out only when forced or when
 * the object has moved, but the target and the points go out each time. PlayNow forces one update,
 * so a new playback gets its placement even if the object stands still or IgnoreTransform is set.
 */
using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// Where the effect is, what it aims at, and where its named points are.
partial class MorxInstanceBase
{
    [Setting] public eTransformType TransformType;

    /// <summary>The effect stays where it was when it began.</summary>
    [Setting] public bool IgnoreTransform;

    /// <summary>The three below act in the effect's own space, before its object's placement.</summary>
    [Setting] public bool IsAdditionalTransform;
    [Setting] public Vector3 AdditionalScale = Vector3.One;
    [Setting] public Vector3 AdditionalRotate;
    [Setting] public Vector3 AdditionalToraslate;

    [Setting] public Transform? TargetTransform;

    /// <summary>In the target's own space.</summary>
    [Setting] public Vector3 TargetTransformOffset;

    /// <summary>
    /// The last matrix sent, used again when TransformType is none of the known values.
    /// </summary>
    Matrix4x4 m_WorldMatrix;
    bool m_IsForceTransformUpdate;

    /// <summary>
    /// The order matters: SendWorldMatrix takes the values before IgnoreScale as those that keep
    /// the object's scale.
    /// </summary>
    public enum eTransformType
    {
        Complete,
        IgnoreRotate,
        IgnoreRotateXZ,
        IgnoreScale,
        IgnoreRotateAndScale,
        IgnoreRotateXZAndScale,
    }

    /// <summary>
    /// The turn about the vertical axis alone, for the modes that drop X and Z.
    /// </summary>
    Quaternion Heading => Rotations.FromEuler(new Vector3(0, Transform.EulerAngles.Y, 0));

    public void RequireForceTransformUpdate() => m_IsForceTransformUpdate = true;

    /// <summary>
    /// Scales first, then rotates. The translation is written in afterwards, so neither acts on it:
    /// with scale 2 and position (5, 0, 0), the point (1, 0, 0) lands on (7, 0, 0).
    /// </summary>
    static Matrix4x4 Compose(Vector3 position, Quaternion rotation, Vector3 scale) =>
        (Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation)) with { Translation = position };

    void SendTransforms()
    {
        if (m_IsForceTransformUpdate)
        {
            m_IsForceTransformUpdate = false;
            SendWorldMatrix();
        }
        else if (!IgnoreTransform && Transform.HasChanged)
        {
            Transform.HasChanged = false;
            SendWorldMatrix();
        }
        if (TargetTransform is { Owner.IsDestroyed: false } target)
            Plugin.SetTargetTransform(
                m_InstanceHandle, target.LocalToWorld with { Translation = target.TransformPoint(TargetTransformOffset) });
        SendPoints(BinderAttachPoint.Sender, SenderAttachPoints);
        SendPoints(BinderAttachPoint.Receiver, ReceiverAttachPoints);
    }

    void SendWorldMatrix()
    {
        var position = Transform.Position;
        var scale = TransformType is >= eTransformType.Complete and < eTransformType.IgnoreScale ? Transform.WorldScale : Vector3.One;
        Matrix4x4? placement = TransformType switch
        {
            eTransformType.Complete => Transform.LocalToWorld,
            eTransformType.IgnoreRotate or eTransformType.IgnoreRotateAndScale => Compose(position, Quaternion.Identity, scale),
            eTransformType.IgnoreRotateXZ or eTransformType.IgnoreRotateXZAndScale => Compose(position, Heading, scale),
            eTransformType.IgnoreScale => Compose(position, Transform.Rotation, scale),
            _ => null,
        };
        // The left matrix acts first, so the object's placement also acts on the addition: an
        // offset of 1 upwards becomes 2 on an unrotated object of scale 2 in Complete mode. An
        // unknown mode leaves the product null.
        if (IsAdditionalTransform)
            placement = Compose(AdditionalToraslate, Rotations.FromEuler(AdditionalRotate), AdditionalScale) * placement;
        m_WorldMatrix = placement ?? m_WorldMatrix;
        Plugin.SetTransform(m_InstanceHandle, m_WorldMatrix, scale.X < 0, scale.Y < 0, scale.Z < 0);
    }

    void SendPoints(BinderAttachPoint kind, BindPoint[] points)
    {
        foreach (var point in points)
        {
            // A point without a target, or whose target's owner is destroyed, is passed over and
            // nothing is sent for it.
            if (point.Target is { Owner.IsDestroyed: false } target)
                Plugin.SetBinderAttachPointTransform(m_InstanceHandle, kind, point.NameUTF8, target.LocalToWorld);
        }
    }
}
