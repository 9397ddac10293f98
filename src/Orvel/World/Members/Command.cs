namespace Velmor.Orvel.World;

/// <summary>What a button would do now, by the numbers from which the client makes its prompts.</summary>
enum Command : short
{
    None = -1,
    Attack = 1,
    Eat = 2,
    Lift = 4,
    PutDown = 5,
    Open = 6,
    ThrowWater = 7,
    ThrowOil = 8,
    Defend = 9,
    Read = 10,
    Talk = 11,
    Warp = 12,
    Fire = 14,
    Frost = 15,
    Thunder = 16,
    Haste = 17,
    Slow = 18,
    Heal = 19,
    Clear = 20,
    Raise = 21,
    Holy = 22,
    PickUp = 23,
    Weight = 24,
    Examine = 28,
    Ready = 29,
    CannotLift = 37,
}
