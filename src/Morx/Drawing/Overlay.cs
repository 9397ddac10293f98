namespace Velmor.Morx;

/// <summary>Writes lines for developers at the left, in letters of three by five dots.</summary>
static class Overlay
{
    const int Dot = 3, MostLines = 24;

    /// <summary>Which part of the picture's height stays free above: there the game has signs of its own.</summary>
    const float Free = 0.3f;

    const string Letters = "0123456789abcdefghijklmnopqrstuvwxyz_";

    /// <summary>For each letter five rows from the top, three bits a row.</summary>
    static readonly string[] Rows =
    [
        "75557", "26227", "71747", "71717", "55711", "74717", "74757", "71122", "75757", "75717", "25755", "65656", "34443", "65556",
        "74647", "74644", "34553", "55755", "72227", "11152", "55655", "44447", "57755", "65555", "25552", "65644", "25563", "65655",
        "34216", "72222", "55557", "55552", "55775", "55255", "55222", "71247", "00007",
    ];

    /// <summary>Places are pixels from the upper left corner.</summary>
    public static void Write(Batch batch, int height, IEnumerable<string> lines)
    {
        var top = MathF.Round(height * Free / Dot);
        foreach (var (number, line) in lines.Take(MostLines).Index())
        {
            var corner = new Vector2(4, top + number * 7);
            Fill(batch, corner - Vector2.One, new(line.Length * 4 + 1, 7), new(0, 0, 0, 0.7f));
            for (var dot = 0; dot < line.Length * 15; dot++)
            {
                var (place, row, column) = (dot / 15, dot % 15 / 3, dot % 3);
                if (Letters.IndexOf(char.ToLowerInvariant(line[place])) is >= 0 and var letter && (Rows[letter][row] & 4 >> column) != 0)
                    Fill(batch, corner + new Vector2(place * 4 + column, row), Vector2.One, Vector4.One);
            }
        }
    }

    static void Fill(Batch batch, Vector2 corner, Vector2 size, Vector4 color)
    {
        var paint = new Vertex { Color = color, InAtlas = FigureAtlas.PlaceOf(ParticleFigure.Square, default) };
        batch.Quad(At(0, 0), At(size.X, 0), At(size.X, size.Y), At(0, size.Y));

        Vertex At(float x, float y) => paint with { Position = new((corner + new Vector2(x, y)) * Dot, 0) };
    }
}
