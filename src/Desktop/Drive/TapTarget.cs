using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Drive;

/// <summary>Finds the place on the screen at which a click reaches a control.</summary>
static class TapTarget
{
    /// <param name="name">"Decide", or with the names of objects above it: "Shop/Decide". Those between may be left out.</param>
    internal static Vector2 Find(World world, string name)
    {
        var rects = new List<UiRect>();
        world.FindAll(rects);
        var names = name.Split('/');
        var visible = rects.Where(rect => IsCalled(rect.Owner, names) && Sight.IsVisible(rect.Owner)).ToList();
        if (visible.Count == 0) throw new DriveException($"nothing visible is called {name}");

        var hits = world.Get<UserInterface>().Events.Hits;
        var open = visible.Where(rect => Reaches(hits.First(Middle(rect)).Object, rect.Owner)).ToList();
        if (open.Count == 1) return Middle(open[0]);
        if (open.Count > 1) throw new DriveException($"{name} can be {string.Join(" or ", open.Select(rect => Sight.PathOf(rect.Owner)))}");
        var path = Sight.PathOf(visible[0].Owner);
        throw new DriveException(hits.First(Middle(visible[0])).Object is { } cover
            ? $"{path} is covered by {Sight.PathOf(cover)}"
            : $"{path} takes no click in its middle");
    }

    static bool IsCalled(SceneObject o, string[] names)
    {
        if (Sight.NameOf(o) != names[^1]) return false;
        var left = names.Length - 1;
        for (var above = o.Parent; above is not null && left > 0; above = above.Parent)
            if (Sight.NameOf(above) == names[left - 1]) left--;
        return left == 0;
    }

    static Vector2 Middle(UiRect rect) => rect.Owner.GetInParents<Canvas>()!.LocalToScreen(rect.Area.Center, rect);

    static bool Reaches(SceneObject? hit, SceneObject control) => hit is not null && (hit == control || Reaches(hit.Parent, control));
}
