/*
 * Builds a crystal of two four-sided pyramids on a common square when it starts, and turns it
 * about its vertical axis in each frame.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>A small crystal that spins above a ring.</summary>
public sealed class TargetRingCrystalController : Component
{
    const float Size = 1.75f, DegreesPerSecond = -175;

    protected override void OnStarted()
    {
        Vector3 a = new(-0.5f, 0, -0.5f), b = new(0.5f, 0, -0.5f), c = new(-0.5f, 0, 0.5f), d = new(0.5f, 0, 0.5f);
        Vector3 top = new(0, 0.5f, 0), tip = new(0, -1.5f, 0);
        // Each of the eight faces brings its own three corners, 24 in all, so the indices simply
        // count up and no two faces share a vertex.
        Vector3[] corners = [b, a, top, a, c, top, c, d, top, d, b, top, a, b, tip, c, a, tip, d, c, tip, b, d, tip];
        var mesh = new Mesh
        {
            Name = "Target Ring Crystal",
            Positions = [.. corners.Select(corner => corner * Size)],
            Submeshes = [[.. Enumerable.Range(0, corners.Length)]],
        };
        mesh.FindNormals();
        mesh.FindBounds();
        Velin.SetSharedMeshInto(Owner, mesh, destroysWithNode: true);
    }

    /// <summary>
    /// Scaling by the frame's time keeps the speed the same at any frame rate: a turn takes about
    /// 2.06 seconds.
    /// </summary>
    protected override void OnFrame() =>
        Transform.LocalRotation *= Rotations.FromEuler(new Vector3(0, DegreesPerSecond * World.Clock.Delta, 0));
}
