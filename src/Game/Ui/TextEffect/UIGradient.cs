/*
 * Works on the graphic's vertices and, for a label, on its material. ModifyMesh first multiplies
 * each vertex colour by a gradient colour taken from the vertex's place in the rectangle, then has
 * SetShadow put shifted copies in front. Several of these effects may sit on one object: each
 * counts the shadows of those before it to find the graphic's own vertices. The gradient
 * properties pass through Set, which marks the vertices dirty on a change, while outline and
 * dilation go straight to the label's material, first in OnStarted.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>Colours the picture or label on its object from one colour to another, and lays a shadow under it.</summary>
public sealed class UIGradient : BaseMeshEffect
{
    const float DEFAULT_OUTLINE_THICKNESS = 0.3f;
    /// <summary>
    /// The sine of -90 degrees is -1 and the cosine 0, so the way to the first colour is (-1, 0),
    /// straight left.
    /// </summary>
    const float LeftToRight = -90;
    const float Gamma = 2.2f;

    [Setting] bool isFontChange;
    [Setting] QtxFontType fontType;
    [Setting] Direction grandientDirection;

    /// <summary>At the left or upper edge.</summary>
    [Setting] Color grandientColor1 = Color.White;

    [Setting] Color grandientColor2 = Color.White;

    /// <summary>The third and fourth colour, and the second offset, are kept but colour nothing.</summary>
    [Setting] Color grandientColor3 = Color.White;

    [Setting] Color grandientColor4 = Color.White;
    [Setting] Color32 customOutlineColor = UIConstValues.WHITE;
    [Setting] float grandientRotation;
    [Setting] float grandientOffset1;
    [Setting] float grandientOffset2;
    [Setting] ColorSpace grandientColorSpace = ColorSpace.Uninitialized;
    [Setting] bool grandientIgnoreAspectRatio = true;
    [Setting] float faceDilate = 0.4f;
    [Setting] float outlineThickness = 0.35f;

    /// <summary>The shadow is only as opaque as what throws it.</summary>
    [Setting] bool useGraphicAlpha = true;

    /// <summary>
    /// An alpha of 0 switches the shadow off, and no vertices are added.
    /// </summary>
    [Setting] Color shadowEffectColor = Color.Black;
    [Setting] Vector2 shadowEffectDistance = new(1, -1);

    public enum Direction
    {
        HORIZONTAL,
        VERTICAL,
        ANGLE,
        DIAGONAL,
    }

    /// <summary>Into which form the mixed colour is turned.</summary>
    public enum ColorSpace
    {
        Uninitialized = -1,
        Gamma,
        Linear,
    }

    public Graphic? TargetGraphic => BaseGraphic;

    public Direction GradientDirection { get => grandientDirection; set => Set(ref grandientDirection, value); }

    public Color GradientColor1 { get => grandientColor1; set => Set(ref grandientColor1, value); }

    public Color GradientColor2 { get => grandientColor2; set => Set(ref grandientColor2, value); }

    public Color GradientColor3 { get => grandientColor3; set => Set(ref grandientColor3, value); }

    public Color GradientColor4 { get => grandientColor4; set => Set(ref grandientColor4, value); }

    public float GradientOffset { get => grandientOffset1; set => Set(ref grandientOffset1, value); }

    public ColorSpace GradientColorSpace { get => grandientColorSpace; set => Set(ref grandientColorSpace, value); }

    public bool GradientIgnoreAspectRatio { get => grandientIgnoreAspectRatio; set => Set(ref grandientIgnoreAspectRatio, value); }

    /// <summary>In degrees.</summary>
    public float GradientRotation
    {
        // Horizontal and vertical have fixed angles. A rotation set meanwhile is stored, but shows
        // only with ANGLE or DIAGONAL.
        get => grandientDirection switch
        {
            Direction.HORIZONTAL => LeftToRight,
            Direction.VERTICAL => 0,
            _ => grandientRotation,
        };
        set => Set(ref grandientRotation, value);
    }

    public Vector2 GradientOffset2
    {
        get => new(grandientOffset2, grandientOffset1);
        set
        {
            Set(ref grandientOffset2, value.X);
            Set(ref grandientOffset1, value.Y);
        }
    }

    bool ThrowsShadow => IsRunning && shadowEffectColor.A > 0;

    public void SetOutlineColor()
    {
        SetOutlineThickness(DEFAULT_OUTLINE_THICKNESS);
        BaseQtx?.OwnMaterial.SetColor(TextMaterial.OutlineColor, customOutlineColor);
    }

    public void SetOutlineThickness(float thickness) => BaseQtx?.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, thickness);

    public void SetFaceDilate(float dilate) => BaseQtx?.OwnMaterial.SetFloat(TextMaterial.FaceDilate, dilate);

    public override void ModifyMesh(List<CanvasVertex> vertices)
    {
        var area = Rect.Area;
        // The loop divides by the area's size, so a flat rectangle has to stop here.
        if (!IsRunning || area.Width <= 0 || area.Height <= 0) return;
        var towardsFirst = WayToFirstColor(area);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            var fromMiddle = (vertex.Position.AsVector2() - area.Center) / area.Size;
            // This is the first colour's share. Horizontally without offset, the left edge gives
            // -0.5 * -1 + 0.5 = 1 and the right edge 0. A positive offset shifts the whole graphic
            // towards the first colour.
            var part = Vector2.Dot(fromMiddle, towardsFirst) + 0.5f + grandientOffset1;
            vertex.Color = (Color32)(vertex.Color * InColorSpace(Color.Lerp(grandientColor2, grandientColor1, part)));
        }
        // The shadow comes after the colouring, so its copies take the gradient's alpha into
        // account but are not tinted by this gradient.
        SetShadow(vertices);
    }

    /// <summary>Puts copies of the graphic's own vertices, which are the last ones, before all others.</summary>
    public void SetShadow(List<CanvasVertex> vertices)
    {
        if (!ThrowsShadow) return;
        var before = vertices.Count;
        // Each earlier shadow added one more set of the same size. With one of them and 8
        // vertices, 8 / 2 = 4 are the graphic's own.
        var graphicVertexCount = before / (1 + CountEarlierShadows());
        CollectionsMarshal.SetCount(vertices, before + graphicVertexCount);
        // The span is taken only after SetCount, which may move the list to a larger array.
        var all = CollectionsMarshal.AsSpan(vertices);
        // Everything moves back by one set, then the last set is copied to the front. With 8
        // vertices and a set of 4, 0 to 7 go to 4 to 11, and 8 to 11 are copied to 0 to 3.
        all[..before].CopyTo(all[graphicVertexCount..]);
        all[before..].CopyTo(all);
        foreach (ref var vertex in all[..graphicVertexCount])
        {
            var opacity = useGraphicAlpha ? ((Color)vertex.Color).A : 1;
            vertex.Position += new Vector3(shadowEffectDistance, 0);
            vertex.Color = (Color32)shadowEffectColor.WithAlpha(shadowEffectColor.A * opacity);
        }
    }

    protected override void OnStarted()
    {
        if (isFontChange && LanguageManager.Instance is { } fonts) BaseQtx?.Font = fonts.GetFontLocalized(fontType);
        SetOutlineColor();
        // This must follow SetOutlineColor, which resets the width to its default of 0.3.
        SetOutlineThickness(outlineThickness);
        SetFaceDilate(faceDilate);
    }

    static Color Raised(Color color, float power) => new(Raised(color.R, power), Raised(color.G, power), Raised(color.B, power), color.A);

    /// <summary>
    /// A negative channel raised to a broken power would give NaN, so it counts as 0.
    /// </summary>
    static float Raised(float channel, float power) => MathF.Pow(MathF.Max(channel, 0), power);

    Vector2 WayToFirstColor(Rect area)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(GradientRotation));
        var followsShape = !grandientIgnoreAspectRatio && grandientDirection is Direction.ANGLE or Direction.DIAGONAL;
        // Scaling the cosine by height / width fits the direction to the shape. At 45 degrees in a
        // 200 by 100 area, (0.71, 0.35) becomes about (0.89, 0.45) at length 1.
        return followsShape ? Vector2.Normalize(new(sin, cos * area.Height / area.Width)) : new(sin, cos);
    }

    Color InColorSpace(Color color) => grandientColorSpace switch
    {
        ColorSpace.Gamma => Raised(color, 1 / Gamma),
        ColorSpace.Linear => Raised(color, Gamma),
        _ => color,
    };

    int CountEarlierShadows()
    {
        var count = 0;
        // The loop ends at this component itself, so it must be among its owner's components.
        // Effects that throw no shadow added no vertices and are left out.
        for (var i = 0; Owner.Components[i] != this; i++)
            if (Owner.Components[i] is UIGradient { ThrowsShadow: true }) count++;
        return count;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetVerticesDirty();
    }
}
