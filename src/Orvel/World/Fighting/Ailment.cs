namespace Velmor.Orvel.World;

/// <summary>What can weigh on a body, by its place among the counters of the record. The client knows poison and stone.</summary>
enum Ailment
{
    None = -1,
    Frozen,
    Burning,
    Poison,
    Stone,
    Stopped,
    Slowed,
    Hastened,
}
