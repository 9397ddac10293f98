using System.Numerics;

namespace Velmor.Orvel.Scripts;

/// <summary>Somebody or something that a zone holds, and what happens with it.</summary>
sealed class Placement(string name, PlacementSort sort)
{
    readonly Statement[]?[] handlers = new Statement[]?[Enum.GetValues<Event>().Length];

    public string Name => name;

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
    /// What the minimap shows there: 1 a shop, 2 a storage, 13 a way on, 14 out into the world, 15 to the boss; 0 for nothing.
    /// </summary>
    public int Mark { get; set; }

    /// <summary>The game flag that keeps it away once set; -1 for none.</summary>
    public int GoneFlag { get; set; } = -1;

    public Statement[]? this[Event happening]
    {
        get => handlers[(int)happening];
        set => handlers[(int)happening] = value;
    }
}
