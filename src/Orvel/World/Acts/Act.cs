namespace Velmor.Orvel.World;

/// <summary>
/// Something that changes the world for all who share it, told in the numbers that cross to the other members of a room.
/// </summary>
/// <param name="Item">The spell that is cast or strikes, 0 for a weapon; the zone that is gone to.</param>
/// <param name="Step">Which blow of a row; for a spell 1 when it was loosed in time.</param>
readonly record struct Act(ActKind Kind, Fighter Actor, WorldObject? Target = null, int Item = 0, int Step = 0);
