/*
 * Updates the nodes of mesh items from records whose vertex data lies behind raw pointers. Each
 * update takes a node by name, which also adds it to s_children, then places it and fills or finds
 * its mesh. Simple and morphing meshes belong to their node and end with it, while model copies
 * share the mesh in the dictionary. The item's s_modelName, s_modelNameSuffix and s_drawEnv have
 * to be set first. Vertex data passes through one shared buffer, which has to be cleared before
 * each fill.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

// Items that are meshes: given vertex by vertex, copies of a model, or a model in a new form.
unsafe partial class Velin
{
    const string MorphingModel = "mt_th_mime01";

    readonly VelinSharedBuffer buffer = new(BLEND_MODE_NUM);

    /// <summary>For each vertex of the morphing model, which of the core's positions it takes.</summary>
    static ReadOnlySpan<byte> MorphTable =>
    [
        18, 19, 21, 22, 15, 16, 19, 20, 22, 23, 16, 17, 4, 5, 7, 8, 1, 2, 10, 11, 13, 14,
        3, 4, 6, 7, 0, 1, 9, 10, 12, 13, 26, 26, 17, 25, 16, 24, 24, 24, 27, 25, 28, 26,
    ];

    /// <summary>An item without a matrix of its own is given in the core's world.</summary>
    Matrix4x4 ObjectToWorld => (Matrix4x4)s_drawEnv.objview is { IsIdentity: false } toCamera ? toCamera * offsetCameraToWorld : MirrorX;

    /// <summary>
    /// Without data the index is ignored and the identity comes back; otherwise the memory has to
    /// hold more than index matrices.
    /// </summary>
    public static Mtx MtxFromFloatArray(nint floats, int index) => floats == 0 ? Mtx.identity : ((Mtx*)floats)[index];

    public static Mtx MtxFromFloatArray(float[]? floats, int index) =>
        floats is null ? Mtx.identity : MemoryMarshal.Cast<float, Mtx>(floats)[index];

    public static ByteColor ColorFromByteArray(nint bytes, int index) => bytes == 0 ? ByteColor.white : ((ByteColor*)bytes)[index];

    public static ByteColor ColorFromByteArray(byte[]? bytes, int index) =>
        bytes is null ? ByteColor.white : MemoryMarshal.Cast<byte, ByteColor>(bytes)[index];

    public static Matrix4x4 UvMatrixFromFloatArray(nint floats, int index)
    {
        if (floats == 0) return Matrix4x4.Identity;
        // Six floats make one matrix of two rows: u' = f[0] * u + f[1] * v + f[2]. They are
        // transposed for row vectors, which puts the shift in the last row. Index 2 starts at
        // float 12.
        var f = (float*)floats + 6 * index;
        return new(f[0], f[3], 0, 0, f[1], f[4], 0, 0, 0, 0, 1, 0, f[2], f[5], 0, 1);
    }

    public static void SetUVMatrix(Material material, nint floats, int index) =>
        material.SetMatrix(VelinProperty.UvMatrix, UvMatrixFromFloatArray(floats, index));

    void UpdateSimpleMeshFromInfo()
    {
        var info = Info<MeshInfo>();
        // Returning before a node is taken adds nothing to s_children for this item.
        if (info.vertexCount < 1 || info.indexCount < 1) return;
        buffer.Clear();
        for (var i = 0; i < info.vertexCount; i++)
        {
            var uv = ((Vector2*)info.uvs)[i];
            buffer.AddVertex(((Vector3*)info.positions)[i], uv with { Y = 1 - uv.Y }, ColorFromByteArray(info.colors, i));
        }
        buffer.IndexList.AddRange(new ReadOnlySpan<int>((void*)info.indices, info.indexCount));
        if (info.normals != 0) buffer.NormalList.AddRange(new ReadOnlySpan<Vector3>((void*)info.normals, info.vertexCount));

        var node = TakeNode(BuildObjectName(s_modelName, s_modelNameSuffix), GetModelTextureName(s_modelName), s_drawEnv.IsShadowOnly);
        SetTransformFromMatrix(node.Transform, ObjectToWorld);
        buffer.CopyTo(OwnMeshOf(node), submeshes: 1);
        // Has to follow TakeNode, where ApplyDrawEnv may set this matrix back to the identity.
        if (info.uvMatrix != 0 && MaterialOf(node) is { } material) SetUVMatrix(material, info.uvMatrix, 0);
    }

    void UpdateAnyModelFromInfo()
    {
        var info = Info<AnyModelInfo>();
        for (var i = 0; i < info.count; i++)
        {
            var name = BuildObjectName(s_modelName, i, s_modelNameSuffix);
            // While RuntimeDraws holds, effects other than the first only place bare nodes, to
            // which no mesh or material is added here.
            var node = RuntimeDraws && !IsFirstEffect ? TakeBareNode(name) : TakeModelCopy(name, info, i);
            SetTransformFromMatrix(node.Transform, (Matrix4x4)MtxFromFloatArray(info.matrices, i) * offsetCameraToWorld);
        }
    }

    SceneObject TakeModelCopy(string name, in AnyModelInfo info, int index)
    {
        // Asked before TakeNode fetches the item, so that the mesh is set only when the node is
        // new.
        var isNew = !Effect.HasItem(name);
        var node = TakeNode(name, GetModelTextureName(s_modelName), s_drawEnv.IsShadowOnly);
        if (isNew) SetSharedMeshInto(node, CreateMeshFromName(s_modelName), destroysWithNode: false);
        if (MaterialOf(node) is not { } material) return node;

        if (info.uvMatrices != 0) SetUVMatrix(material, info.uvMatrices, index);
        // White counts as no colour given, and the one already in the material stays.
        var own = ColorFromByteArray(info.colors, index);
        var color = own != ByteColor.white ? own : material.GetColor(VelinProperty.Color);
        ChangeTargetRingColor?.OverrideColor(currentUpdateItem, name, s_mng, ref color);
        material.SetColor(VelinProperty.Color, color);
        return node;
    }

    void UpdateMorphMeshFromInfo()
    {
        var info = Info<MorphInfo>();
        buffer.Clear();
        foreach (var place in new ReadOnlySpan<Vector3>((void*)info.positions, info.vertexCount))
            buffer.AddVector3(place.X, place.Y, place.Z);
        var node = TakeNode(BuildObjectName(s_modelName, s_modelNameSuffix), GetModelTextureName(s_modelName), s_drawEnv.IsShadowOnly);
        SetTransformFromMatrix(node.Transform, ObjectToWorld);
        // The positions are overwritten below, so the node needs its own copy; the dictionary's
        // mesh has to stay as loaded.
        var mesh = node.Get<MeshRenderer>()?.Mesh ?? CopyModelInto(node);
        if (mesh is null) return;
        if (s_modelName != MorphingModel)
        {
            World.Log.Warning($"Velin.CreateMorphMeshFromInfo: The mesh '{mesh.Name}' is not support now.");
            return;
        }
        if (mesh.Positions.Length != MorphTable.Length) mesh.Positions = new Vector3[MorphTable.Length];
        // The table's highest entry is 28, so the item has to bring at least 29 positions. Several
        // vertices may take the same one; vertex 0 takes position 18.
        var positions = buffer.Vector3Buffer[..info.vertexCount];
        for (var i = 0; i < MorphTable.Length; i++) mesh.Positions[i] = positions[MorphTable[i]];
        mesh.FindBounds();
        mesh.Changed();
    }

    Mesh? CopyModelInto(SceneObject node)
    {
        var mesh = CreateMeshFromName(s_modelName)?.Copy();
        mesh?.Name = s_modelName;
        return SetSharedMeshInto(node, mesh, destroysWithNode: true).Mesh;
    }

    SceneObject TakeBareNode(string name)
    {
        var node = Effect.GetItem(name);
        s_children.Add(node);
        return node;
    }

    /// <summary>A node of the current item, with a material as the draw environment wants it.</summary>
    SceneObject TakeNode(string name, string textureName, bool isShadowOnly)
    {
        var node = TakeBareNode(name);
        // An existing material only gets new settings: shader, tag, layer and shadow casting stay
        // as they were chosen when it was made.
        if (MaterialOf(node) is { } material)
        {
            ApplyDrawEnv(material, s_drawEnv, textureName);
            return node;
        }
        SetMaterialInto(node, CreateNewMaterial(s_drawEnv, textureName), isShadowOnly);
        SetTagAndLayer(node, s_drawEnv);
        return node;
    }

    /// <summary>
    /// The mesh is made once and then refilled by later updates.
    /// </summary>
    Mesh OwnMeshOf(SceneObject node) =>
        node.Get<MeshRenderer>()?.Mesh ?? SetSharedMeshInto(node, new Mesh { Name = s_modelName }, destroysWithNode: true).Mesh!;
}
