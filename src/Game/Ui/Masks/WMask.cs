using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Lets the graphics below its object show only as far as the image on it is opaque. That image itself is not drawn.</summary>
public sealed class WMask : UiComponent, IResized
{
    static readonly int shaderIdMaskTex = ShaderProperty.Id("_MaskTex");
    static readonly int shaderIdMaskPosition = ShaderProperty.Id("_MaskPosition");
    static readonly int shaderIdMaskPivot = ShaderProperty.Id("_MaskPivot");
    static readonly int shaderIdMaskSize = ShaderProperty.Id("_MaskSize");
    static readonly int shaderIdMaskMat = ShaderProperty.Id("_MaskMatrix");

    /// <summary>The part of the texture that the mask's sprite is.</summary>
    static readonly int shaderIdMaskArea = ShaderProperty.Id("_MaskArea");

    readonly List<Graphic> maskedChildren = [];

    [Setting] string maskShaderStandard = "UI/SoftMask";
    [Setting] string maskShaderFont = "UI/SoftMaskText";

    Image? maskImage;
    Material? maskMaterialStandard;
    Material? maskMaterialFont;

    /// <summary>Masks a graphic that has come after the mask was switched on.</summary>
    public void AddMaskableChild(Graphic graphic)
    {
        SetMaterial(graphic);
        maskedChildren.Add(graphic);
    }

    /// <summary>Forgets a graphic, which stays masked.</summary>
    public void RemoveMaskableChild(Graphic graphic) => maskedChildren.Remove(graphic);

    void IResized.OnResized() => Transform.HasChanged = true;

    protected override void OnCreated()
    {
        maskImage = Get<Image>();
        if (maskImage is null) return;
        maskMaterialStandard = MakeMaterial(maskShaderStandard, maskImage.Sprite);
        maskMaterialFont = MakeMaterial(maskShaderFont, maskImage.Sprite);
    }

    protected override void OnEnabled()
    {
        if (maskImage is null) return;
        maskImage.Enabled = false;
        maskedChildren.Clear();
        CollectBelow(Owner);
        Transform.HasChanged = true;
    }

    protected override void OnLateFrame()
    {
        if (maskImage is null || !Transform.HasChanged) return;
        Transform.HasChanged = false;
        if (FindDrawingCanvas() is not { } canvas) return;
        // Shaders of the interface count in the units of the canvas that draws them.
        var position = canvas.InverseTransformPoint(Transform.Position);
        var rotation = Quaternion.Inverse(canvas.Rotation) * Transform.Rotation;
        var matrix = Matrix4x4.CreateScale(canvas.WorldScale / Transform.WorldScale) * Matrix4x4.CreateFromQuaternion(rotation);
        matrix.Translation = position;
        Place(maskMaterialStandard!, matrix);
        Place(maskMaterialFont!, matrix);
    }

    protected override void OnDisabled()
    {
        maskImage.OrNull()?.Enabled = true;
        foreach (var graphic in maskedChildren) graphic.OrNull()?.Material = null;
    }

    protected override void OnDestroyed()
    {
        maskMaterialStandard?.Destroy();
        maskMaterialFont?.Destroy();
    }

    static Material MakeMaterial(string shader, Sprite? picture)
    {
        var material = new Material(shader);
        if (picture is null) return material;
        material.SetTexture(shaderIdMaskTex, picture.Texture);
        material.SetVector(shaderIdMaskArea, new(picture.TextureArea.Min, picture.TextureArea.Width, picture.TextureArea.Height));
        return material;
    }

    // By each object's own switch: while the mask is being switched on, those below it don't count as active yet.
    void CollectBelow(SceneObject parent)
    {
        foreach (var component in parent.Components)
            if (component is Graphic graphic && graphic != maskImage) AddMaskableChild(graphic);
        foreach (var child in parent.Children)
            if (child.Active) CollectBelow(child);
    }

    void SetMaterial(Graphic graphic)
    {
        if ((graphic is Label ? maskMaterialFont : maskMaterialStandard) is { } material) graphic.Material = material;
    }

    Transform? FindDrawingCanvas()
    {
        for (var o = Owner; o is not null; o = o.Parent)
            if (o.Get<Canvas>() is { IsLayer: true }) return o.Transform;
        return null;
    }

    void Place(Material material, in Matrix4x4 matrix)
    {
        material.SetVector(shaderIdMaskPosition, new(matrix.Translation.X, matrix.Translation.Y, 0, 0));
        material.SetVector(shaderIdMaskSize, new(Rect.Size, 0, 0));
        material.SetVector(shaderIdMaskPivot, new(Rect.Pivot, 0, 0));
        material.SetMatrix(shaderIdMaskMat, matrix);
    }
}
