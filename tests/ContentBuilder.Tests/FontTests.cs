/*
 * Checks the distance fields made from glyph outlines, and the places that glyphs get on pages,
 * with shapes and sizes simple enough to work out by hand.
 */
using SkiaSharp;

namespace Velmor.ContentBuilder.Tests;

public class FontTests
{
    /// <summary>Two crossing bars, one from (0, 4) to (12, 8), one from (4, 0) to (8, 12), and how far a pixel lies inside them.</summary>
    [Theory]
    [InlineData(6, 6, 2.12f)]
    [InlineData(6, 1, 1.5f)]
    [InlineData(1, 6, 1.5f)]
    [InlineData(9, 9, -1.5f)]
    [InlineData(6, -2, -1.5f)]
    public void Distances_count_from_the_edge_of_the_joined_strokes(int x, int y, float inside)
    {
        using var path = new SKPath();
        // Skia counts y downwards, so the bar between heights 4 and 8 lies between -8 and -4.
        path.AddRect(new SKRect(0, -8, 12, -4));
        path.AddRect(new SKRect(4, -12, 8, 0));
        var field = DistanceField.Of(GlyphOutline.Of(path), spread: 4)!;
        // The cross covers 0 to 12, and the spread adds 4 on each side: from -4, 20 wide.
        Assert.Equal((-4, -4, 20, 20), (field.X, field.Y, field.Width, field.Height));
        // The edge is 127.5, and rows count from the top. Pixel (6, 6) has its centre at 6.5, so
        // the nearest edge of the cross is the corner (8, 8), 2.12 away.
        Assert.Equal(127.5f + inside / 4 * 127.5f, field[x + 4, 19 - (y + 4)], 1f);
    }

    [Fact]
    public void Letters_keep_apart_on_their_pages()
    {
        var letters = Enumerable.Range(0, 300).Select(i => (Width: 10 + i % 17, Height: 40 - i / 10)).ToList();
        var pages = GlyphPages.Fit(letters);
        Assert.Contains(pages.Places, p => p.Page > 0);
        var taken = new HashSet<(int, int, int)>();
        // Both loops run one pixel past the letter, so two letters that merely touch would claim
        // the same pixel and fail.
        for (var i = 0; i < letters.Count; i++)
            for (var x = 0; x <= letters[i].Width; x++)
                for (var y = 0; y <= letters[i].Height; y++)
                    Assert.True(taken.Add((pages.Places[i].Page, pages.Places[i].X + x, pages.Places[i].Y + y)));
        Assert.All(taken, p => Assert.InRange(Math.Max(p.Item2, p.Item3), 0, pages.Size - 1));
    }
}
