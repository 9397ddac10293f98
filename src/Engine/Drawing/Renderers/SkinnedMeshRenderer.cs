using System.Numerics;

namespace Velmor.Engine;

/// <summary>Shows a mesh that bones bend. Bones and root bone can be replaced at any time.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    Transform?[] bones = [];
    Transform? rootBone;
    Bounds? ownBounds;

    [Setting] public Mesh? Mesh { get; set; }

    /// <summary>In the order of the mesh's bind poses; a bone that is missing stands where the object stands.</summary>
    [Setting]
    public Transform?[] Bones
    {
        get => bones;
        set
        {
            bones = value;
            ForgetBounds();
        }
    }

    /// <summary>The bone that the object's bounds move with; null for the object itself.</summary>
    [Setting]
    public Transform? RootBone
    {
        get => rootBone;
        set
        {
            rootBone = value;
            ForgetBounds();
        }
    }

    /// <summary>The box in the space of the root bone that holds the shape in all its poses; null estimates it from the mesh.</summary>
    [Setting]
    public Bounds? OwnBounds
    {
        get => ownBounds;
        set
        {
            ownBounds = value;
            ForgetBounds();
        }
    }

    public override Mesh? Shape => Mesh;

    public override Bounds LocalBounds
    {
        get
        {
            if (ownBounds is { } own) return own;
            if (Mesh.OrNull() is not { } mesh) return default;
            var root = rootBone is null ? -1 : Array.IndexOf(bones, rootBone);
            return root >= 0 && root < mesh.BindPoses.Length ? mesh.Bounds.Transformed(mesh.BindPoses[root]) : mesh.Bounds;
        }
    }

    /// <summary>Where <see cref="PoseList"/> has put the pose, and in which of its rounds.</summary>
    internal int PosePlace { get; set; }

    internal int PoseRound { get; set; }

    internal bool IsSkinned => Mesh is { BindPoses.Length: > 0, Weights.Length: > 0 };

    protected override Transform BoundsTransform => Living(rootBone) ?? Transform;

    internal override Matrix4x4 PlacementFrom(Vector3 origin) =>
        IsSkinned ? Matrix4x4.CreateTranslation(BoundsTransform.Position - origin) : base.PlacementFrom(origin);

    /// <summary>
    /// Writes for each bone the way from the mesh's space to the world, with positions counted from the root bone: so they
    /// stay exact far away from the world's middle.
    /// </summary>
    internal void WritePose(Span<Matrix4x4> pose)
    {
        var origin = BoundsTransform.Position;
        var bindPoses = Mesh!.BindPoses;
        for (var i = 0; i < pose.Length; i++)
        {
            var place = ((i < bones.Length ? Living(bones[i]) : null) ?? Transform).LocalToWorld;
            place.Translation -= origin;
            pose[i] = bindPoses[i] * place;
        }
    }

    static Transform? Living(Transform? t) => t is null || t.Owner.IsDestroyed ? null : t;
}
