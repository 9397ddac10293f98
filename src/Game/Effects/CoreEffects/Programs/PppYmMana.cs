/*
 * Fills a vessel with water to one of four levels and animates it. InitByParam undoes the previous
 * filling, finds the target model, collects its renderers and builds what the level needs: a
 * rippling surface, a water material on the bodies and a mirrored picture from a probe. DrawUpdate
 * then steps the ripples and passes on colour and bump scale. The renderers belong to the vessel's
 * model, so the former state of those switched on is kept, and Clean puts it back before each new
 * filling and on destruction.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The water in a vessel. The vessel's model brings a body of water and an anchor for its surface for each level.</summary>
public sealed unsafe class PppYmMana : Component
{
    const string SPHERE_OBJ_FULL = "obj1", SURFACE_OBJ_TWO_THIRD = "obj2", SPHERE_OBJ_TWO_THIRD = "obj3";
    const string SURFACE_OBJ_ONE_THIRD = "obj4", SPHERE_OBJ_ONE_THIRD = "obj5", MESH_OBJ_PREFIX = "mesh_";
    const string ProbeTemplate = "Effect/Models/Mana_Reflection_Probe";

    readonly List<SkinnedMeshRenderer> renderers = [];

    /// <summary>What was switched on, and how it was before.</summary>
    readonly List<(SkinnedMeshRenderer Renderer, bool WasEnabled, bool WasActive)> waterSphereMeshRenderer = [];
    Velin velin = null!;
    SceneObject target = null!;
    SceneObject? surface;
    WaterRipples? ripples;
    Material? waterSurfaceMaterial, waterSphereMaterial;
    Texture? waterMaskTexture;

    public enum YM_MANA_WATER_LEVEL : byte
    {
        NONE,
        ONE_THIRD,
        TWO_THIRD,
        FILL_UP,
    }

    public void InitByParam(Velin renderer, in EffectProxy.progMngSt mng, in CtrlParamInfo ctrlParamInfo)
    {
        var control = (ManaControl*)ctrlParamInfo.ctrlDataPtr;
        if (control == null) return;
        // Has to come before the renderers are collected, since it empties that list; if no model
        // is found afterwards, the water stays gone.
        Clean();
        if (NativeObjDatabase.Instance.Find(mng.m_hGObject) is not { } pTargetModel)
        {
            World.Log.Warning($"Velin.PppYmMana Target not found.({mng.m_pHGObject})");
            return;
        }
        velin = renderer;
        target = pTargetModel.Owner;
        var masks = (ManaParam*)ctrlParamInfo.additionalParam;
        waterMaskTexture = masks == null ? null : velin.GetTexture(velin.GetModelTextureName(EffectNames.Of(masks->waterMask)));
        waterMaskTexture?.Wrap = TextureWrap.Clamp;
        // Inactive ones count too, because EnableSphere must find bodies that the model keeps
        // switched off.
        target.Collect(renderers, includeInactive: true);
        Fill(*control);
    }

    public void DrawUpdate(in CtrlParamInfo ctrlParamInfo, float bumpScale, Color waterColor)
    {
        var control = (ManaControl*)ctrlParamInfo.ctrlDataPtr;
        if (control == null) return;
        // Ripples matter at these two levels only: the surface of an empty vessel is scaled to
        // zero, and a full one has none.
        if ((YM_MANA_WATER_LEVEL)control->cDrawModel is YM_MANA_WATER_LEVEL.ONE_THIRD or YM_MANA_WATER_LEVEL.TWO_THIRD) ripples?.Step();
        waterSphereMaterial?.SetColor(VelinProperty.Color, waterColor);
        waterSurfaceMaterial?.SetColor(VelinProperty.Color, waterColor);
        waterSurfaceMaterial?.SetFloat(VelinProperty.BumpScale, bumpScale);
    }

    public void Clean()
    {
        foreach (var (renderer, wasEnabled, wasActive) in waterSphereMeshRenderer.Where(shown => shown.Renderer.Exists()))
        {
            renderer.Enabled = wasEnabled;
            renderer.Owner.Active = wasActive;
            // Takes the sphere material off the renderer before it is destroyed below.
            renderer.Materials = [];
        }
        waterSphereMeshRenderer.Clear();
        renderers.Clear();
        surface.OrNull()?.Destroy();
        // The mesh was attached with destroysWithNode false, so it needs its own call besides that
        // for the surface node.
        ripples?.Mesh.Destroy();
        waterSphereMaterial?.Destroy();
        (surface, ripples, waterSphereMaterial, waterSurfaceMaterial) = (null, null, null, null);
    }

    protected override void OnDestroyed() => Clean();

    /// <summary>
    /// Searches depth first, the node itself included, and stops at the first match; null if there
    /// is none.
    /// </summary>
    static SceneObject? FindBelow(SceneObject node, string name) =>
        node.Name == name ? node : node.Children.Select(child => FindBelow(child, name)).FirstOrDefault(found => found is not null);

    void Fill(in ManaControl control)
    {
        // ONE_THIRD, for example, lays the surface at obj4, switches on obj5, and gives obj3, the
        // body of the next level, the water material without switching it on. FILL_UP needs just
        // obj1.
        switch ((YM_MANA_WATER_LEVEL)control.cDrawModel)
        {
            case YM_MANA_WATER_LEVEL.NONE:
                CreateSurface(anchorName: null, control);
                SetMaterialIntoSphere(SPHERE_OBJ_ONE_THIRD);
                break;
            case YM_MANA_WATER_LEVEL.ONE_THIRD:
                CreateSurface(SURFACE_OBJ_ONE_THIRD, control);
                SetMaterialIntoSphere(SPHERE_OBJ_TWO_THIRD);
                EnableSphere(SPHERE_OBJ_ONE_THIRD);
                break;
            case YM_MANA_WATER_LEVEL.TWO_THIRD:
                CreateSurface(SURFACE_OBJ_TWO_THIRD, control);
                SetMaterialIntoSphere(SPHERE_OBJ_FULL);
                EnableSphere(SPHERE_OBJ_TWO_THIRD);
                break;
            case YM_MANA_WATER_LEVEL.FILL_UP:
                EnableSphere(SPHERE_OBJ_FULL);
                break;
        }
    }

    /// <summary>
    /// Matches by prefix: obj1 finds mesh_obj1, but also mesh_obj1_a or mesh_obj10.
    /// </summary>
    List<SkinnedMeshRenderer> RenderersOf(string name) => renderers.FindAll(one => one.Owner.Name.StartsWithCustom(MESH_OBJ_PREFIX + name));

    void CreateSurface(string? anchorName, in ManaControl control)
    {
        var anchor = anchorName is null ? null : FindBelow(target, anchorName);
        surface = (anchor ?? Owner).AddChild($"water surface ({Owner.Name})");
        surface.Layer = target.Layer;
        // The surface takes the placement of the first matching body, shifted along X to the
        // centre of its bounds and turned 90 degrees about Z; without an anchor or a body it
        // shrinks to nothing.
        if (anchor is not null && RenderersOf(anchor.Name) is [var level, ..])
        {
            var place = level.Transform;
            surface.Transform.SetLocal(
                place.LocalPosition + Vector3.UnitX * level.LocalBounds.Center.X + velin.effectManaWaterSurfaceOffset,
                place.LocalRotation * Rotations.FromEuler(new Vector3(0, 0, 90)),
                place.LocalScale * velin.effectManaWaterSurfaceSize);
        }
        else surface.Transform.LocalScale = Vector3.Zero;

        ripples = new WaterRipples(control.fWaterWidth);
        ripples.MakeWave(control.fWavePower);
        Velin.SetSharedMeshInto(surface, ripples.Mesh, destroysWithNode: false);
        waterSurfaceMaterial = velin.CreateNewMaterial("Velin/ManaWaterSurface");
        waterSurfaceMaterial.SetTexture(ShaderProperty.MainTexture, waterMaskTexture);
        Velin.SetMaterialInto(surface, waterSurfaceMaterial, isShadowOnly: false);
    }

    List<SkinnedMeshRenderer> SetMaterialIntoSphere(string name)
    {
        // One material serves all bodies of a filling, so a colour or mirror texture set on it
        // reaches them together.
        waterSphereMaterial ??= velin.CreateNewMaterial("Velin/ManaWaterSphere");
        var spheres = RenderersOf(name);
        foreach (var sphere in spheres) sphere.Materials = [waterSphereMaterial];
        return spheres;
    }

    void EnableSphere(string name)
    {
        var spheres = SetMaterialIntoSphere(name);
        foreach (var sphere in spheres)
        {
            // Noted before the next two lines change it, or Clean would put back the wrong state.
            waterSphereMeshRenderer.Add((sphere, sphere.Enabled, sphere.Owner.Active));
            sphere.Owner.Active = true;
            sphere.Enabled = true;
        }
        // The mirror picture is taken once per filling, from the centre of the first body; without
        // a body or a probe the water does without it.
        if (spheres is not [var first, ..] || FindProbe() is not { } probe) return;
        probe.Transform.Position = first.WorldBounds.Center;
        probe.RenderProbe();
        waterSphereMaterial?.SetTexture(ShaderProperty.MainTexture, probe.Texture);
    }

    /// <summary>
    /// Clean does not destroy the probe, so one already below the target is used before the
    /// template is copied.
    /// </summary>
    ManaReflectionProbe? FindProbe() => target.GetInChildren<ManaReflectionProbe>()
        ?? (World.Get<Bundles>().Resource<Template>(ProbeTemplate) is { } template
            ? World.Copy(template.Root, target).Get<ManaReflectionProbe>()
            : null);
}
