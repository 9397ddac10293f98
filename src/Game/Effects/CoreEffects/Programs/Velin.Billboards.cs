/*
 * Places quads so that they fill the camera's picture. CalcFullScreenBillboardTransform works out
 * one shared placement from the main camera, and the other methods copy it to new and known
 * billboards, so it has to run before them and again when the camera moves. TakeBillboard keeps
 * one billboard per name in the current effect, made on first use.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

// Quads just before the camera that cover its whole picture.
partial class Velin
{
    Vector3 fullScreenBillboardPosition, fullScreenBillboardScale;
    Quaternion fullScreenBillboardRotation = Quaternion.Identity;

    /// <summary>Its colour makes up for the amplification, so that a picture on it at a grey of 180 shows as it is.</summary>
    Mesh BillboardQuad => field ??= new Mesh
    {
        Name = "Quad",
        Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Colors = [.. Enumerable.Repeat(new Color32(180, 180, 180, 64), QUAD_VERTEX_NUM)],
        Submeshes = [[0, 1, 2, 2, 3, 0]],
        Bounds = new(-Vector3.One, Vector3.One),
    };

    public void CalcFullScreenBillboardTransform()
    {
        // A little beyond the near plane, so that the quad is not clipped.
        const float BeyondNear = 0.1f;
        if (EffectDictionary.Count == 0 || Current.MainCamera is not { } camera) return;
        var depth = camera.Near + BeyondNear;
        var corner = camera.ViewportToWorld(new(0, 0, depth));
        fullScreenBillboardPosition = camera.ViewportToWorld(new(0.5f, 0.5f, depth));
        fullScreenBillboardRotation = camera.Transform.Rotation;
        // The quad is one unit wide and high, so these distances are its scale: a vertical view
        // angle of 90 degrees at depth 0.4 gives a height of 0.8.
        fullScreenBillboardScale = new(
            Vector3.Distance(corner, camera.ViewportToWorld(new(1, 0, depth))),
            Vector3.Distance(corner, camera.ViewportToWorld(new(0, 1, depth))),
            1);
    }

    public SceneObject CreateFullScreenBillboard(SceneObject parent)
    {
        var node = parent.AddChild("full_screen_billboard");
        SetSharedMeshInto(node, BillboardQuad, destroysWithNode: false);
        ApplyFullScreenBillboardTransformTo(node.Transform);
        return node;
    }

    public void ApplyFullScreenBillboardTransformTo(Transform transform)
    {
        transform.Position = fullScreenBillboardPosition;
        transform.Rotation = fullScreenBillboardRotation;
        // Relative to the parent, unlike position and rotation, so the quad fits the picture only
        // below a parent of scale one.
        transform.LocalScale = fullScreenBillboardScale;
    }

    /// <summary>Shows a billboard of the current item, and answers its material.</summary>
    Material TakeBillboard(string stem, string shaderName, bool ignoresDrawEnv = false)
    {
        var name = BuildObjectName(stem, s_modelNameSuffix);
        if (Effect.HasItem(name) && Effect.GetItem(name) is var known && MaterialOf(known) is { } kept)
        {
            ApplyFullScreenBillboardTransformTo(known.Transform);
            return kept;
        }
        var node = CreateFullScreenBillboard(Effect.rootNodrel!);
        node.Name = name;
        // The node must have its name by now, since later calls look the item up by it.
        Effect.AddItem(node);
        var material = CreateNewMaterial(shaderName);
        SetMaterialInto(node, material, isShadowOnly: false);
        if (ignoresDrawEnv) Effect.SetIgnoreDrawEnv(material);
        return material;
    }
}
