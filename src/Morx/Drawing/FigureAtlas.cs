namespace Velmor.Morx;

/// <summary>All figures in one texture. A texel tells how deep inside its figure it lies: 0 at the edge, 1 at the deepest.</summary>
static class FigureAtlas
{
    public const int Width = Columns * Cell, Height = Rows * Cell, Bytes = Width * Height * 2;

    /// <summary>A particle's square is larger than its figure by this, so that the edge can be smoothed.</summary>
    public const float Margin = 1.08f;

    const int Cell = 96, Columns = 6, Rows = 3;
    const float CellReach = 1.15f;

    static readonly Lazy<float[]> texels = new(Bake);

    public static ReadOnlySpan<float> Texels => texels.Value;

    /// <summary>Where a point of a figure lies in the texture.</summary>
    public static Vector2 PlaceOf(ParticleFigure figure, Vector2 point) =>
        (new Vector2((int)figure % Columns, (int)figure / Columns) + (point / CellReach + Vector2.One) / 2) / new Vector2(Columns, Rows);

    static float[] Bake()
    {
        var atlas = new float[Width * Height];
        var cell = new float[Cell * Cell];
        foreach (var figure in Enum.GetValues<ParticleFigure>())
        {
            for (var i = 0; i < cell.Length; i++)
                cell[i] = -Figures.Distance(figure, (new Vector2(i % Cell + 0.5f, i / Cell + 0.5f) * 2 / Cell - Vector2.One) * CellReach);
            var deepest = cell.Max();
            var corner = (int)figure / Columns * Cell * Width + (int)figure % Columns * Cell;
            for (var i = 0; i < cell.Length; i++) atlas[corner + i / Cell * Width + i % Cell] = cell[i] / deepest;
        }
        return atlas;
    }
}
