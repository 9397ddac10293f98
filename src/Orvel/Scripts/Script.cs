namespace Velmor.Orvel.Scripts;

/// <summary>What a script file says: its place in the world, its zones, and how it begins.</summary>
sealed class Script(string name)
{
    public string Name => name;

    /// <summary>Number of the place, for its name.</summary>
    public int Place { get; set; }

    /// <summary>Number of the battle stage; -1 where nobody fights.</summary>
    public int Battle { get; set; } = -1;

    public bool Boss { get; set; }

    /// <summary>The party walks about and has its menus here.</summary>
    public bool Playable { get; set; } = true;

    public List<Zone> Zones { get; } = [];

    /// <summary>Runs once, when the first zone stands.</summary>
    public Statement[] OnStart { get; set; } = [];
}
