namespace Velmor.Boundary.Core;

/// <summary>
/// The effects that the core asks for. The thousands are the data id, the rest is the number in it; data 0, 1 and 2 are called
/// "field", "battle" and "magic", so <see cref="Hit"/> is "battle_001".
/// </summary>
public enum CoreEffect
{
    /// <summary>Lasts: the sphere around the crystal that keeps the bad air out.</summary>
    SafeSphere = 0,

    OilSpills = 20,
    WaterSpills = 21,
    Steam = 22,

    /// <summary>Lasts: over an artifact that lies on the ground.</summary>
    Gleam = 23,
    ChestOpens = 24,
    Warp = 25,
    ElementTaken = 26,
    Dust = 27,
    Splash = 28,

    /// <summary>Where a door or a wall moves.</summary>
    Rubble = 29,

    Hit = 1001,
    HardHit = 1002,
    Blocked = 1003,
    Swing = 1004,
    MonsterFalls = 1005,
    Revive = 1006,
    Eat = 1007,

    /// <summary>Where a boss's blow falls.</summary>
    Impact = 1008,

    /// <summary>Lasts on a monster until its blow falls, and shows how far that will reach. The client's own renderer draws it.</summary>
    Warning = 1009,

    /// <summary>These last, on a body, as long as its ailment.</summary>
    Poisoned = 1012,
    Petrified = 1013,
    Burning = 1014,
    Frozen = 1015,
    Slowed = 1016,
    Stopped = 1017,
    Hastened = 1018,

    /// <summary>Programs of the client's own renderer, over the whole picture.</summary>
    Shatter = 1029,
    Flash = 1030,
    Gloom = 1031,

    /// <summary>Lasts: fills a basin.</summary>
    Water = 1032,

    /// <summary>These last: where a monster's attack will fall or run, the rage of a boss, and shots in flight.</summary>
    Danger = 1040,
    Lane = 1041,
    Rage = 1042,
    SeedShot = 1043,
    EmberShot = 1044,
    HushShot = 1045,

    /// <summary>Over a monster that lifts its arm.</summary>
    Threat = 1046,
    Roar = 1047,
    Quake = 1048,
    Spores = 1049,

    /// <summary>Where the Hush strikes the ground.</summary>
    Silence = 1050,

    /// <summary>These last: the target rings.</summary>
    FireRing = 2002,
    FrostRing = 2003,
    ThunderRing = 2004,
    HealRing = 2005,
    ClearRing = 2006,
    LifeRing = 2007,
    HolyRing = 2008,
    WeightRing = 2009,
    HasteRing = 2010,
    SlowRing = 2011,
    FocusRing = 2012,
    StopRing = 2111,

    /// <summary>Gives the rings their own colours back.</summary>
    RingEnds = 2016,

    Fire = 2020,
    Frost = 2021,
    Thunder = 2022,
    Heal = 2023,
    Clear = 2024,
    Life = 2025,
    Holy = 2026,
    Weight = 2027,
    Haste = 2028,
    Slow = 2029,
    Stop = 2030,
    Focus = 2031,

    Bubble = 8005,
}
