namespace Velmor.Morx;

/// <summary>Makes the triangles of one particle, all in its colours. Places and directions are in the camera's space.</summary>
readonly ref struct Brush(Batch batch, Vertex paint, ParticleFigure figure, bool isOrthographic)
{
    const int GemSides = 5, TubeSides = 20;

    /// <summary>A gem is widest at this share of its height, and reaches that far into the ground.</summary>
    const float GemGirdle = 0.62f, GemRoot = 0.4f;

    /// <summary>The way from a place to the eye.</summary>
    public Vector3 ToEye(Vector3 place) => isOrthographic ? Vector3.UnitZ : Unit(-place, Vector3.UnitZ);

    public static Vector3 Unit(Vector3 way, Vector3 otherwise) => way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : otherwise;

    /// <summary>The figure, reaching from its middle by these two to its right and upper edges.</summary>
    public void Card(Vector3 middle, Vector3 right, Vector3 up)
    {
        var reach = batch.Texture == 0 ? FigureAtlas.Margin : 1;
        (right, up) = (right * reach, up * reach);
        batch.Quad(
            At(middle - right - up, -reach, -reach), At(middle + right - up, reach, -reach),
            At(middle + right + up, reach, reach), At(middle - right + up, -reach, reach));
    }

    /// <summary>A band through places that faces the camera. It has the figure's colours from side to side.</summary>
    /// <param name="places">From its head to its tail.</param>
    /// <param name="width">At its widest.</param>
    /// <param name="widths">Shares of that, from head to tail.</param>
    public void Band(scoped ReadOnlySpan<Vector3> places, float width, in Course widths)
    {
        Vertex left = default, right = default;
        for (var i = 0; i < places.Length; i++)
        {
            var along = places[Math.Min(i + 1, places.Length - 1)] - places[Math.Max(i - 1, 0)];
            var side = Unit(Vector3.Cross(along, ToEye(places[i])), Vector3.UnitX) * (width / 2 * widths.At(i / (places.Length - 1f)));
            var (nextLeft, nextRight) = (At(places[i] - side, -FigureAtlas.Margin, 0), At(places[i] + side, FigureAtlas.Margin, 0));
            if (i > 0) batch.Quad(left, right, nextRight, nextLeft);
            (left, right) = (nextLeft, nextRight);
        }
    }

    /// <summary>A crystal on its foot. Its edges have the rim's colour, its faces the core's, darker away from the light.</summary>
    public void Gem(Vector3 foot, Vector3 right, Vector3 ahead, Vector3 up, Vector3 light)
    {
        var (girdle, tip) = (foot + up * GemGirdle, foot + up);
        for (var side = 0; side < GemSides; side++)
        {
            var (one, other) = (Round(right, ahead, side, GemSides), Round(right, ahead, side + 1, GemSides));
            Facet(girdle + one, girdle + other, tip, girdle, light);
            Facet(girdle + one, girdle + other, foot - up * GemRoot, girdle, light);
        }
    }

    public void Tube(Vector3 foot, Vector3 right, Vector3 ahead, Vector3 up)
    {
        for (var side = 0; side < TubeSides; side++)
        {
            var (one, other) = (foot + Round(right, ahead, side, TubeSides), foot + Round(right, ahead, side + 1, TubeSides));
            batch.Quad(At(one, 0, 0), At(other, 0, 0), Faded(At(other + up, 0, 0)), Faded(At(one + up, 0, 0)));
        }

        static Vertex Faded(Vertex vertex) => vertex with { Color = vertex.Color with { W = 0 } };
    }

    static Vector3 Round(Vector3 right, Vector3 ahead, int side, int sides)
    {
        var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
        return right * sin + ahead * cos;
    }

    void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 inside, Vector3 light)
    {
        var normal = Unit(Vector3.Cross(b - a, c - a), Vector3.UnitZ);
        if (Vector3.Dot(normal, a - inside) < 0) normal = -normal;
        if (Vector3.Dot(normal, ToEye(a)) <= 0) return;
        var lit = Math.Clamp(0.55f - Vector3.Dot(normal, light) * 0.6f, 0.15f, 1);
        var shaded = paint with { Core = new(Vector3.Lerp(paint.Color.AsVector3(), paint.Core.AsVector3(), lit), paint.Core.W) };
        // The corners lie a little inside the triangle's figure, so that no seam shows between two faces.
        var brush = new Brush(batch, shaded, ParticleFigure.Triangle, isOrthographic);
        batch.Triangle(brush.At(a, -0.74f, -0.43f), brush.At(b, 0.74f, -0.43f), brush.At(c, 0, 0.86f));
    }

    Vertex At(Vector3 position, float x, float y) => paint with
    {
        Position = position,
        InAtlas = batch.Texture == 0 ? FigureAtlas.PlaceOf(figure, new(x, y)) : (new Vector2(x, y) + Vector2.One) / 2,
    };
}
