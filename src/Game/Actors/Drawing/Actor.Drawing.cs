/*
 * Keeps an actor's visibility, alpha, flash, tint and shadow reception in step with its renderers
 * and materials. SetDrawStatus is the main entry: it passes alpha and flash on, hides at once, and
 * leaves a request to show in needUpdateDrawStatus, which ShowIfWanted carries out later. Shader
 * values reach the materials of all rendererGroups through SetOnMaterials, while visibility works
 * on ObjAdapter.Renderers, whose order gives the bits of RenderMask.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// Whether the model is shown, and how it fades and flashes.
partial class Actor
{
    static readonly int AlphaProperty = ShaderProperty.Id("_AlphaRatio");
    static readonly int FlashProperty = ShaderProperty.Id("_FlashRatio");
    static readonly int MultiplyProperty = ShaderProperty.Id("_MultiplyColor");
    static readonly int FurDetailProperty = ShaderProperty.Id("_MaximumLOD");

    Material[] furMaterialArray = [];
    bool needUpdateDrawStatus;
    bool isShadowRecv = true;

    public bool IsDrawing { get; set; } = true;

    /// <summary>A bit for each renderer that may be shown; the 33rd shares the first.</summary>
    public int RenderMask { get; set; } = ~0;

    public float AlphaRatio { get; private set; } = 1;

    public float FlashRatio { get; private set; }

    public ObjectAdapter.RendererGroup[] rendererGroups => ObjAdapter.rendererGroups;

    /// <summary>Hiding happens at once, showing in the next frame.</summary>
    public virtual void SetDrawStatus(bool isDraw, float alpha, float flash)
    {
        // Without a model nothing is remembered either, so the same alpha and flash still count as
        // changes once there is one.
        if (modelChild is null) return;
        UpdateTransparency(alpha);
        UpdateWhiteFlash(flash);
        // Written anew by each call: hiding also cancels a showing that is still waiting, and a
        // model already shown needs none.
        needUpdateDrawStatus = isDraw && !IsDrawing;
        if (!isDraw && IsDrawing) UpdateDrawStatus(false);
    }

    public void UpdateDrawStatus(bool isDraw)
    {
        var renderers = ObjAdapter.Renderers;
        for (var order = 0; order < renderers.Length; order++) renderers[order].Enabled = isDraw && (RenderMask & 1 << order) != 0;
        IsDrawing = isDraw;
    }

    /// <summary>
    /// Changes only the mask. The renderer itself follows at the next UpdateDrawStatus, unless the
    /// caller switches it as well, as SetNodeActive does.
    /// </summary>
    public void SetRendererFlag(int order, bool flag) => RenderMask = flag ? RenderMask | 1 << order : RenderMask & ~(1 << order);

    public void UpdateTransparency(float alpha)
    {
        // The materials are written only on a change. SetAlpha called directly leaves AlphaRatio
        // as it was, so asking here for the remembered value afterwards writes nothing.
        if (MathUtils.Approximately(alpha, AlphaRatio)) return;
        SetAlpha(alpha);
        AlphaRatio = alpha;
    }

    public virtual void UpdateWhiteFlash(float flash)
    {
        if (MathUtils.Approximately(flash, FlashRatio)) return;
        SetFlash(flash);
        FlashRatio = flash;
    }

    public virtual void SetAlpha(float alpha) => SetOnMaterials(AlphaProperty, alpha);

    /// <summary>
    /// Squared, so that weak flashes come out weaker still: 0.5 reaches the shader as 0.25.
    /// FlashRatio keeps the plain value.
    /// </summary>
    public virtual void SetFlash(float flash) => SetOnMaterials(FlashProperty, flash * flash);

    public virtual void SetMultiplyColor(Color color) => SetOnMaterials(MultiplyProperty, color);

    public void UpdateRecvShadow(bool receive)
    {
        if (receive == isShadowRecv) return;
        isShadowRecv = receive;
        foreach (var renderer in ObjAdapter.Renderers) renderer.ReceivesShadows = receive;
    }

    /// <summary>Answers the former material, which belongs to the caller from now on; null when nothing was changed.</summary>
    public Material? ChangeRenderMaterial(int groupIndex, int rendererIndex, int subMeshIndex, Material? material) =>
        material.Exists() && (uint)groupIndex < rendererGroups.Length
            ? rendererGroups[groupIndex].Replace(rendererIndex, subMeshIndex, material)
            : null;

    /// <summary>
    /// A copy taken at the time of the call; UpdateFurDetail does nothing while it is empty.
    /// </summary>
    public void CreateFurMaterialArray() => furMaterialArray = [.. rendererGroups.SelectMany(group => group.furMaterials)];

    void ShowIfWanted()
    {
        if (needUpdateDrawStatus) UpdateDrawStatus(true);
        needUpdateDrawStatus = false;
    }

    /// <summary>Fur is told how far off the camera is, in whole units.</summary>
    void UpdateFurDetail()
    {
        if (furMaterialArray.Length == 0 || Current.MainCamera is not { } camera) return;
        // The fraction is cut off, not rounded: 7.9 becomes 7.
        var distance = MathF.Truncate(Vector3.Distance(Transform.LocalPosition, camera.Transform.LocalPosition));
        foreach (var fur in furMaterialArray) fur.SetFloat(FurDetailProperty, distance);
    }

    /// <summary>
    /// A single number travels in the vector's first component.
    /// </summary>
    void SetOnMaterials(int property, float value) => SetOnMaterials(property, new Vector4(value, 0, 0, 0));

    // A shader that doesn't know a property passes it over.
    void SetOnMaterials(int property, Vector4 value)
    {
        foreach (var group in rendererGroups)
            foreach (var material in group.Materials) material.SetVector(property, value);
    }
}
