/*
 * Picks the lights that matter to one camera and hands them to shaders. Choose must run first, as
 * it fills the sorted list that Reaching and Describe read. Bit i from Reaching means entry i of
 * the lights that Describe writes.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>The lights that count for one camera: those that shine everywhere first, then the nearest.</summary>
sealed class LightSet
{
    readonly List<(Light Light, float Distance)> chosen = [];

    /// <summary>The light that casts shadows, or null.</summary>
    internal Light? Main { get; private set; }

    internal void Clear()
    {
        chosen.Clear();
        Main = null;
    }

    internal void Choose(List<Light> lights, Vector3 eye, int most)
    {
        Clear();
        foreach (var light in lights)
        {
            if (light.Intensity <= 0) continue;
            // A point light replaces none or a directional one, a directional light only none.
            if (light.CastsShadows && (Main?.Kind, light.Kind) is (null, LightKind.Directional) or (not LightKind.Point, LightKind.Point))
                Main = light;
            // Measured to the edge of the light's range, so it is negative while the eye is
            // inside.
            var distance = light.Kind == LightKind.Directional
                ? float.NegativeInfinity
                : Vector3.Distance(light.Transform.Position, eye) - light.Range;
            var at = chosen.Count;
            while (at > 0 && chosen[at - 1].Distance > distance) at--;
            // With most 2 and distances 1 and 4, a light at 3 pushes out 4, while one at 6 lands
            // at 2 and is skipped.
            if (at == most) continue;
            chosen.Insert(at, (light, distance));
            if (chosen.Count > most) chosen.RemoveAt(most);
        }
    }

    /// <summary>One bit for each light that reaches an object.</summary>
    internal int Reaching(Renderer renderer)
    {
        var bits = 0;
        for (var i = 0; i < chosen.Count; i++)
            if (chosen[i].Light.Reaches(renderer)) bits |= 1 << i;
        return bits;
    }

    internal void Describe(Vector3 eye, ref ViewConstants view)
    {
        for (var i = 0; i < chosen.Count; i++)
        {
            var (light, place) = (chosen[i].Light, chosen[i].Light.Transform);
            var color = new Vector3(light.Color.R, light.Color.G, light.Color.B) * light.Intensity;
            // Dividing by 360 also halves the cone's angle: 30 degrees gives the cosine of 15,
            // about 0.966.
            view.Lights[i] = new LightConstants
            {
                Position = new Vector4(place.Position - eye, light.Kind == LightKind.Directional ? 0 : 1 / MathF.Max(light.Range, 0.001f)),
                Direction = new Vector4(place.Forward, light.Kind == LightKind.Spot ? MathF.Cos(light.SpotAngle * MathF.PI / 360) : -2),
                Color = new Vector4(color, ReferenceEquals(light, Main) ? 1 : 0),
            };
        }
    }
}
