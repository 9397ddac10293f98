using System.Numerics;

namespace Velmor.Engine;

/// <summary>One letter or sign of a font. All lengths are in pixels of the font's picture.</summary>
/// <param name="Area">Its place in the picture, from the lower left corner, with the room around it in which distances fade out.</param>
/// <param name="Channel">The colour channel that holds it: 0 for red to 3 for alpha.</param>
/// <param name="Offset">From the pen on the baseline to the lower left corner of the area.</param>
/// <param name="Advance">How far the pen moves on.</param>
public readonly record struct Glyph(Rect Area, int Channel, Vector2 Offset, float Advance);

/// <summary>The heights that lines are built from, in pixels of the font's picture, counted from the baseline.</summary>
public readonly record struct FontMetrics(float Ascender, float Descender, float LineHeight, float CapHeight, float SmallHeight);

/// <summary>
/// Letters as distances from their outlines, so that they stay sharp at every size and can grow, shrink and carry outlines.
/// Four pages share a picture, one in each colour channel.
/// </summary>
public sealed class Font : Asset, IPacked<Font>
{
    /// <summary>How deep fallbacks of fallbacks are searched; fonts may name each other.</summary>
    const int FallbackDepth = 3;

    Material? material;

    public required Picture Picture { get; init; }

    /// <summary>Pixels of the picture in one em.</summary>
    public required float Size { get; init; }

    /// <summary>How many pixels from an outline the distances reach, to both sides.</summary>
    public required float Spread { get; init; }

    public required FontMetrics Metrics { get; init; }

    /// <summary>By code point.</summary>
    public required IReadOnlyDictionary<int, Glyph> Glyphs { get; init; }

    /// <summary>A place in the picture that is filled in all channels, for lines.</summary>
    public required Vector2 Solid { get; init; }

    /// <summary>Asked in their order for what this font lacks.</summary>
    public List<Font> Fallbacks { get; init; } = [];

    /// <summary>What texts in this font are drawn with unless they have a material of their own.</summary>
    public Material Material
    {
        get => material.OrNull() ?? (material = new Material(TextMaterial.Shader) { Name = Name });
        set => material = value;
    }

    /// <summary>Finds a letter here or in the fallbacks.</summary>
    public bool TryFind(int code, out Font font, out Glyph glyph) => TryFind(code, FallbackDepth, out font, out glyph);

    public static Font Read(AssetReader reader)
    {
        var font = new Font
        {
            Picture = reader.ReadReference<Picture>() ?? throw new InvalidDataException("the picture is missing"),
            Size = reader.ReadFloat(),
            Spread = reader.ReadFloat(),
            Metrics = reader.ReadValue<FontMetrics>(),
            Solid = reader.ReadValue<Vector2>(),
            Glyphs = reader.ReadAll<PackedGlyph>().ToDictionary(static g => g.Code, static g => g.Glyph),
            material = reader.ReadReference<Material>(),
        };
        for (var left = reader.ReadCount(4); left > 0; left--)
            if (reader.ReadReference<Font>() is { } fallback) font.Fallbacks.Add(fallback);
        return font;
    }

    public void Write(AssetWriter writer)
    {
        writer.WriteReference(Picture);
        writer.Write(Size);
        writer.Write(Spread);
        writer.WriteValue(Metrics);
        writer.WriteValue(Solid);
        writer.WriteAll<PackedGlyph>([.. Glyphs.Select(static g => new PackedGlyph(g.Key, g.Value))]);
        writer.WriteReference(material);
        writer.Write(Fallbacks.Count);
        foreach (var fallback in Fallbacks) writer.WriteReference(fallback);
    }

    bool TryFind(int code, int depth, out Font font, out Glyph glyph)
    {
        font = this;
        if (Glyphs.TryGetValue(code, out glyph)) return true;
        if (depth == 0) return false;
        foreach (var fallback in Fallbacks)
            if (fallback.Exists() && fallback.TryFind(code, depth - 1, out font, out glyph)) return true;
        return false;
    }

    readonly record struct PackedGlyph(int Code, Glyph Glyph);
}
