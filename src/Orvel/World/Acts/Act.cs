using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// Something that changes the world for all who share it, told in the numbers that cross to the other members of a room.
/// </summary>
/// <param name="Item">The spell that is cast or strikes, 0 for a weapon; the placement that is warped to.</param>
/// <param name="Step">Which blow of a row; 1 for a spell that was loosed in time, and for a monster's blow on a shield.</param>
readonly record struct Act(ActKind Kind, Fighter Actor, WorldObject? Target = null, int Item = 0, int Step = 0)
{
    /// <summary>What a hit brings; the attacker's core works it out.</summary>
    public Harm Harm { get; init; }

    /// <summary>Where a spell is cast.</summary>
    public Vector3 Place { get; init; }

    public static Act Hit(ActKind kind, Fighter actor, Fighter target, int item, int step) =>
        new(kind, actor, target, item, step) { Harm = actor.Deals(item, step) };
}
