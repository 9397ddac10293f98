using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.World;

/// <summary>All that scripts have placed, apart from monsters and what can be carried.</summary>
sealed class Figures(Core core)
{
    public const int Chests = 40, Spots = 24, Others = 56;

    // Chests are base objects, spots are boards without a body, everything else is a field object.
    readonly Figure[] chests = Make(core, OrvelObjectType.PUBLIC_BASEOBJ, 1, Chests);
    readonly Figure[] spots = Make(core, OrvelObjectType.PUBLIC_QUADOBJ, 41, Spots);
    readonly Figure[] others = Make(core, OrvelObjectType.PUBLIC_OBJ, 65, Others);

    public IEnumerable<Figure> All => [.. chests, .. spots, .. others];

    public void Place(Placement placement, ModelRow? model)
    {
        var kind = placement.Sort switch { PlacementSort.Chest => chests, PlacementSort.Spot => spots, _ => others };
        foreach (var figure in kind)
        {
            if (figure.Phase != ObjectPhase.Absent) continue;
            figure.Placement = placement;
            if (model == null) figure.Announce(placement.Position);
            else figure.Appear(model, figure.Index, 0, placement.Position, placement.Heading);
            return;
        }
    }

    public Figure? Find(Placement placement) => Find(chests, placement) ?? Find(spots, placement) ?? Find(others, placement);

    /// <summary>What is left of a step that must not lead through a well.</summary>
    public Vector3 Beside(WorldObject body, Vector3 step)
    {
        foreach (var figure in others)
        {
            if (figure.IsInTheWay) step = body.Beside(figure, step);
        }
        return step;
    }

    /// <summary>A place, or the nearest to it at which a body has room beside it.</summary>
    public Vector3 Outside(WorldObject body, Vector3 place)
    {
        foreach (var figure in others)
        {
            var away = (place - figure.Position) with { Y = 0 };
            var (distance, least) = (Flat.Length(away), figure.Radius + body.Radius);
            if (figure.IsInTheWay && distance > 0 && distance < least) place += away * (least / distance - 1);
        }
        return place;
    }

    public void Step(PartyMember member)
    {
        foreach (var figure in others)
        {
            if (figure.IsPresent) figure.Step(member);
        }
    }

    static Figure? Find(Figure[] kind, Placement placement)
    {
        foreach (var figure in kind)
        {
            if (figure.IsPresent && figure.Placement == placement) return figure;
        }
        return null;
    }

    static Figure[] Make(Core core, OrvelObjectType type, int firstHandle, int count) =>
        [.. Enumerable.Range(0, count).Select(index => new Figure(core, type, index, firstHandle + index))];
}
