using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Where a scene object is, relative to its parent. Left-handed: x right, y up, z forward.
/// Matrices are row-vector matrices as in System.Numerics: translation in the fourth row, child times parent.
/// </summary>
public sealed class Transform
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    int version;
    bool hasChanged = true;
    bool stale;
    // False while nobody has looked at this placement or one below it since it last changed: then there is nobody to tell.
    bool observed = true;

    internal Transform(SceneObject owner) => Owner = owner;

    /// <summary>The scene object that is placed here.</summary>
    public SceneObject Owner { get; }

    /// <summary>Set whenever the placement in the world changes; whoever watches it clears it.</summary>
    public bool HasChanged
    {
        get { Observe(); return hasChanged; }
        set { Observe(); hasChanged = value; }
    }

    /// <summary>Grows with every change of the placement in the world: several readers can each remember the last one seen.</summary>
    public int Version
    {
        get { Observe(); return version; }
    }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; Invalidate(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; Invalidate(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Invalidate(); }
    }

    /// <summary>Degrees; applied around z, then x, then y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    /// <summary>Degrees in world space; applied around z, then x, then y.</summary>
    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = ParentTransform is { } p ? Vector3.Transform(value, p.WorldToLocal) : value;
    }

    public Quaternion Rotation
    {
        get => ParentTransform is { } p ? p.Rotation * localRotation : localRotation;
        set => LocalRotation = ParentTransform is { } p ? Quaternion.Inverse(p.Rotation) * value : value;
    }

    /// <summary>The scales from the root down, multiplied: exact while no parent is both turned and stretched.</summary>
    public Vector3 WorldScale => ParentTransform is { } p ? p.WorldScale * localScale : localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (!stale) return localToWorld;
            Observe();
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            localToWorld = ParentTransform is { } p ? local * p.LocalToWorld : local;
            stale = false;
            return localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    Transform? ParentTransform => Owner.Parent?.Transform;

    /// <summary>Sets position and rotation relative to the parent in one step.</summary>
    public void SetLocal(Vector3 position, Quaternion rotation)
    {
        localPosition = position;
        localRotation = rotation;
        Invalidate();
    }

    /// <summary>Sets position, rotation and scale relative to the parent in one step.</summary>
    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        localScale = scale;
        SetLocal(position, rotation);
    }

    /// <summary>From this object's space to the world's.</summary>
    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>From the world's space to this object's.</summary>
    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Turns the object so that it looks at a point.</summary>
    public void LookAt(Vector3 point, Vector3? up = null) => Rotation = Rotations.Look(point - Position, up ?? Vector3.UnitY);

    internal void Invalidate()
    {
        if (!observed) return;
        observed = false;
        hasChanged = true;
        version++;
        stale = true;
        var children = Owner.Children;
        for (var i = 0; i < children.Count; i++) children[i].Transform.Invalidate();
    }

    void Observe()
    {
        for (var t = this; t is { observed: false }; t = t.ParentTransform) t.observed = true;
    }
}
