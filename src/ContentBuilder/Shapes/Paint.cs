using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>The colour of a lump: one for all of it, or a change from place to place.</summary>
public sealed class Paint(Func<Vector3, Color> color)
{
    public Color At(Vector3 point) => color(point);

    public static implicit operator Paint(Color32 color)
    {
        Color flat = color;
        return new(_ => flat);
    }

    /// <summary>From one colour to another on the way up.</summary>
    public static Paint Rising(Color32 low, float fromHeight, Color32 high, float toHeight) =>
        new(p => Color.Lerp(low, high, Smooth((p.Y - fromHeight) / (toHeight - fromHeight))));

    /// <summary>One colour behind a plane across the way forward, another before it: backs and bellies.</summary>
    public static Paint Fronted(Color32 back, Color32 front, float z, float seam = 0.8f) =>
        new(p => Color.Lerp(back, front, Smooth((p.Z - z) / seam + 0.5f)));

    /// <summary>Another colour within some distance of a point.</summary>
    public Paint Spotted(Color32 spot, Vector3 at, float radius, float seam = 0.4f) =>
        new(p => Color.Lerp(spot, At(p), Smooth((Vector3.Distance(p, at) - radius) / seam + 0.5f)));

    static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
