using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>What the player can touch on the world map. The core knows each thing by the number that ends its name: "Town_12".</summary>
sealed class WorldmapTouchObjectManager
{
    /// <summary>The layer of all that can be touched.</summary>
    public const int Layer = 20;

    const int kTouchObjectArrayCountMax = 256;

    readonly List<WorldmapTouchObjectId> worldmapTouchObjects = new(kTouchObjectArrayCountMax);

    /// <summary>False when the name ends in no number of 0 or more, or the table is full.</summary>
    public bool AddTouchObject(Collider collider)
    {
        if (worldmapTouchObjects.Count == kTouchObjectArrayCountMax || NumberOf(collider.Owner.Name) is not { } touchId) return false;
        worldmapTouchObjects.Add(new(collider.Id, touchId));
        return true;
    }

    public int GetTouchObjectId(Collider collider)
    {
        foreach (var known in worldmapTouchObjects)
            if (known.instanceId == collider.Id) return known.touchId;
        return -1;
    }

    public void Clear() => worldmapTouchObjects.Clear();

    static int? NumberOf(string name)
    {
        var underscore = name.LastIndexOf('_');
        if (underscore < 0) return null;
        var text = name.AsSpan(underscore + 1);
        var isNegative = text.StartsWith('-');
        if (!int.TryParse(isNegative ? text[1..] : text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return null;
        return isNegative && number != 0 ? null : number;
    }

    readonly record struct WorldmapTouchObjectId(int instanceId, int touchId);
}
