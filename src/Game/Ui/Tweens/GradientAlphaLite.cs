using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A track that wipes the image on its object in, with a soft edge. Places are parts of the image's rectangle.</summary>
public sealed class GradientAlphaLite : AnimationLite, IShapeEffect
{
    const string Shader = "UI/GradientAlpha";

    static readonly int StartPointId = ShaderProperty.Id("_StartPoint");
    static readonly int DirectionId = ShaderProperty.Id("_FadeDirection");
    static readonly int ProgressId = ShaderProperty.Id("_normalizedProgress");
    static readonly int CurveId = ShaderProperty.Id("_fadeCurve");

    [Setting] Vector2 fadeStartPos;
    [Setting] Vector2 fadeDirection = Vector2.UnitX;
    [Setting] float fadeCurve = 1.5f;
    [Setting] float normalizedProgress;

    Image? image;
    Material? material;

    public Vector2 FadeStartPos
    {
        get => fadeStartPos;
        set
        {
            fadeStartPos = value;
            Show();
        }
    }

    public Vector2 FadeDirection
    {
        get => fadeDirection;
        set
        {
            fadeDirection = value;
            Show();
        }
    }

    public float FadeCurve
    {
        get => fadeCurve;
        set
        {
            fadeCurve = value;
            Show();
        }
    }

    /// <summary>The shader, by the name under which materials find it.</summary>
    public string InitializeShader() => Shader;

    public override void SetProgress(float normalizedProgress)
    {
        this.normalizedProgress = normalizedProgress;
        Show();
    }

    // The place in the texture won't do for the shader: a sprite is only a small part of its sheet.
    void IShapeEffect.Modify(List<CanvasVertex> vertices)
    {
        var area = image!.Rect.Area;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
            vertex.Second = (vertex.Position.AsVector2() - area.Min) / area.Size;
    }

    protected override void OnCreated()
    {
        image = Get<Image>();
        if (image is null)
        {
            Destroy();
            return;
        }
        material = new Material(InitializeShader());
        image.Material = material;
        Show();
    }

    protected override void OnDestroyed() => material?.Destroy();

    void Show()
    {
        if (material is null) return;
        material.SetVector(StartPointId, new(fadeStartPos, 0, 0));
        material.SetVector(DirectionId, new(fadeDirection, 0, 0));
        material.SetFloat(CurveId, fadeCurve);
        material.SetFloat(ProgressId, normalizedProgress);
    }
}
