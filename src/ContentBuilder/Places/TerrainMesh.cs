using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>The land's triangles. In the world x runs the other way than in layouts.</summary>
sealed class TerrainMesh(Layout layout, Terrain terrain)
{
    /// <summary>How far the land's points stand apart.</summary>
    internal const float Step = 5;

    /// <summary>Squares of the land of this size are drawn and left out as a whole.</summary>
    const float Sector = 160;

    /// <summary>How far the land that is seen may lie from the land that is felt.</summary>
    const float Slack = 0.08f;

    /// <summary>The land as it is seen; its texture is the painted picture of the whole place.</summary>
    public IEnumerable<Mesh> Sectors()
    {
        var size = layout.Seen.Size;
        for (var z = 0f; z < size.Y; z += Sector)
        for (var x = 0f; x < size.X; x += Sector)
            yield return SectorAt(new(x, z), new(MathF.Min(Sector, size.X - x), MathF.Min(Sector, size.Y - z)));
    }

    /// <summary>The land that reflects, which the sectors leave out; null for a place without any.</summary>
    public Mesh? Reflecting()
    {
        var shape = new Shell();
        for (var z = 0f; z < layout.Size.Y; z += Step)
        for (var x = 0f; x < layout.Size.X; x += Step)
        {
            var corner = layout.Corner + new Vector2(x, z);
            if (Reflects(corner)) shape.AddQuad(Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1));

            int Corner(int right, int down) => AddFading(corner + new Vector2(right, down) * Step);
        }
        return shape.Positions.Count > 0 ? shape.ToMesh("mirror") : null;

        // Alpha says how clearly a point reflects: less toward the rim, where the squares would show.
        int AddFading(Vector2 point) => AddPoint(shape, point,
            alpha: terrain.At(point) is { Ground.Reflects: true } here ? (byte)(MathF.Max(0, 1 - 2 * here.Edge) * byte.MaxValue) : (byte)0);
    }

    /// <summary>The land as people feel it, one mesh for each collision group; nobody gets onto closed ground.</summary>
    public IEnumerable<(int Group, Mesh Mesh)> Collisions()
    {
        var groups = new SortedDictionary<int, Shell>();
        for (var z = 0f; z < layout.Size.Y; z += Step)
        for (var x = 0f; x < layout.Size.X; x += Step)
        {
            var corner = layout.Corner + new Vector2(x, z);
            var (ground, _) = terrain.At(corner + new Vector2(Step / 2));
            if (!groups.TryGetValue(ground.Group, out var shape)) groups[ground.Group] = shape = new Shell();
            shape.AddQuad(Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1));
            if (!ground.Closed) AddFences(shape, corner);

            int Corner(int right, int down) => shape.Add(World(corner + new Vector2(right, down) * Step), Vector3.UnitY);
        }
        return groups.Select(g => (g.Key, g.Value.ToMesh("ground")));
    }

    /// <summary>Unseen walls toward closed neighbours and the end of the land.</summary>
    void AddFences(Shell shape, Vector2 corner)
    {
        const float Tall = 100;
        foreach (var (side, from, to) in ((Vector2, Vector2, Vector2)[])[(new(1, 0), new(1, 0), new(1, 1)),
            (new(-1, 0), new(0, 1), new(0, 0)), (new(0, 1), new(1, 1), new(0, 1)), (new(0, -1), new(0, 0), new(1, 0))])
        {
            var beyond = corner + new Vector2(Step / 2) + side * Step;
            if (layout.Holds(beyond) && !terrain.At(beyond).Ground.Closed) continue;
            var (a, b) = (World(corner + from * Step) - new Vector3(0, Tall, 0), World(corner + to * Step) - new Vector3(0, Tall, 0));
            var (up, inward) = (new Vector3(0, Tall * 2, 0), new Vector3(side.X, 0, -side.Y));
            shape.AddQuad(shape.Add(a + up, inward), shape.Add(b + up, inward), shape.Add(b, inward), shape.Add(a, inward));
        }
    }

    Mesh SectorAt(Vector2 corner, Vector2 size)
    {
        var shape = new Shell();
        var (columns, rows) = ((int)MathF.Ceiling(size.X / Step), (int)MathF.Ceiling(size.Y / Step));
        for (var row = 0; row <= rows; row++)
        for (var column = 0; column <= columns; column++) AddPoint(shape, PointAt(column, row));
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
        {
            var a = row * (columns + 1) + column;
            if (!Reflects(PointAt(column, row))) shape.AddQuad(a, a + 1, a + columns + 2, a + columns + 1);
        }
        var land = shape.ToMesh("land");
        Thinning.Apply(land, Slack);
        return land;

        Vector2 PointAt(int column, int row) => layout.Seen.Corner + corner + new Vector2(column, row) * Step;
    }

    bool Reflects(Vector2 corner) => terrain.At(corner + new Vector2(Step / 2)).Ground.Reflects;

    int AddPoint(Shell shape, Vector2 point, byte alpha = 255) => shape.Add(World(point), Normal(point), new(255, 255, 255, alpha),
        layout.Seen.Share(point));

    Vector3 World(Vector2 point) => new(-point.X, terrain.HeightAt(point), point.Y);

    Vector3 Normal(Vector2 point)
    {
        const float e = 2;
        var x = terrain.HeightAt(point + new Vector2(e, 0)) - terrain.HeightAt(point - new Vector2(e, 0));
        var z = terrain.HeightAt(point + new Vector2(0, e)) - terrain.HeightAt(point - new Vector2(0, e));
        return Vector3.Normalize(new(x, 2 * e, -z));
    }
}
