/*
 * Thins the skin of a clay ball and checks that it stays valid, closed and nearly round with at
 * most a third of its indices.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public class ThinningTests
{
    [Fact]
    public void A_thinned_ball_stays_closed_and_round_with_far_fewer_triangles()
    {
        const float Radius = 5, Slack = 0.08f;
        var mesh = ClaySkin.Of(Lump.Ball(Vector3.Zero, Radius), 0.4f).ToMesh("ball");
        var before = mesh.Submeshes[0].Length;

        Thinning.Apply(mesh, Slack);

        var triangles = mesh.Submeshes[0].Chunk(3).ToList();
        // Edges keep their direction: on a closed surface the neighbouring triangle runs along the
        // same edge the other way.
        var edges = triangles.SelectMany(t => new[] { (t[0], t[1]), (t[1], t[2]), (t[2], t[0]) }).ToHashSet();
        Assert.Null(mesh.FindFault());
        Assert.InRange(mesh.Submeshes[0].Length, 1, before / 3);
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
        // Flat triangles cut inside the ball, so their centres lie between 4.84 and 5.
        Assert.All(triangles, t => Assert.InRange(
            ((mesh.Positions[t[0]] + mesh.Positions[t[1]] + mesh.Positions[t[2]]) / 3).Length(), Radius - 2 * Slack, Radius));
    }
}
