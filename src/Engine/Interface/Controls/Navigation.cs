using System.Numerics;

namespace Velmor.Engine;

/// <summary>Where a move by keys or pad leads from a control.</summary>
public enum NavigationMode
{
    /// <summary>To whatever lies nearest in that direction.</summary>
    Automatic,
    /// <summary>To the neighbours that the control names.</summary>
    Explicit,
    /// <summary>Nowhere; touching the control doesn't select it either.</summary>
    None,
}

/// <summary>Finds the nearest control in a direction, on the same layer of the interface: never on a screen below.</summary>
static class Navigation
{
    internal static Selectable? Nearest(Selectable from, Vector2 direction, List<Selectable> among)
    {
        var start = EdgePoint(from, direction);
        var heading = Vector3.TransformNormal(new Vector3(direction, 0), from.Transform.LocalToWorld);
        Selectable? best = null;
        var bestScore = 0f;
        foreach (var other in among)
        {
            if (ReferenceEquals(other, from) || other.Navigation == NavigationMode.None || !other.IsInteractable) continue;
            if (!ReferenceEquals(LayerOf(other), LayerOf(from))) continue;
            var way = other.Transform.TransformPoint(new Vector3(other.Rect.Area.Center, 0)) - start;
            var ahead = Vector3.Dot(heading, way);
            if (ahead <= 0f) continue;
            // Straight ahead and near both count: this is the way ahead over the square of the distance.
            var score = ahead / way.LengthSquared();
            if (score > bestScore) (best, bestScore) = (other, score);
        }
        return best;
    }

    static Canvas? LayerOf(Selectable control)
    {
        var canvas = control.Owner.GetInParents<Canvas>();
        while (canvas is { IsLayer: false }) canvas = canvas.Owner.Parent!.GetInParents<Canvas>();
        return canvas;
    }

    static Vector3 EdgePoint(Selectable control, Vector2 direction)
    {
        var area = control.Rect.Area;
        return control.Transform.TransformPoint(new Vector3(area.Center + direction * area.Size * 0.5f, 0));
    }
}
