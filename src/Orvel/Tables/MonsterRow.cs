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

    /// <summary>How far its blow reaches.</summary>
    public float Reach { get; set; } = 16;

    /// <summary>Frames between lifting the arm and the blow: the player's time to answer.</summary>
    public int WindUp { get; set; } = 24;

    /// <summary>Frames it needs after a blow.</summary>
    public int Rest { get; set; } = 40;

    /// <summary>Blows it takes in a row before it flinches.</summary>
    public int Poise { get; set; } = 1;

    public World.Ailment Ailment { get; set; } = World.Ailment.None;

    /// <summary>The coins that it leaves.</summary>
    public int Money { get; set; }

    /// <summary>It passes for a chest until somebody comes near.</summary>
    public bool Disguised { get; set; }

    public bool Boss { get; set; }

    /// <summary>Items it may leave, one of four each time; 0 for none.</summary>
    public int[] Drops { get; set; } = [0, 0, 0, 0];
}
