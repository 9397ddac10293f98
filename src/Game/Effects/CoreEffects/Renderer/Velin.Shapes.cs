/*
 * Turns the sprites of the current item into one mesh. GatherShapes puts their vertices into the
 * shared buffer in world space, and the two update methods copy it to the node's own mesh, either
 * as a single part with one material or as four parts with a material for each blend mode. The
 * node's transform is not set here, because the vertices already hold world positions. An item
 * without sprites or shape data returns before a node is taken.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

// Items that are sprites. All of an item become one mesh in the scene's space, with a part for each blend mode if they differ.
unsafe partial class Velin
{
    const int BLEND_MODE_NUM = 4, QUAD_VERTEX_NUM = 4;

    /// <summary>The parts are drawn in the reverse order of the modes: what darkens first, what covers last.</summary>
    public static int GetSubmeshIndexFromBlendMode(int blendMode) => BLEND_MODE_NUM - 1 - (blendMode < BLEND_MODE_NUM ? blendMode : 0);

    public static void AddShapeQuads(
        VelinSharedBuffer buffer, List<int> indices, EffectShapeData data, EffectShapeData.SHP3_SPRITE sprite,
        in Matrix4x4 matrix, Color color)
    {
        const float Texels = 1024;
        var vertices = data.dislplayListHeader[sprite.displayListIndex].shapeDislplayList;
        for (var i = 0; i < vertices.Length; i++)
        {
            var vertex = vertices[i];
            var position = Vector3.Transform(new Vector3(vertex.x, vertex.y, vertex.z), matrix);
            // Texture places are given in steps of 1/1024, with v turned over: u 512 and v 256
            // give (0.5, 0.75).
            buffer.AddVertex(
                position, new(vertex.u / Texels, 1 - vertex.v / Texels), new Color32(vertex.r, vertex.g, vertex.b, vertex.a) * color);
            // Each fourth vertex completes a quad of two triangles. With 8 vertices in the buffer,
            // first is 4 and the indices are 4, 5, 6, 6, 7, 4. Counting from the buffer's end
            // allows for the sprites added before.
            if (i % QUAD_VERTEX_NUM != QUAD_VERTEX_NUM - 1) continue;
            var first = buffer.VertexList.Count - QUAD_VERTEX_NUM;
            ReadOnlySpan<int> quad = [first, first + 1, first + 2, first + 2, first + 3, first];
            indices.AddRange(quad);
        }
    }

    void UpdateShapesFromInfo()
    {
        if (GatherShapes(isByBlendMode: false) is not { } data) return;
        var node = TakeNode(BuildObjectName(s_modelName, s_modelNameSuffix), data.textureName, isShadowOnly: false);
        buffer.CopyTo(OwnMeshOf(node), submeshes: 1);
    }

    void UpdateMultiBlendModeShapesFromInfo()
    {
        if (GatherShapes(isByBlendMode: true) is not { } data) return;
        // The vertices already carry the item's colour, so white keeps the ambient colour from
        // tinting them again.
        s_drawEnv.ambcol = ByteColor.white;
        var node = TakeBareNode(BuildObjectName(s_modelName, s_modelNameSuffix));
        if (node.Get<MeshRenderer>() is not { Materials.Length: BLEND_MODE_NUM } renderer)
        {
            renderer = SetMaterialArrayInto(node, new Material?[BLEND_MODE_NUM]);
            SetTagAndLayer(node, s_drawEnv);
        }
        for (byte mode = 0; mode < BLEND_MODE_NUM; mode++)
        {
            // CreateNewMaterial and ApplyDrawEnv read the mode from s_drawEnv, which still holds
            // the last one, 3, after the loop.
            s_drawEnv.blend_mode = mode;
            ref var material = ref renderer.Materials[GetSubmeshIndexFromBlendMode(mode)];
            if (material is null)
            {
                material = CreateNewMaterial(s_drawEnv, data.textureName);
                material.Name = $"blendMode({mode})";
            }
            else ApplyDrawEnv(material, s_drawEnv, data.textureName);
        }
        buffer.CopyTo(OwnMeshOf(node), BLEND_MODE_NUM);
    }

    /// <summary>Fills the buffer with the item's sprites; null when there is nothing to draw.</summary>
    EffectShapeData? GatherShapes(bool isByBlendMode)
    {
        var info = Info<ShapeInfo>();
        if (info.count < 1 || !effectShapeDataDictionary.TryGetValue(s_modelName, out var data)) return null;
        buffer.Clear();
        for (var i = 0; i < info.count; i++)
        {
            var toCamera = MtxFromFloatArray(info.matrices, i);
            // An invalid matrix drops only its own sprites; the rest of the item is still
            // gathered.
            if (!toCamera.IsValid) continue;
            var toWorld = (Matrix4x4)toCamera * offsetCameraToWorld;
            Color color = ColorFromByteArray(info.colors, i);
            foreach (var sprite in data.shapes3[((int*)info.numbers)[i]].sprite)
            {
                // Mode 0 goes to part 3 and mode 3 to part 0; a mode of 4 or more counts as 0.
                var indices = buffer.GetIndexList(isByBlendMode ? GetSubmeshIndexFromBlendMode(sprite.alpha) : 0);
                // Red, green and blue are squared while alpha stays: 0.5 in all four gives 0.25
                // with alpha 0.5.
                AddShapeQuads(buffer, indices, data, sprite, toWorld, color * color.WithAlpha(1));
            }
        }
        return data;
    }
}
