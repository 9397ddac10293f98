using Velmor.Boundary.Core;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Scripts;

/// <summary>One map of a script, with its light, its sound and all that stands in it.</summary>
sealed class Zone(string name)
{
    public string Name => name;

    public int MapStage { get; set; } = -1;

    public int MapZone { get; set; }

    /// <summary>The map is loaded beside the running one and switched on, without a loading picture.</summary>
    public bool Ahead { get; set; }

    public Entrance Start { get; set; }

    /// <summary>Other starts, by the name of the zone or script that the party comes from.</summary>
    public Dictionary<string, Entrance> Entrances { get; } = [];

    /// <summary>Where the camera looks to, as a heading.</summary>
    public float View { get; set; }

    public CoreMusic? Music { get; set; }

    public List<Loop> Loops { get; } = [];

    public bool HasBadAir { get; set; }

    /// <summary>It is seen, but does no harm yet.</summary>
    public bool IsBadAirThin { get; set; }

    /// <summary>The mascot follows a player who is alone.</summary>
    public bool HasMascot { get; set; } = true;

    public Surroundings Surroundings { get; set; } = new(AirRow.Plain);

    public List<Placement> Placements { get; } = [];

    /// <summary>Runs whenever the party has come in.</summary>
    public Statement[] OnEnter { get; set; } = [];

    /// <summary>Runs when the last monster has fallen.</summary>
    public Statement[] OnClear { get; set; } = [];
}
