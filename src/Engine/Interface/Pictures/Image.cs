using System.Numerics;

namespace Velmor.Engine;

/// <summary>How a sprite fills the rectangle of an <see cref="Image"/>.</summary>
public enum ImageType
{
    /// <summary>Stretched.</summary>
    Simple,
    /// <summary>The border keeps its size and only the middle is stretched.</summary>
    Sliced,
    /// <summary>The middle is repeated.</summary>
    Tiled,
    /// <summary>Shown in part, as a gauge or a dial.</summary>
    Filled,
}

/// <summary>Shows a sprite, or a plain surface when it has none.</summary>
public sealed class Image : Graphic, IMeasured
{
    Sprite? sprite;
    ImageType type;
    bool fillCenter = true, keepAspect, fillClockwise = true;
    FillMethod fillMethod = FillMethod.Radial360;
    FillOrigin fillOrigin;
    float fillAmount = 1f;

    [Setting] public Sprite? Sprite { get => sprite.OrNull(); set => Set(ref sprite, value, changesSize: true); }

    [Setting] public ImageType Type { get => type; set => Set(ref type, value, changesSize: true); }

    /// <summary>Whether a sliced or tiled picture has a middle.</summary>
    [Setting] public bool FillCenter { get => fillCenter; set => Set(ref fillCenter, value); }

    /// <summary>Shows a simple or filled sprite in its own proportions, in the middle of the rectangle.</summary>
    [Setting] public bool KeepAspect { get => keepAspect; set => Set(ref keepAspect, value); }

    [Setting] public FillMethod FillMethod { get => fillMethod; set => Set(ref fillMethod, value); }

    [Setting] public FillOrigin FillOrigin { get => fillOrigin; set => Set(ref fillOrigin, value); }

    [Setting] public bool FillClockwise { get => fillClockwise; set => Set(ref fillClockwise, value); }

    /// <summary>From 0 for nothing to 1 for all of a filled picture.</summary>
    [Setting] public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0f, 1f)); }

    /// <summary>Touches count only where the sprite is at least this opaque; 0 takes them all.</summary>
    [Setting] public float HitAlpha { get; set; }

    /// <summary>Takes the size of the sprite.</summary>
    public void SetNativeSize()
    {
        if (Sprite is not { } shown) return;
        Rect.AnchorMax = Rect.AnchorMin;
        Rect.SizeDelta = shown.Area.Size;
    }

    public LayoutNeeds Measure(int axis)
    {
        if (Sprite is not { } shown) return default;
        // A sliced picture may be as small as its border; any other asks for the sprite's own size.
        if (type is ImageType.Sliced or ImageType.Tiled)
            return new(0f, axis == 0 ? shown.Border.X + shown.Border.Z : shown.Border.Y + shown.Border.W);
        return new(0f, shown.Area.Size[axis]);
    }

    public override bool IsHit(Vector2 local)
    {
        if (HitAlpha <= 0f || Sprite is not { Texture: Picture picture } shown) return true;
        var area = PictureArea;
        if (!area.Contains(local)) return false;
        var at = type == ImageType.Sliced
            ? new Vector2(SlicedPixel(local.X - area.X, area.Width, shown, 0), SlicedPixel(local.Y - area.Y, area.Height, shown, 1))
            : (local - area.Min) / area.Size * shown.Area.Size;
        var x = Math.Clamp((int)(shown.Area.X + at.X), 0, picture.Width - 1);
        var y = Math.Clamp((int)(shown.Area.Y + at.Y), 0, picture.Height - 1);
        return picture.Pixels[(picture.Height - 1 - y) * picture.Width + x].A >= HitAlpha * 255f;
    }

    internal override int UsualQuads => type == ImageType.Sliced ? 9 : 1;

    protected override void Build(Shape to)
    {
        var color = (Color32)Color;
        if (Sprite?.ShownIn(World) is not { } shown)
        {
            var plain = to.Part(null, Material);
            if (type == ImageType.Filled) AddFilled(plain, Rect.Area, new(0, 0, 1, 1));
            else plain.AddQuad(Rect.Area, default, color);
            return;
        }
        var part = to.Part(shown.Texture, Material);
        switch (type)
        {
            case ImageType.Sliced:
                ImageGrid.Add(part, shown, Rect.Area, color, fillCenter, tiled: false);
                break;
            case ImageType.Tiled:
                ImageGrid.Add(part, shown, Rect.Area, color, fillCenter, tiled: true);
                break;
            case ImageType.Filled:
                AddFilled(part, PictureArea, shown.TextureArea);
                break;
            default:
                part.AddQuad(PictureArea, shown.TextureArea, color);
                break;
        }

        void AddFilled(ShapePart filled, Rect area, Rect texture) =>
            ImageFill.Add(filled, area, texture, color, fillMethod, fillOrigin, fillAmount, fillClockwise);
    }

    /// <summary>The part of the rectangle that the sprite covers.</summary>
    Rect PictureArea
    {
        get
        {
            var area = Rect.Area;
            if (!keepAspect || type is ImageType.Sliced or ImageType.Tiled || Sprite is not { } shown) return area;
            var scale = MathF.Min(area.Width / shown.Area.Width, area.Height / shown.Area.Height);
            var size = shown.Area.Size * scale;
            var min = area.Min + (area.Size - size) * Rect.Pivot;
            return new Rect(min.X, min.Y, size.X, size.Y);
        }
    }

    static float SlicedPixel(float at, float length, Sprite shown, int axis)
    {
        var (low, high) = axis == 0 ? (shown.Border.X, shown.Border.Z) : (shown.Border.Y, shown.Border.W);
        var pixels = shown.Area.Size[axis];
        if (at < low) return at;
        if (at > length - high) return pixels - (length - at);
        return low + (at - low) / MathF.Max(1f, length - low - high) * (pixels - low - high);
    }

    void Set<T>(ref T field, T value, bool changesSize = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkShape();
        if (changesSize && IsRunning) LayoutQueue.Mark(Owner);
    }
}
