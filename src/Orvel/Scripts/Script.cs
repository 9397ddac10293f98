namespace Velmor.Orvel.Scripts;

/// <summary>What a script file says: its place in the world, its zones, and how it begins.</summary>
sealed class Script(string name)
{
    const int Nowhere = 46;

    public string Name => name;

    /// <summary>Number of the place, by which the client also knows the stage's name and music.</summary>
    public int Place { get; set; } = Nowhere;

    /// <summary>Members and monsters may strike each other here.</summary>
    public bool CanFight { get; set; }

    public bool Boss { get; set; }

    /// <summary>The party walks about and has its menus here.</summary>
    public bool Playable { get; set; } = true;

    public List<Zone> Zones { get; } = [];

    /// <summary>Those of all zones, by their index.</summary>
    public List<Placement> Placements { get; } = [];

    /// <summary>The statements by their lines, as the members of a room name them.</summary>
    public Dictionary<int, Statement> Lines { get; } = [];

    /// <summary>Runs once, when the first zone stands.</summary>
    public Statement[] OnStart { get; set; } = [];

    public Statement? At(int line) => Lines.GetValueOrDefault(line);

    public Placement? Placement(int index) => (uint)index < Placements.Count ? Placements[index] : null;
}
