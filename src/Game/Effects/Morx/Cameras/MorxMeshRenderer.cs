/*
 * Hides the target's own renderer at the start and puts itself on the main MorxCameraRT's list
 * while enabled; that camera's Process then calls Render, which draws the mesh with a private copy
 * of the material.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Takes a mesh out of the scene's drawing and draws it over the main camera's effects.</summary>
public sealed class MorxMeshRenderer : Component
{
    static readonly int CageDropCenter = ShaderProperty.Id("_CageDropCenter");

    [Setting] public SceneObject? TargetObject;
    [Setting] public Material? UseMaterial;
    [Setting] public int UseMaterialPass;

    Material? RenderMaterial;
    MeshRenderer? TargetRenderer;

    public void Render()
    {
        if (RenderMaterial is null || TargetRenderer.OrNull() is not { Mesh: { } mesh } renderer) return;
        // The centre is the parent's position, or this object's own if it has no parent.
        RenderMaterial.SetVector(CageDropCenter, new Vector4((Owner.Parent ?? Owner).Transform.Position, 0));
        DrawingSystem.Of(World).Draw(mesh, renderer.Transform.LocalToWorld, RenderMaterial, UseMaterialPass);
    }

    protected override void OnStarted()
    {
        TargetRenderer = TargetObject.OrNull()?.Get<MeshRenderer>();
        TargetRenderer?.Enabled = false;
        // A copy is used because Render writes the centre into it, which would otherwise change
        // UseMaterial for its other users.
        RenderMaterial = UseMaterial?.Copy();
    }

    /// <summary>
    /// The main MorxCameraRT must be registered by now, or the mesh goes on no list.
    /// </summary>
    protected override void OnEnabled() => MorxCameraRT.MainCameraAttachedInstance?.PushMeshRenderer(this);

    protected override void OnDisabled() => MorxCameraRT.MainCameraAttachedInstance?.RemoveMeshRenderer(this);

    protected override void OnDestroyed() => RenderMaterial?.Destroy();
}
