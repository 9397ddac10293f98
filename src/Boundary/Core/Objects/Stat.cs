namespace Velmor.Boundary.Core;

/// <summary>
/// What a member or monster is doing. The core of this project follows others only into these; one out of a library may know more.
/// </summary>
public enum Stat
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
