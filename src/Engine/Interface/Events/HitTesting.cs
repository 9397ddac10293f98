using System.Numerics;

namespace Velmor.Engine;

/// <summary>A graphic that lies under a point of the screen; <see cref="Object"/> is null where there is none.</summary>
public readonly record struct Hit(Graphic? Graphic, Canvas? Canvas)
{
    public SceneObject? Object => Graphic.OrNull()?.Owner;
}

/// <summary>A component that decides for its object and all below it whether a touch counts.</summary>
public interface IHitFilter
{
    /// <param name="screen">Pixels from the screen's lower left corner.</param>
    /// <param name="canvas">Turns the point into the space of a rectangle.</param>
    bool Accepts(Vector2 screen, Canvas canvas);
}

/// <summary>Finds what lies under a point of the screen, in the reverse order of drawing.</summary>
public sealed class HitTesting(UserInterface ui)
{
    /// <summary>The topmost graphic that takes a touch at this point.</summary>
    public Hit First(Vector2 screen)
    {
        var canvases = ui.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var drawn = canvases[i].Content.Graphics;
            for (var k = drawn.Count - 1; k >= 0; k--)
                if (IsHit(drawn[k], canvases[i], screen)) return new Hit(drawn[k], canvases[i]);
        }
        return default;
    }

    /// <summary>Adds all graphics that would take a touch at this point, the topmost first.</summary>
    public void All(Vector2 screen, List<Hit> into)
    {
        var canvases = ui.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var drawn = canvases[i].Content.Graphics;
            for (var k = drawn.Count - 1; k >= 0; k--)
                if (IsHit(drawn[k], canvases[i], screen)) into.Add(new Hit(drawn[k], canvases[i]));
        }
    }

    static bool IsHit(Graphic graphic, Canvas canvas, Vector2 screen) =>
        graphic.TakesTouches
        && graphic.IsRunning
        && canvas.TryScreenToLocal(screen, graphic.Rect, out var local)
        && graphic.Rect.Area.Contains(local)
        && graphic.IsHit(local)
        && IsOpen(graphic.Owner, canvas, screen);

    /// <summary>True when no group, mask or filter from here upwards keeps the touch away.</summary>
    static bool IsOpen(SceneObject from, Canvas canvas, Vector2 screen)
    {
        var (groupsCount, filtersCount) = (true, true);
        for (var o = from; o is not null; o = o.Parent)
        {
            var components = o.Components;
            for (var i = 0; i < components.Count; i++)
            {
                if (!components[i].IsRunning) continue;
                if (filtersCount && components[i] is IHitFilter filter && !filter.Accepts(screen, canvas)) return false;
                if (!groupsCount || components[i] is not CanvasGroup group) continue;
                if (!group.BlocksTouches) return false;
                groupsCount = !group.IgnoresParentGroups;
            }
            // A canvas with a place of its own is drawn beyond the masks around it.
            if (ReferenceEquals(o, canvas.Owner)) filtersCount = false;
        }
        return true;
    }
}
