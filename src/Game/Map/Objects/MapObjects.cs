using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The objects of a list that carry a certain id. Going through them allocates nothing: the core asks in every frame.</summary>
public struct MapObjects(IReadOnlyList<MOMapObject> candidates, Func<MapObjectModel, int> idOf, int wanted)
{
    int at = -1;

    public readonly MOMapObject Current => candidates[at];

    public readonly MOMapObject? First
    {
        get
        {
            var matches = GetEnumerator();
            return matches.MoveNext() ? matches.Current : null;
        }
    }

    public readonly MapObjects GetEnumerator() => new(candidates, idOf, wanted);

    public bool MoveNext()
    {
        while (++at < candidates.Count)
            if (Current.Exists() && idOf(Current.Model) == wanted) return true;
        return false;
    }
}
