namespace Velmor.Orvel.World;

/// <summary>What somebody is doing. The client and the other members of a room know these numbers.</summary>
enum Stat
{
    Free = 0,
    Strike = 1,
    Magic = 2,
    Hurt = 3,
    Rest = 4,
    Charge = 6,
    Shield = 8,
    Dead = 9,
    Lift = 11,
    PutDown = 12,

    /// <summary>A script or a game moves it.</summary>
    Led = 20,
}
