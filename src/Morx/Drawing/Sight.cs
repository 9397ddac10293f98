/*
 * Chooses the playing instances that one camera draws and puts them in order. Find drops those
 * that the masks, the frustum or the clip distance leave out, then sorts the rest by the key
 * stored with each. HasAny applies the masks alone, so it may say yes where Find comes back empty.
 * Cover is measured from Eye, so Eye has to be current before Find.
 */
namespace Velmor.Morx;

/// <summary>Which instances a camera sees, and in which order they are drawn.</summary>
sealed class Sight(Runtime runtime)
{
    /// <summary>Effects fade over this last share of the distance at which they are clipped.</summary>
    const float FadingShare = 0.1f;

    readonly List<Seen> seen = [];
    /// <summary>
    /// One bit for each draw layer, set while distance is ignored; zero at the start sorts them all
    /// by distance.
    /// </summary>
    int unsortedLayers;

    /// <summary>Where the main camera stood at the last step.</summary>
    public Vector3 Eye { get; set; }

    public bool FadesWithDistance { get; set; }

    public Fog Fog { get; set; } = new(Fog.None, 0, 0, 0, default);

    public static BOUNDINGSPHERE SphereOf(Instance instance)
    {
        var world = instance.Placement.World;
        var radius = instance.Look.Radius > 0 ? instance.Look.Radius : instance.File.Radius * Placement.ScaleOf(world);
        return new() { x = world.M41, y = world.M42, z = world.M43, radius = radius };
    }

    public void SortLayer(int drawLayer, bool byDistance) =>
        unsortedLayers = byDistance ? unsortedLayers & ~(1 << drawLayer) : unsortedLayers | 1 << drawLayer;

    public bool HasAny(int drawLayers, int cullingMask)
    {
        foreach (var instance in runtime.Instances)
            if (IsSelected(instance, drawLayers, cullingMask)) return true;
        return false;
    }

    /// <summary>By layer, then by priority, then from far to near. The list is overwritten by the next call.</summary>
    public List<Seen> Find(in DRAWPARAMETER draw)
    {
        seen.Clear();
        foreach (var instance in runtime.Instances)
        {
            if (!IsSelected(instance, draw.DrawLayerFlags, draw.CullingMask) || IsOutside(instance, draw)) continue;
            var (look, place) = (instance.Look, instance.Placement.World.Translation);
            // Ascending order puts Z -50 before -5, far before near where the camera looks along
            // negative Z. An unsorted layer gets 0 throughout.
            var depth = (unsortedLayers & 1 << look.DrawLayer) == 0 ? Vector3.Transform(place, draw.ViewMatrix).Z : 0;
            // List.Sort is not stable, so the count so far serves as the last key and keeps equals
            // in the order of the runtime's list.
            if (CoverAt(place) is > 0 and var cover) seen.Add(new(instance, cover, (look.DrawLayer, look.Priority, depth, seen.Count)));
        }
        seen.Sort(static (one, other) => one.Order.CompareTo(other.Order));
        return seen;
    }

    static bool IsSelected(Instance instance, int drawLayers, int cullingMask) =>
        instance is { Status: PlayingStatus.Playing, Look: { IsHidden: false } look }
        && (drawLayers & 1 << look.DrawLayer) != 0 && (cullingMask & 1 << look.Layer) != 0;

    bool IsOutside(Instance instance, in DRAWPARAMETER draw)
    {
        if ((instance.Look.IsCulled ? SphereOf(instance).radius : runtime.Limits.CullingRadius) is not { } radius) return false;
        var middle = instance.Placement.World.Translation;
        // The normals point out of the view and D is subtracted, so a positive result is a
        // distance beyond the plane.
        foreach (var plane in (ReadOnlySpan<Plane>)
        [
            draw.FrustumL, draw.FrustumR, draw.FrustumT, draw.FrustumB, draw.FrustumN, draw.FrustumF,
        ])
            if (Vector3.Dot(plane.Normal, middle) - plane.D > radius) return true;
        return false;
    }

    float CoverAt(Vector3 place)
    {
        if (runtime.Limits.ClipDistance is not { } farthest) return 1;
        // With a limit of 100, distance 95 leaves 0.05 and a faded cover of 0.5. Past the limit it
        // is negative and Find drops the instance.
        var left = 1 - Vector3.Distance(place, Eye) / farthest;
        return FadesWithDistance ? MathF.Min(left / FadingShare, 1) : left > 0 ? 1 : 0;
    }

    public readonly record struct Seen(Instance Instance, float Cover, (int Layer, int Priority, float Depth, int Age) Order);
}
