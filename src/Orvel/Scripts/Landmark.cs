using System.Numerics;

namespace Velmor.Orvel.Scripts;

/// <summary>A place of the world map: its location and area as the client numbers them, and what its sign shows.</summary>
sealed record Landmark(int Location, int Area, LandmarkKind Kind, int Number, int FirstElement, int SecondElement)
{
    public const int LongestRoad = 8;

    /// <summary>The bends of the road that leads here from the start of the zone.</summary>
    public Vector3[] Road { get; private init; } = [];

    /// <summary>The middle of its sign's circle, where the caravan stops beside its houses and not among them.</summary>
    public Vector3? Middle { get; private init; }

    /// <summary>
    /// LOCATION area AREA, then town PLACE, dungeon NUMBER [elements E E] or stream NUMBER, then [around X Z] [road X Z ...]
    /// </summary>
    public static Landmark Read(Line line)
    {
        var location = line.Number("a location", 1, 999);
        line.Expect("area");
        var area = line.Number("an area", 0, 8);
        var kind = line.Name<LandmarkKind>("the kind of place");
        var number = line.Number("its number", 0, kind == LandmarkKind.Stream ? Caravan.Land.Streams - 1 : 999);
        var (first, second) = line.Has("elements") ? (line.Number("an element", 0, 8), line.Number("an element", 0, 8)) : (0, 0);
        Vector3? middle = line.Has("around") ? new(line.Real("x"), 0, line.Real("z")) : null;
        var road = new List<Vector3>();
        if (line.Has("road"))
        {
            while (!line.AtEnd && road.Count < LongestRoad) road.Add(new(line.Real("x"), 0, line.Real("z")));
        }
        return new(location, area, kind, number, first, second) { Road = [.. road], Middle = middle };
    }
}
