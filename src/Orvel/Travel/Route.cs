using System.Numerics;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Travel;

/// <summary>The way that the caravan takes by itself: back along its road to the crossing, and out along the other.</summary>
sealed unsafe class Route
{
    const float Arrived = 4, Crawling = 0.3f;
    const int Patience = 20;

    readonly Queue<Vector3> points = new(2 * Landmark.LongestRoad + 2);
    Placement? goal;
    int stuck;

    /// <summary>Where both roads are one, he turns at its end and not at the crossing.</summary>
    public void Begin(Placement? from, Vector3 crossing, Placement to, Vector3 caravan)
    {
        // A second touch on the way there changes nothing.
        if (points.Count > 0 && goal == to) return;
        End();
        goal = to;
        var back = Stops(from);
        var forth = Stops(to);

        // From beside a place, the road would lead away from it and back.
        var bend = forth.Length > 1 ? forth[^2] : crossing;
        if (from == null && Flat.Distance(caravan, to.Position) <= Flat.Distance(bend, to.Position))
        {
            points.Enqueue(to.Position);
            return;
        }
        var shared = 0;
        while (shared < Math.Min(back.Length, forth.Length) && back[shared] == forth[shared]) shared++;
        for (var index = back.Length - 2; index >= Math.Max(shared - 1, 0); index--) points.Enqueue(back[index]);
        if (shared == 0) points.Enqueue(crossing);
        foreach (var point in forth[shared..]) points.Enqueue(point);
    }

    public void End()
    {
        points.Clear();
        stuck = 0;
    }

    /// <summary>The way to go in this frame; null at the end. A caravan that is held up off the road is lifted over.</summary>
    public Vector3? Lead(PartyMember caravan)
    {
        while (points.TryPeek(out var passed) && Flat.Distance(passed, caravan.Position) <= Arrived) points.Dequeue();
        if (!points.TryPeek(out var next)) return null;
        stuck = caravan.Shared->m_speed < Crawling ? stuck + 1 : 0;
        if (stuck > Patience) caravan.Warp(next);
        return next - caravan.Position;
    }

    static Vector3[] Stops(Placement? place) => place == null ? [] : [.. place.Landmark?.Road ?? [], place.Position];
}
