using Velmor.Boundary.Core;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Tables;

/// <summary>How a monster looks, fights and what it leaves.</summary>
sealed class MonsterRow
{
    public required ModelRow Model { get; init; }

    public int Health { get; set; } = 20;

    public int Strength { get; set; } = 2;

    public int Defence { get; set; }

    public float Radius { get; set; } = 6;

    public float Speed { get; set; } = 1;

    /// <summary>How far it notices somebody.</summary>
    public float Sight { get; set; } = 120;

    /// <summary>Its attacks: first those that it begins with, then those of a boss that is half beaten.</summary>
    public List<MoveRow> Moves { get; } = [];

    /// <summary>How many of them it begins with.</summary>
    public int FreshMoves { get; set; }

    /// <summary>What its shots look like, and the bursts of its rings.</summary>
    public CoreEffect Shot { get; set; } = CoreEffect.SeedShot;

    public CoreEffect Burst { get; set; } = CoreEffect.Quake;

    /// <summary>It carries a shield before it.</summary>
    public bool Guards { get; set; }

    /// <summary>The magic that hurts it more.</summary>
    public School? Fears { get; set; }

    /// <summary>Blows it takes in a row before it flinches.</summary>
    public int Poise { get; set; } = 1;

    public Ailment Ailment { get; set; } = Ailment.None;

    /// <summary>The coins that it leaves.</summary>
    public int Money { get; set; }

    /// <summary>It lies hidden until somebody comes near.</summary>
    public bool Disguised { get; set; }

    public bool Boss { get; set; }

    /// <summary>A boss that has changed by night takes half, deals this much more and has so many times its health.</summary>
    public (int Strength, int Health) Night { get; set; } = (2, 1);

    /// <summary>Items it may leave, one of four each time; 0 for none.</summary>
    public int[] Drops { get; set; } = [0, 0, 0, 0];

    /// <summary>The index of the attack that has its turn.</summary>
    public int MoveAt(int turn, bool wounded) =>
        wounded && Moves.Count > FreshMoves ? FreshMoves + turn % (Moves.Count - FreshMoves) : turn % FreshMoves;
}
