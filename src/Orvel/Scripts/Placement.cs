using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Scripts;

/// <summary>Somebody or something that a zone holds, and what happens with it.</summary>
sealed class Placement(string name, PlacementSort sort)
{
    readonly Statement[]?[] handlers = new Statement[]?[Enum.GetValues<Event>().Length];

    /// <summary>Stands for the player's member wherever a statement names somebody.</summary>
    public static Placement Player { get; } = new("player", PlacementSort.Spot);

    public string Name => name;

    /// <summary>Its place among all those of its script.</summary>
    public int Index { get; set; }

    /// <summary>Its place among those of its sort in its script.</summary>
    public int Ordinal { get; set; }

    public PlacementSort Sort => sort;

    /// <summary>Which person, monster, thing or item it is, by its number in the tables.</summary>
    public int Id { get; set; }

    public Vector3 Position { get; set; }

    public float Heading { get; set; }

    public float Radius { get; set; } = 8;

    /// <summary>It appears only when a script shows it.</summary>
    public bool Hidden { get; set; }

    /// <summary>The number by which the client names it when the player touches it on the world map; -1 for none.</summary>
    public int Touch { get; set; } = -1;

    /// <summary>
    /// What the minimap shows: 1 a shop, 2 a storage, 13 a way on, 14 to the world, 15 to the boss, 16 a gate; 0 nothing.
    /// </summary>
    public int Mark { get; set; }

    /// <summary>The name that it wears, by its number among those of the people; 0 for none.</summary>
    public int NameTag { get; set; }

    /// <summary>It has fallen, been opened or been taken away while its script ran.</summary>
    public bool IsGone { get; set; }

    /// <summary>It is there only if this holds when the party comes in.</summary>
    public Func<Core, bool>? Condition { get; set; }

    /// <summary>What a chest holds; 0 for nothing.</summary>
    public int Holds { get; set; }

    public int Money { get; set; }

    /// <summary>A sound that goes with it.</summary>
    public CoreSound? Hum { get; set; }

    public Landmark? Landmark { get; set; }

    public Statement[]? this[Event happening]
    {
        get => handlers[(int)happening];
        set => handlers[(int)happening] = value;
    }
}
