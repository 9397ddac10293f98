using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Tells how deep in a fold a point of the skin lies, so that folds can be painted darker.</summary>
static class Crevice
{
    /// <summary>0 in the open to 1 in the deepest fold.</summary>
    /// <param name="scale">Large things have wide folds.</param>
    public static float Depth(Vector3 at, Vector3 normal, Clay[] solids, float scale)
    {
        var depth = 0f;
        foreach (var (reach, share) in ((float, float)[])[(0.5f, 0.5f), (1.2f, 0.3f), (2.6f, 0.2f)])
        {
            var step = reach * scale;
            var probe = at + normal * step;
            var free = step;
            foreach (var solid in solids)
                if (Near(probe, solid, free)) free = MathF.Min(free, solid.DistanceTo(probe));
            depth += share * (1 - Math.Clamp(free / step, 0, 1));
        }
        return depth;
    }

    static bool Near(Vector3 p, Clay solid, float reach) =>
        Vector3.DistanceSquared(p, Vector3.Clamp(p, solid.Bounds.Min, solid.Bounds.Max)) < reach * reach;
}
