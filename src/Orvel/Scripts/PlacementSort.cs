namespace Velmor.Orvel.Scripts;

enum PlacementSort
{
    Person,
    Monster,
    Thing,
    Chest,
    Item,

    /// <summary>A place without a body: a gate, a step that starts a scene.</summary>
    Spot,
}
