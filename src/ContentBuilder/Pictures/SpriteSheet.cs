using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Draws small pictures onto one texture, so that an interface made of them is drawn in few steps.</summary>
public sealed class SpriteSheet
{
    /// <summary>Clear pixels around each picture: neighbours must not show at its edges when it is stretched.</summary>
    const int Gap = 2;

    /// <summary>Widths that are tried are multiples of this.</summary>
    const int WidthStep = 16;

    /// <summary>The widest and highest texture that every machine draws.</summary>
    const int Largest = 4096;

    const string KeyCapEnding = " key";

    /// <summary>For a pad's button, the picture that takes its place while mouse or finger is used.</summary>
    readonly Dictionary<string, string> touchSigns = [];

    readonly List<Drawing> drawings = [];

    /// <summary>Adds a picture.</summary>
    /// <param name="border">Widths of the edges that keep their size when the picture is stretched: left, bottom, right, top.</param>
    /// <param name="draw">Draws it, from the upper left corner.</param>
    public void Add(string name, int width, int height, Vector4 border, Action<SKCanvas> draw) =>
        drawings.Add(new(name, width, height, border, draw));

    /// <summary>Adds a picture whose four edges are equally wide.</summary>
    public void Add(string name, int width, int height, float border, Action<SKCanvas> draw) =>
        Add(name, width, height, new Vector4(border), draw);

    public bool Has(string name) => drawings.Exists(d => d.Name == name);

    /// <summary>Adds the key that is shown in the place of a pad's button while the player uses no pad.</summary>
    public void AddKeyCap(string button, int width, int height, Action<SKCanvas> draw) =>
        Add(button + KeyCapEnding, width, height, 0, draw);

    /// <summary>Adds the key that stands in for a button's key cap while text is typed.</summary>
    public void AddTypingKeyCap(string button, int width, int height, Action<SKCanvas> draw) =>
        AddKeyCap(button + KeyCapEnding, width, height, draw);

    /// <summary>Lets a picture of the sheet take the place of a pad's button while the player uses mouse or finger.</summary>
    public void SetTouchSign(string button, string sign) => touchSigns[button] = sign;

    public SpriteAtlas Make()
    {
        var (width, height) = Place();
        var picture = new Picture(width, height);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            foreach (var drawing in drawings)
            {
                canvas.Save();
                canvas.Translate(drawing.X, drawing.Y);
                canvas.ClipRect(new SKRect(0, 0, drawing.Width, drawing.Height));
                drawing.Draw(canvas);
                canvas.Restore();
            }
        }
        Straighten(MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan()), picture);
        foreach (var drawing in drawings) Frame(drawing, picture);
        return new SpriteAtlas(drawings.Where(d => !d.Name.EndsWith(KeyCapEnding)).ToDictionary(d => d.Name, SpriteOf));

        Sprite SpriteOf(Drawing d) => new()
        {
            Name = d.Name,
            Texture = picture,
            Area = new Rect(d.X, height - d.Y - d.Height, d.Width, d.Height),
            Border = d.Border,
            KeyCap = drawings.Find(key => key.Name == d.Name + KeyCapEnding) is { } cap ? SpriteOf(cap) : null,
            TouchSign = touchSigns.TryGetValue(d.Name, out var sign) ? SpriteOf(drawings.First(other => other.Name == sign)) : null,
        };
    }

    /// <summary>Finds the width that leaves the least of the texture empty, since the player's machine holds the empty part too.</summary>
    (int Width, int Height) Place()
    {
        var narrowest = drawings.Max(d => d.Width) + 2 * Gap;
        var best = Enumerable.Range(0, Largest / WidthStep)
            .Select(i => narrowest + i * WidthStep)
            .TakeWhile(width => width == narrowest || width <= Largest)
            .Select(width => (Width: width, Height: Place(width)))
            .Where(size => size.Height <= Largest)
            .MinBy(size => (long)size.Width * size.Height);
        if (best.Width == 0) throw new InvalidOperationException($"{drawings.Count} pictures don't fit on a sheet of {Largest} pixels");
        Place(best.Width);
        return best;
    }

    /// <summary>Places all pictures in rows, from high ones to low ones, and answers how high they stand together.</summary>
    int Place(int width)
    {
        var (x, y, rowHeight) = (Gap, Gap, 0);
        foreach (var drawing in drawings.OrderByDescending(d => d.Height))
        {
            if (x + drawing.Width + Gap > width) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
            (drawing.X, drawing.Y) = (x, y);
            x += drawing.Width + Gap;
            rowHeight = Math.Max(rowHeight, drawing.Height);
        }
        return y + rowHeight + Gap;
    }

    // Skia multiplies colours with their alpha, textures don't. A clear pixel takes the colour of a neighbour, since it shows
    // through wherever the edge is drawn between two pixels.
    static void Straighten(ReadOnlySpan<Color32> from, Picture to)
    {
        for (var i = 0; i < to.Pixels.Length; i++)
        {
            var (c, a) = (from[i], from[i].A);
            if (a > 0) to.Pixels[i] = new(Part(c.R, a), Part(c.G, a), Part(c.B, a), a);
        }
        ReadOnlySpan<int> neighbours = [-1, 1, -to.Width, to.Width, -to.Width - 1, -to.Width + 1, to.Width - 1, to.Width + 1];
        for (var i = 0; i < to.Pixels.Length; i++)
        {
            if (from[i].A > 0) continue;
            foreach (var step in neighbours)
                if (i + step >= 0 && i + step < from.Length && from[i + step].A > 0) to.Pixels[i] = to.Pixels[i + step] with { A = 0 };
        }
    }

    // Repeats the edges once outside, so that a picture which meets its like shows no seam.
    static void Frame(Drawing d, Picture picture)
    {
        for (var y = -1; y <= d.Height; y++)
            for (var x = -1; x <= d.Width; x++)
                picture.Pixels[(d.Y + y) * picture.Width + d.X + x] =
                    picture.Pixels[(d.Y + Math.Clamp(y, 0, d.Height - 1)) * picture.Width + d.X + Math.Clamp(x, 0, d.Width - 1)];
    }

    static byte Part(byte value, byte alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);

    sealed record Drawing(string Name, int Width, int Height, Vector4 Border, Action<SKCanvas> Draw)
    {
        internal int X { get; set; }

        internal int Y { get; set; }
    }
}
