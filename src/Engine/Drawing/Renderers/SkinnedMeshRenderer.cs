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

    /// <summary>Gives a mesh the shape of the present pose, in this object's space; the rest it shares with the own mesh.</summary>
    public void BakeMesh(Mesh baked)
    {
        if (Mesh.OrNull() is not { } mesh) return;
        if (baked.Positions.Length != mesh.Positions.Length) baked.Positions = new Vector3[mesh.Positions.Length];
        baked.TextureCoordinates = mesh.TextureCoordinates;
        baked.Submeshes = mesh.Submeshes;
        if (IsSkinned) Bend(mesh, baked.Positions);
        else mesh.Positions.CopyTo(baked.Positions, 0);
        baked.FindBounds();
        baked.Changed();
    }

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

    void Bend(Mesh mesh, Span<Vector3> positions)
    {
        Span<Matrix4x4> pose = stackalloc Matrix4x4[mesh.BindPoses.Length];
        WritePose(pose);
        var toLocal = Matrix4x4.CreateTranslation(BoundsTransform.Position) * Transform.WorldToLocal;
        foreach (ref var bone in pose) bone *= toLocal;
        for (var i = 0; i < positions.Length; i++)
        {
            var (a, b, c, d, weights) = mesh.Weights[i];
            positions[i] = Vector3.Transform(
                mesh.Positions[i], pose[a] * weights.X + pose[b] * weights.Y + pose[c] * weights.Z + pose[d] * weights.W);
        }
    }

    static Transform? Living(Transform? t) => t is null || t.Owner.IsDestroyed ? null : t;
}
