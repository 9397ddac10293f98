using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Content.Effects;

/// <summary>The board that a shatter breaks into: a pane struck in its middle, with rays and rings of cracks.</summary>
static class Shards
{
    const int Rays = 16;

    /// <summary>At this size the usual gravity takes a shard down by about the screen's height.</summary>
    static readonly Vector2 Size = new(0.64f, 0.36f);

    /// <summary>How far each ring lies on the way from the middle to the screen's edge.</summary>
    static readonly float[] Rings = [0, 0.14f, 0.32f, 0.53f, 0.76f, 1];

    [Bundle("resources")]
    static void Pack(BundleMaker bundle)
    {
        bundle.Add("Effect/Materials/ScreenCapture", new Material("Effect/ScreenCapture"));
        var board = bundle.World.AddTemplate("ScreenBreak");
        var glass = new Material(ScreenBreakCanvas.NAME_SHADER);
        board.Add<ScreenBreakBoard>().pieces = [.. Triangles().Select(corners => AddShard(board, corners, glass))];
        bundle.Add(ScreenBreakCanvas.PATH_TEMPRA, new Template(board));
    }

    /// <summary>Corners run from -1 to 1 over the screen.</summary>
    static IEnumerable<Vector2[]> Triangles()
    {
        var random = new Random(7);
        var cracks = Enumerable.Range(0, Rays).Select(ray => Crack(ray, random)).ToArray();
        for (var ring = 1; ring < Rings.Length; ring++)
        {
            for (var ray = 0; ray < Rays; ray++)
            {
                var (one, other) = (cracks[ray], cracks[(ray + 1) % Rays]);
                if (random.Next(2) == 0) (one, other) = (other, one);
                yield return [one[ring - 1], one[ring], other[ring]];
                if (ring > 1) yield return [one[ring - 1], other[ring], other[ring - 1]];
            }
        }
    }

    /// <summary>A jagged line from the middle to the edge. Every fourth one ends in a corner, so that all is covered.</summary>
    static Vector2[] Crack(int ray, Random random)
    {
        float Jitter(float most) => (random.NextSingle() * 2 - 1) * most;
        return [.. Rings.Select(ring =>
        {
            var isOnEdge = ring == 1;
            var angle = MathF.PI / 4 + (ray + (isOnEdge && ray % 4 == 0 ? 0 : Jitter(0.22f))) * MathF.Tau / Rays;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var edge = way / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
            return isOnEdge ? edge : Vector2.Lerp(way, edge, ring) * (ring * (1 + Jitter(0.12f)));
        })];
    }

    // The board is turned round on the screen, and each shard once more about its own middle: so only the middles are mirrored.
    static ScreenBreakPiece AddShard(SceneObject board, Vector2[] corners, Material glass)
    {
        Vector3[] onScreen = [.. corners.Select(corner => new Vector3(corner * Size / 2, 0))];
        var toMirror = new Vector3(-2 * Bounds.Around(onScreen).Center.X, 0, 0);
        var shard = board.AddChild($"Shard{board.Children.Count}");
        var renderer = shard.Add<MeshRenderer>();
        renderer.Mesh = new Mesh
        {
            Positions = [.. onScreen.Select(position => position + toMirror)],
            Normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ],
            TextureCoordinates = [.. corners.Select(corner => (corner + Vector2.One) / 2)],
            Submeshes = [[0, 1, 2]],
        };
        renderer.Mesh.FindBounds();
        renderer.Materials = [glass];
        renderer.ShadowCasting = ShadowCasting.Off;
        renderer.ReceivesShadows = false;
        // Above the effects of the scene, whatever order they ask for.
        renderer.SortingOrder = short.MaxValue;
        return shard.Add<ScreenBreakPiece>();
    }
}
