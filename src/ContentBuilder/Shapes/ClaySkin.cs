using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// Wraps clay in triangles: one corner for each small cell that the skin passes through, drawn onto the skin, and a quad
/// around each edge that it crosses.
/// </summary>
public static class ClaySkin
{
    // Cells are looked at in blocks: a block whose middle is far from the skin is skipped as a whole.
    const int Block = 6;

    /// <summary>The clay's skin; the smaller the cells, the finer it is.</summary>
    public static Shell Of(Clay clay, float cell)
    {
        var low = clay.Bounds.Min - new Vector3(cell * 1.5f);
        var size = (clay.Bounds.Max - low) / cell + new Vector3(2.5f);
        var (nx, ny, nz) = ((int)size.X, (int)size.Y, (int)size.Z);
        var values = Sample(clay, low, cell, nx, ny, nz);
        var corners = new int[nx * ny * nz];
        var shape = new Shell();

        for (var z = 0; z < nz - 1; z++)
        for (var y = 0; y < ny - 1; y++)
        for (var x = 0; x < nx - 1; x++)
        {
            if (Crossing(values, x, y, z, nx, ny) is not { } crossing) continue;
            var point = Settle(clay, low + (new Vector3(x, y, z) + crossing) * cell, cell);
            corners[Index(x, y, z)] = shape.Add(point, clay.Outward(point, cell * 0.15f));
        }

        for (var z = 1; z < nz - 1; z++)
        for (var y = 1; y < ny - 1; y++)
        for (var x = 1; x < nx - 1; x++)
        {
            var here = values[Index(x, y, z)] < 0;
            if (here != values[Index(x + 1, y, z)] < 0) Quad(here, Index(x, y - 1, z - 1), Index(x, y, z - 1), Index(x, y, z),
                Index(x, y - 1, z));
            if (here != values[Index(x, y + 1, z)] < 0) Quad(here, Index(x - 1, y, z - 1), Index(x - 1, y, z), Index(x, y, z),
                Index(x, y, z - 1));
            if (here != values[Index(x, y, z + 1)] < 0) Quad(here, Index(x - 1, y - 1, z), Index(x, y - 1, z), Index(x, y, z),
                Index(x - 1, y, z));
        }
        return shape;

        int Index(int x, int y, int z) => (z * ny + y) * nx + x;

        void Quad(bool inside, int a, int b, int c, int d)
        {
            if (inside) shape.AddQuad(corners[a], corners[b], corners[c], corners[d]);
            else shape.AddQuad(corners[d], corners[c], corners[b], corners[a]);
        }
    }

    static float[] Sample(Clay clay, Vector3 low, float cell, int nx, int ny, int nz)
    {
        var values = new float[nx * ny * nz];
        // Blends and eggs tell a little less or more than the true distance, hence the margin.
        var reach = Block * cell * 0.87f * 1.6f;
        for (var z0 = 0; z0 < nz; z0 += Block)
        for (var y0 = 0; y0 < ny; y0 += Block)
        for (var x0 = 0; x0 < nx; x0 += Block)
        {
            var middle = clay.DistanceTo(low + (new Vector3(x0, y0, z0) + new Vector3((Block - 1) / 2f)) * cell);
            var skip = MathF.Abs(middle) > reach;
            for (var z = z0; z < Math.Min(nz, z0 + Block); z++)
            for (var y = y0; y < Math.Min(ny, y0 + Block); y++)
            for (var x = x0; x < Math.Min(nx, x0 + Block); x++)
                values[(z * ny + y) * nx + x] = skip ? middle : clay.DistanceTo(low + new Vector3(x, y, z) * cell);
        }
        return values;
    }

    /// <summary>The middle of all points where the skin cuts the cell's edges, within the cell; null when it doesn't.</summary>
    static Vector3? Crossing(float[] values, int x, int y, int z, int nx, int ny)
    {
        Span<float> v = stackalloc float[8];
        var inside = 0;
        for (var i = 0; i < 8; i++)
        {
            v[i] = values[((z + (i >> 2)) * ny + y + (i >> 1 & 1)) * nx + x + (i & 1)];
            if (v[i] < 0) inside++;
        }
        if (inside is 0 or 8) return null;
        var sum = Vector3.Zero;
        var count = 0;
        for (var i = 0; i < 8; i++)
        for (var axis = 1; axis < 8; axis <<= 1)
        {
            var j = i | axis;
            if (j == i || v[i] < 0 == v[j] < 0) continue;
            var t = v[i] / (v[i] - v[j]);
            sum += new Vector3(i & 1, i >> 1 & 1, i >> 2) + new Vector3(axis & 1, axis >> 1 & 1, axis >> 2) * t;
            count++;
        }
        return sum / count;
    }

    static Vector3 Settle(Clay clay, Vector3 point, float cell)
    {
        var start = point;
        for (var i = 0; i < 3; i++) point -= clay.Outward(point, cell * 0.1f) * clay.DistanceTo(point);
        return Vector3.DistanceSquared(start, point) < cell * cell ? point : start;
    }
}
