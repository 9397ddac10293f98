namespace Velmor.ContentBuilder;

/// <summary>Finds places for letters on four pages of one size, in rows from high letters to low ones.</summary>
sealed class GlyphPages
{
    internal const int PageCount = 4;

    /// <summary>Between neighbours, so that none shows at another's edge.</summary>
    const int Gap = 2;

    /// <summary>The side of the filled square in the upper left corner of every page, which lines through letters are cut from.</summary>
    internal const int SolidSize = 4;

    const int Largest = 8192;

    const int FirstX = SolidSize + Gap;

    GlyphPages(int size) => Size = size;

    internal int Size { get; }

    /// <summary>Page, left edge and upper edge of each letter, in the order in which they were given.</summary>
    internal List<(int Page, int X, int Y)> Places { get; } = [];

    /// <summary>The smallest pages that hold all; letters must come with falling heights.</summary>
    internal static GlyphPages Fit(IReadOnlyList<(int Width, int Height)> letters)
    {
        for (var size = 64; size <= Largest; size *= 2)
        {
            var pages = new GlyphPages(size);
            if (pages.Place(letters)) return pages;
        }
        throw new InvalidOperationException($"{letters.Count} letters don't fit into a picture of {Largest} pixels");
    }

    bool Place(IReadOnlyList<(int Width, int Height)> letters)
    {
        var (page, x, y, rowHeight) = (0, FirstX, Gap, 0);
        foreach (var (width, height) in letters)
        {
            if (x + width + Gap > Size) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
            if (y + height + Gap > Size) (page, x, y, rowHeight) = (page + 1, FirstX, Gap, 0);
            if (page == PageCount || width + FirstX + Gap > Size || height + 2 * Gap > Size) return false;
            Places.Add((page, x, y));
            x += width + Gap;
            rowHeight = Math.Max(rowHeight, height);
        }
        return true;
    }
}
