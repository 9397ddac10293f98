/*
 * Builds a flat ring mesh and a material, both added as "TouchRing". Make walks round the circle,
 * adding one corner for each entry of Edges, and joins neighbouring columns with triangles. Alpha
 * is 0 on the inner and outer circles and 255 between them.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The ring that spreads where the screen is touched: soft at both edges.</summary>
static class TouchRing
{
    const int Parts = 48;

    // From the middle outwards, with how much of the ring can be seen there.
    static readonly (float Radius, byte Alpha)[] Edges = [(1.6f, 0), (1.9f, 255), (2.2f, 0)];

    [Bundle("resources")]
    static void Make(BundleMaker bundle)
    {
        var corners = new List<Vector3>();
        var colors = new List<Color32>();
        var triangles = new List<int>();
        // The last column repeats the first one's place to close the ring, giving 49 columns of 3
        // corners; the break skips triangles that would need a 50th.
        for (var part = 0; part <= Parts; part++)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau / Parts);
            foreach (var (radius, alpha) in Edges)
            {
                corners.Add(new Vector3(cos * radius, sin * radius, 0));
                colors.Add(new Color32(255, 250, 232, alpha));
            }
            if (part == Parts) break;
            for (var edge = 0; edge < Edges.Length - 1; edge++)
            {
                // For part 1 and edge 0, a is 3 and b is 6, giving triangles 3, 6, 4 and 4, 6, 7.
                var a = part * Edges.Length + edge;
                var b = a + Edges.Length;
                triangles.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        }
        bundle.Add("TouchRing", new Mesh
        {
            Positions = [.. corners],
            Colors = [.. colors],
            Submeshes = [[.. triangles]],
            Bounds = Bounds.Around([.. corners]),
        });
        bundle.Add("TouchRing", new Material("Unlit/Texture"));
    }
}
