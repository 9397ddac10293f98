/*
 * Names, places and equips the nodes that the update methods work on. A name joins the model name,
 * an optional index and a suffix made from the current item's numbers, so SetModelNameSuffix has
 * to run for an item before its names are built. Meshes and materials go in through static
 * setters, which can also add the components that end them with the node. Clones go without those
 * components, because what they show belongs to another node.
 */
using System.Numerics;
using System.Text;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

// How the nodes of items are named, placed and equipped.
partial class Velin
{
    const string OBJECT_NAME_SUFFIX_CLONE = "(Clone)";
    const int OBJECT_NAME_LENGTH_MAX = 1024;
    const int ShadowLayer = 16;

    /// <summary>
    /// Shared by the naming methods, which each clear it first, so no text can be kept in it
    /// between calls.
    /// </summary>
    readonly StringBuilder nameBuilder = new(OBJECT_NAME_LENGTH_MAX);
    string s_modelNameSuffix = "";

    /// <summary>A matrix that is broken or flat shrinks the node to nothing.</summary>
    public static void SetTransformFromMatrix(Transform transform, in Matrix4x4 matrix)
    {
        const float SmallestVolume = 1e-15f;
        var (scale, determinant) = (matrix.ExtractScaleFromMatrix(), matrix.GetDeterminant());
        // A uniform scale of 1e-6 has a determinant of 1e-18 and collapses, as do NaN and
        // infinity.
        if (!float.IsFinite(determinant) || MathF.Abs(determinant) < SmallestVolume)
        {
            transform.SetLocal(matrix.Translation, Quaternion.Identity, Vector3.Zero);
            return;
        }
        // A rotation cannot mirror, so a negative determinant goes into the sign of X: scale (2,
        // 2, 2) becomes (-2, 2, 2).
        if (determinant < 0) scale.X = -scale.X;
        transform.SetLocal(matrix.Translation, matrix.ExtractRotationFromMatrix(), scale);
    }

    public static MeshRenderer SetMaterialInto(SceneObject node, Material material, bool isShadowOnly)
    {
        var renderer = SetMaterialArrayInto(node, [material]);
        // Has to come after the call, which turns shadow casting off.
        if (isShadowOnly) renderer.ShadowCasting = ShadowCasting.Only;
        return renderer;
    }

    /// <summary>The materials end with the node, and the renderer's own that they replace end now.</summary>
    public static MeshRenderer SetMaterialArrayInto(SceneObject node, Material?[] materials)
    {
        var renderer = node.GetOrAdd<MeshRenderer>();
        node.GetOrAdd<AutoDestroyMaterials>();
        // Materials without the shader prefix in their name are left alone.
        foreach (var former in renderer.Materials)
            if (former.Exists() && former.Name.StartsWithCustom(TINA_NAME_PREFIX)) former.Destroy();
        renderer.Materials = materials;
        renderer.ShadowCasting = ShadowCasting.Off;
        renderer.ReceivesShadows = false;
        return renderer;
    }

    public static MeshRenderer SetSharedMeshInto(SceneObject node, Mesh? mesh, bool destroysWithNode)
    {
        var renderer = node.GetOrAdd<MeshRenderer>();
        if (destroysWithNode) node.GetOrAdd<AutoDestroyMeshes>();
        renderer.Mesh = mesh;
        return renderer;
    }

    public static void SetTagAndLayer(SceneObject node, in DrawEnv drawEnv)
    {
        if (!drawEnv.IsShadowOnly) return;
        node.Tag = "FA";
        node.Layer = ShadowLayer;
    }

    /// <summary>
    /// Numbers 3, 1 and 7 give "_3_1_7", with which BuildObjectName turns "ring" and index 2 into
    /// "ring(2)_3_1_7".
    /// </summary>
    public void SetModelNameSuffix() => s_modelNameSuffix = EffectNames.Of(nameBuilder.Clear()
        .Append('_').AppendNumber(currentUpdateItem.pdataNo)
        .Append('_').AppendNumber(currentUpdateItem.ctrlNo)
        .Append('_').AppendNumber(currentUpdateItem.pobjct));

    public string BuildObjectName(string name, string suffix) => EffectNames.Of(nameBuilder.Clear().Append(name).Append(suffix));

    public string BuildObjectName(string name, int index, string suffix) =>
        EffectNames.Of(nameBuilder.Clear().Append(name).Append('(').AppendNumber(index).Append(')').Append(suffix));

    static Material? MaterialOf(SceneObject node) => node.Get<MeshRenderer>()?.Materials is [var first, ..] ? first.OrNull() : null;

    /// <summary>A node of the current effect that looks like another, whose mesh and materials stay that one's.</summary>
    MeshRenderer CloneItem(SceneObject source, string name)
    {
        var clone = Effect.GetItem(name);
        clone.Layer = source.Layer;
        clone.Tag = source.Tag;
        // Add, unlike GetOrAdd, does not look for a renderer that is already there, so the clone's
        // name has to be a new one.
        var (original, renderer) = (source.GetOrAdd<MeshRenderer>(), clone.Add<MeshRenderer>());
        renderer.Mesh = original.Mesh;
        renderer.Materials = original.Materials;
        renderer.ShadowCasting = original.ShadowCasting;
        renderer.ReceivesShadows = false;
        return renderer;
    }
}
