namespace Velmor.Orvel.Tables;

/// <summary>The ways in which monsters attack. Each asks another answer of the player.</summary>
enum MoveKind
{
    /// <summary>A blow at what stands before it: step back, or raise the shield.</summary>
    Swipe,

    /// <summary>A run along a lane that it shows first: step aside. A wall dazes it.</summary>
    Charge,

    /// <summary>Shots in a fan: stand between them, or raise the shield.</summary>
    Shoot,

    /// <summary>A blow on the ground all around it: get out of the ring.</summary>
    Slam,

    /// <summary>It goes out of reach and comes back where its prey stood: leave that place.</summary>
    Dive,

    /// <summary>One ring after another opens under each member's feet: keep running.</summary>
    Rain,
}
