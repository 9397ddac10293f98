using System.Numerics;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Travel;

/// <summary>The way that the caravan takes by itself: back along its road to the crossing, and out along the other.</summary>
sealed unsafe class Route(Core core)
{
    const float Arrived = 4, Crawling = 1.2f;
    const int Patience = 30;

    readonly Detour detour = new(core);
    readonly Queue<Vector3> points = new(2 * Landmark.LongestRoad + 2);
    Placement? goal;
    int stuck;

    /// <summary>From a place along the roads, and from open ground by whichever bend of a road makes the shortest way.</summary>
    public void Begin(Placement? from, Placement to, Zone zone, Vector3 caravan)
    {
        // A second touch on the way there changes nothing.
        if (points.Count > 0 && goal == to) return;
        End();
        goal = to;
        if (from != null)
        {
            Take(Way(from, zone, to)[1..]);
            return;
        }
        var least = float.PositiveInfinity;
        foreach (var place in zone.Placements)
        {
            if (place.Landmark == null || !core.World.Exists(place)) continue;
            var way = Way(place, zone, to);
            var length = 0f;
            for (var bend = way.Count - 1; bend >= 0; bend--)
            {
                if (bend < way.Count - 1) length += Flat.Distance(way[bend], way[bend + 1]);
                var whole = length + Flat.Distance(caravan, way[bend]) * Toil(caravan, way[bend]);
                if (whole >= least) continue;
                least = whole;
                Take(way[bend..]);
            }
        }
    }

    public void End()
    {
        points.Clear();
        stuck = 0;
        detour.Forget();
    }

    /// <summary>The way to go in this frame; null at the end. A caravan that finds no way round what holds it up is lifted over.</summary>
    public Vector3? Lead(PartyMember caravan)
    {
        while (points.TryPeek(out var passed) && Flat.Distance(passed, caravan.Position) <= Arrived) points.Dequeue();
        if (!points.TryPeek(out var next)) return null;
        var speed = caravan.Shared->m_speed;
        stuck = Math.Max(stuck + (speed < Crawling ? 1 : -1), 0);
        if (stuck > Patience)
        {
            caravan.Warp(next);
            stuck = 0;
        }
        return Flat.Step(detour.Lead(caravan.Position, Flat.Heading(next - caravan.Position), isHeldUp: speed < Crawling / 2), 1);
    }

    void Take(List<Vector3> way)
    {
        points.Clear();
        foreach (var point in way) points.Enqueue(point);
    }

    // He gets round trees, but over no river. The unseen walls along its banks are higher than any tree.
    float Toil(Vector3 caravan, Vector3 goal)
    {
        const float Treetops = 50, Girth = 5;
        return !IsOpen(Treetops, 0) ? 100 : IsOpen(0, Girth) ? 1 : 1.3f;

        bool IsOpen(float height, float girth) =>
            Flat.Distance(core.World.Ground.Reach(caravan + new Vector3(0, height, 0), goal - caravan, girth), goal) < 1;
    }

    /// <summary>Where both roads are one, he turns at its end and not at the crossing.</summary>
    static List<Vector3> Way(Placement from, Zone zone, Placement to)
    {
        var back = Stops(from);
        var forth = Stops(to);
        var shared = 0;
        while (shared < Math.Min(back.Length, forth.Length) && back[shared] == forth[shared]) shared++;
        List<Vector3> way = [];
        for (var index = back.Length - 1; index >= Math.Max(shared - 1, 0); index--) way.Add(back[index]);
        if (shared == 0) way.Add(zone.Start.Position);
        way.AddRange(forth[shared..]);
        return way;
    }

    static Vector3[] Stops(Placement place) => [.. place.Landmark?.Road ?? [], place.Position];
}
