namespace Velmor.Boundary.Core;

/// <summary>
/// Slots of the motions that models share; the tables say which clip lies in each. A core out of a library may play more.
/// </summary>
public enum Motion
{
    Stand = 0,
    Run = 1,
    Strike1 = 2,
    Strike2 = 3,
    Strike3 = 4,
    Hurt = 5,
    Fall = 6,
    Cast = 7,
    Shield = 8,
    Charge = 9,
    Talk = 10,
    CarryStand = 11,
    CarryRun = 12,
    Lift = 13,
    PutDown = 14,

    /// <summary>A monster that lies hidden, or has gone out of reach.</summary>
    Disguise = 15,
    Glad = 16,
    Walk = 17,
    Open = 18,
    Throw = 19,

    /// <summary>Takes whatever clip a scene needs.</summary>
    Borrowed = 63,
}
