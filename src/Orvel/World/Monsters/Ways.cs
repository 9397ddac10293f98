using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// The ways through a boss's hall, for his own girth. They are surveyed once, when he arrives; from then on he comes round whatever
/// stands between him and his prey, or as near to it as he can.
/// </summary>
sealed class Ways(Core core)
{
    const int Side = 96, Sides = 4, Ahead = 5, Aslant = 7, Unknown = int.MaxValue;

    // He climbs no more from one field to the next. Where he would be pushed aside by no more than the slack, he has room.
    const float Field = 6, Climb = 5, Slack = Field / 2;

    readonly bool[] open = new bool[Side * Side];
    readonly float[] heights = new float[Side * Side];
    readonly int[] costs = new int[Side * Side], former = new int[Side * Side], queue = new int[Side * Side];
    Vector3 corner;
    Vector3? aim;
    int keptUntil;

    // First those straight ahead, then those aslant.
    static ReadOnlySpan<int> Neighbours => [1, -1, Side, -Side, Side + 1, Side - 1, -Side + 1, -Side - 1];

    /// <summary>Finds out where a body has room that can be reached from a place.</summary>
    public void Survey(Vector3 home, float girth)
    {
        keptUntil = 0;
        corner = home - new Vector3(Side / 2 * Field, 0, Side / 2 * Field);
        Array.Clear(open);
        Array.Fill(costs, Unknown);
        var (first, last) = (0, 1);
        queue[0] = FieldAt(home);
        (open[queue[0]], heights[queue[0]], costs[queue[0]]) = (true, home.Y, 0);
        while (first < last)
        {
            var field = queue[first++];
            for (var side = 0; side < Sides; side++)
            {
                var next = field + Neighbours[side];
                if (costs[next] != Unknown || IsAtEdge(next)) continue;
                costs[next] = 0;
                var place = core.World.Ground.Below(PlaceOf(next) with { Y = heights[field] });
                if (MathF.Abs(place.Y - heights[field]) > Climb || Flat.Length(core.World.Ground.Push(place, girth)) > Slack) continue;
                (open[next], heights[next], queue[last++]) = (true, place.Y, next);
            }
        }
    }

    /// <summary>
    /// The point to make for on the way to somebody; null when the straight way is free, or no other leads nearer. It is kept for
    /// some frames, or he would waver where two ways are nearly the same.
    /// </summary>
    public Vector3? Towards(Vector3 from, Vector3 prey)
    {
        const int Beat = 8;
        var isReached = aim is { } point && Flat.Distance(from, point) < Slack;
        if (core.Frame < keptUntil && !isReached) return aim;
        keptUntil = core.Frame + Beat;
        return aim = Find(from, prey);
    }

    Vector3? Find(Vector3 from, Vector3 prey)
    {
        if (IsFree(from, prey)) return null;
        var start = NearestOpen(from);
        if (start < 0) return null;
        var next = Spread(start, prey);
        if (next == start) return null;
        while (former[next] != start && !IsFree(from, PlaceOf(next))) next = former[next];
        return PlaceOf(FieldAt(from) == start || IsFree(from, PlaceOf(next)) ? next : start);
    }

    // Goes from field to field until all ways are known, and answers the end of the one that leads nearest.
    int Spread(int start, Vector3 prey)
    {
        Array.Fill(costs, Unknown);
        costs[start] = 0;
        queue[0] = start;
        var (nearest, distance) = (start, Flat.Distance(PlaceOf(start), prey));
        for (int first = 0, last = 1; first != last; first = (first + 1) % queue.Length)
        {
            var field = queue[first];
            for (var side = 0; side < Neighbours.Length; side++)
            {
                var next = field + Neighbours[side];
                var cost = costs[field] + (side < Sides ? Ahead : Aslant);
                if (!open[next] || cost >= costs[next] || side >= Sides && !HasRoomAslant(field, next)) continue;
                (costs[next], former[next], queue[last]) = (cost, field, next);
                last = (last + 1) % queue.Length;
                var left = Flat.Distance(PlaceOf(next), prey);
                if (left < distance) (nearest, distance) = (next, left);
            }
        }
        return nearest;
    }

    bool HasRoomAslant(int field, int next) =>
        open[field / Side * Side + next % Side] && open[next / Side * Side + field % Side];

    // Whether he has room all along a straight line.
    bool IsFree(Vector3 from, Vector3 to)
    {
        const float Beat = Field / 2, Aside = Field / 4;
        var steps = (int)(Flat.Distance(from, to) / Beat) + 1;
        for (var step = 1; step <= steps; step++)
        {
            var place = from + (to - from) * ((float)step / steps);
            var isOpen = IsOpen(place, Aside, Aside) && IsOpen(place, -Aside, Aside)
                && IsOpen(place, Aside, -Aside) && IsOpen(place, -Aside, -Aside);
            if (!isOpen) return false;
        }
        return true;
    }

    bool IsOpen(Vector3 place, float x, float z) => open[FieldAt(place + new Vector3(x, 0, z))];

    int NearestOpen(Vector3 place)
    {
        const int Around = 4;
        var middle = FieldAt(place);
        if (open[middle]) return middle;
        var (nearest, distance) = (-1, float.MaxValue);
        for (var z = -Around; z <= Around; z++)
        {
            for (var x = -Around; x <= Around; x++)
            {
                var field = FieldAt(place + new Vector3(x * Field, 0, z * Field));
                var way = Flat.Distance(PlaceOf(field), place);
                if (open[field] && way < distance) (nearest, distance) = (field, way);
            }
        }
        return nearest;
    }

    Vector3 PlaceOf(int field) => corner + new Vector3(field % Side * Field, 0, field / Side * Field);

    int FieldAt(Vector3 place)
    {
        var at = (place - corner) / Field;
        return Math.Clamp((int)(at.Z + 0.5f), 0, Side - 1) * Side + Math.Clamp((int)(at.X + 0.5f), 0, Side - 1);
    }

    static bool IsAtEdge(int field) => field % Side is 0 or Side - 1 || field / Side is 0 or Side - 1;
}
