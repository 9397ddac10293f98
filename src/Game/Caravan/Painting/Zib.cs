/*
 * Puts the core's fur pixels on the mascot as a texture and keeps mesh colliders in step with its
 * pose, so that a ray can find the painted spot. OnStarted runs ApplyZibboTexture, which gathers
 * the colliders and makes the texture that the painting methods rely on. SetZibPaintLayer then
 * begins or ends painting by switching layer, colliders, material and meshes together. Meanwhile
 * BakeCollider has to be called again and again, and UpdateZibboTexture shows new pixels. The
 * remembered buffer stays apart from the shown texture, which makes comparing and restoring
 * possible.
 */
using System.Diagnostics.CodeAnalysis;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;

namespace Velmor.Game.Caravan;

/// <summary>The caravan's mascot. It wears the core's picture on its fur, and can be met by a brush while it is painted.</summary>
public sealed class Zib : Actor
{
    public const string ZibFurShaderName = "qarn/Character/ZibFur";
    public const int PaintingLayer = 21;
    /// <summary>
    /// 1 &lt;&lt; 21 is 2,097,152, the one bit of layer 21. Ray casts and the camera's culling mask
    /// take this form, while SetLayer takes the plain number.
    /// </summary>
    public const int PaintingMask = 1 << PaintingLayer;
    public const int UsualLayer = 15;

    /// <summary>This many colliders take turns in following the pose.</summary>
    const int BakedColliders = 2;

    static readonly int kMaterialTextureId_UserTex = ShaderProperty.Id("_UserTex");

    readonly ushort[] zibboPaintTextureBuffer = new ushort[ZibFurSupport.PixelCount];
    /// <summary>
    /// Empty until ApplyZibboTexture has found paintable fur. After InitZibboColliderMesh, each
    /// index here matches the same index in zibboColliderMeshes.
    /// </summary>
    readonly List<MeshCollider> colliders = [];
    Mesh[] zibboColliderMeshes = [];
    Collider? zibboPaintFurCollider;
    int zibboPaintBakeSliceId;
    Material? paintMaterial;

    /// <summary>The fur's own material, while the one for painting has its place.</summary>
    Material? backupMaterial;

    [Setting] public Material? paintMaterialMB { get; set; }

    public Picture? zibboTexture { get; private set; }

    /// <summary>The core's picture is no longer the remembered one.</summary>
    public bool IsRepainted
    {
        get
        {
            // A fresh array takes the core's pixels, because reading them into the remembered
            // buffer would lose the picture that RestoreTexture needs.
            var now = new ushort[ZibFurSupport.PixelCount];
            QuendPluginIF.Orvel_GetZibFurTexture(now);
            return !now.AsSpan().SequenceEqual(zibboPaintTextureBuffer);
        }
    }

    public override void InitializedOrvel()
    {
        base.InitializedOrvel();
        MiniMapController.Instance?.AddZib(ObjAdapter);
    }

    public void ApplyZibboTexture()
    {
        // Without paintable fur the collider list stays empty and the texture null, and
        // SetZibPaintLayer and UpdateZibboTexture then do nothing.
        if (!FindZibPaintFur(out _, out _, out _, out var renderer, out var fur)) return;
        zibboPaintFurCollider = renderer.Get<Collider>();
        Owner.Collect(colliders);
        foreach (var collider in colliders) collider.Enabled = false;
        StoreTexture();
        zibboTexture = ZibFurSupport.MakeZibFurTex(zibboPaintTextureBuffer);
        fur.SetTexture(kMaterialTextureId_UserTex, zibboTexture);
    }

    /// <summary>
    /// The first match in group and renderer order wins. The shader's name is compared by its
    /// beginning, so names with a suffix count too. On failure the indexes are -1.
    /// </summary>
    public bool FindZibPaintFur(out int groupIndex, out int rendererIndex, out int subMeshIndex,
        [NotNullWhen(true)] out Renderer? renderer, [NotNullWhen(true)] out Material? furMat)
    {
        for (groupIndex = 0; groupIndex < rendererGroups.Length; groupIndex++)
        {
            var group = rendererGroups[groupIndex];
            for (rendererIndex = 0; rendererIndex < group.rendererGroup.Length; rendererIndex++)
            {
                var materials = group.renderersMaterials[rendererIndex];
                subMeshIndex = Array.FindIndex(
                    materials, static m => m?.Shader.StartsWith(ZibFurShaderName, StringComparison.Ordinal) == true);
                if (subMeshIndex < 0) continue;
                renderer = group.rendererGroup[rendererIndex];
                furMat = materials[subMeshIndex]!;
                return true;
            }
        }
        World.Log.Error($"{Owner.Name} can't be painted: no renderer has a material with the shader {ZibFurShaderName}");
        (groupIndex, rendererIndex, subMeshIndex, renderer, furMat) = (-1, -1, -1, null, null);
        return false;
    }

    public void SetZibPaintLayer(int layer)
    {
        if (colliders.Count == 0) return;
        foreach (var collider in colliders)
        {
            collider.Owner.SetLayer(layer, needSetChildrens: true);
            collider.Enabled = layer == PaintingLayer;
        }
        SetZibPaintMaterial(layer == PaintingLayer);
        InitZibboColliderMesh();
    }

    public void SetZibPaintMaterial(bool enablePaint)
    {
        // A kept backup means that the painting material is in place. Asking twice for the same
        // state must change nothing, or the painting material would be stored as its own backup.
        // On the way back the search must find the painting material, so its shader's name needs
        // the same beginning.
        var isPainting = backupMaterial is not null;
        if (enablePaint == isPainting || !FindZibPaintFur(out var group, out var renderer, out var subMesh, out _, out _)) return;
        var material = enablePaint ? paintMaterial : backupMaterial;
        // The incoming material gets the current picture before the swap, so strokes stay visible
        // in both directions.
        material?.SetTexture(kMaterialTextureId_UserTex, zibboTexture);
        var former = ChangeRenderMaterial(group, renderer, subMesh, material);
        backupMaterial = enablePaint ? former : null;
    }

    public void InitZibboColliderMesh()
    {
        // The old meshes go first, since the new array drops the last references to them here.
        DestroyColliderMeshes();
        zibboPaintBakeSliceId = 0;
        zibboColliderMeshes = [.. colliders.Select(collider => collider.Mesh = new Mesh())];
    }

    /// <summary>Gives one collider the present pose of its part; both in one frame would cost too much.</summary>
    public void BakeCollider()
    {
        if (zibboColliderMeshes.Length == 0) return;
        var collider = colliders[zibboPaintBakeSliceId];
        var mesh = zibboColliderMeshes[zibboPaintBakeSliceId];
        collider.Get<SkinnedMeshRenderer>()?.BakeMesh(mesh);
        collider.Mesh = mesh;
        // With one collider the remainder is taken by 1 and the index stays 0; with two or more it
        // runs 0, 1, 0.
        zibboPaintBakeSliceId = (zibboPaintBakeSliceId + 1) % Math.Min(colliders.Count, BakedColliders);
    }

    /// <summary>
    /// Compares with the collider on the fur renderer's own object, so a hit on another part of the
    /// mascot gives false.
    /// </summary>
    public bool IsPaintFurObject(Collider collider) => collider == zibboPaintFurCollider;

    public Mesh? GetPaintFurMesh() => (zibboPaintFurCollider as MeshCollider)?.Mesh;

    public void UpdateZibboTexture(ReadOnlySpan<ushort> pixels)
    {
        if (zibboTexture is not null) ZibFurSupport.ApplyZibTexture(zibboTexture, pixels);
    }

    /// <summary>Remembers the core's picture as it is now.</summary>
    public void StoreTexture() => QuendPluginIF.Orvel_GetZibFurTexture(zibboPaintTextureBuffer);

    /// <summary>Shows the remembered picture.</summary>
    public void RestoreTexture() => UpdateZibboTexture(zibboPaintTextureBuffer);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A copy of its own lets the mascot set textures on the material and destroy it without
        // touching the setting.
        paintMaterial = paintMaterialMB?.Copy();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Comes before ApplyZibboTexture, which reads the core's picture.
        QuendPluginIF.Orvel_InitZib();
        ApplyZibboTexture();
    }

    // The material that stands in the fur's place goes with the model.
    protected override void OnDestroyed()
    {
        (backupMaterial ?? paintMaterial)?.Destroy();
        zibboTexture?.Destroy();
        DestroyColliderMeshes();
        base.OnDestroyed();
    }

    /// <summary>
    /// The array still holds the destroyed meshes afterwards, so a caller must replace it or be
    /// done with it, as both callers are.
    /// </summary>
    void DestroyColliderMeshes()
    {
        foreach (var mesh in zibboColliderMeshes) mesh.Destroy();
    }
}
