using System.Numerics;

namespace Velmor.Engine;

/// <summary>Lines that a developer's component draws for one frame, through everything that stands before them.</summary>
public sealed class DebugLines : Component
{
    const float HalfWidth = 0.02f;

    readonly List<Vector3> corners = [];
    readonly Mesh mesh = new() { Name = "DebugLines" };

    /// <summary>Draws a line between two places of the world in the next frame.</summary>
    public static void Draw(World world, Vector3 from, Vector3 to) =>
        (world.FindFirst<DebugLines>() ?? world.AddObject(nameof(DebugLines)).Add<DebugLines>()).Add(from, to);

    protected internal override void OnCreated()
    {
        var renderer = Owner.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = [new Material("Unlit/Lines")];
    }

    protected internal override void OnFrame()
    {
        mesh.Positions = [.. corners];
        mesh.Submeshes = [[.. Enumerable.Range(0, corners.Count)]];
        mesh.FindBounds();
        mesh.Changed();
        corners.Clear();
    }

    // A ribbon along each axis, so that the line is seen from every side.
    void Add(Vector3 from, Vector3 to)
    {
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            var side = axis * HalfWidth;
            corners.AddRange([from - side, from + side, to + side, from - side, to + side, to - side]);
        }
    }
}
