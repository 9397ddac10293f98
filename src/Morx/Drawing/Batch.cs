namespace Velmor.Morx;

/// <summary>Gathers triangles, and hands them on when it is full or the texture changes.</summary>
sealed class Batch(int capacity, Batch.Sink sink)
{
    readonly Vertex[] vertices = new Vertex[Math.Max(capacity, 3)];
    int count;

    public delegate void Sink(ReadOnlySpan<Vertex> triangles, nint texture);

    /// <summary>The client's texture for what follows; 0 for the figures.</summary>
    public nint Texture
    {
        get;
        set
        {
            if (value != field) Flush();
            field = value;
        }
    }

    public void Triangle(in Vertex a, in Vertex b, in Vertex c)
    {
        if (count + 3 > vertices.Length) Flush();
        vertices[count++] = a;
        vertices[count++] = b;
        vertices[count++] = c;
    }

    /// <summary>The corners go round the edge.</summary>
    public void Quad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    public void Flush()
    {
        if (count > 0) sink(vertices.AsSpan(0, count), Texture);
        count = 0;
    }
}
