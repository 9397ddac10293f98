namespace Velmor.Orvel.Caravan;

/// <summary>What counts in a stage. Each is the bonus condition of its number.</summary>
enum Feat
{
    Kill,
    PickUp,
    Fall,
    Focus,
    Spell,
    Chest,
    Meal,
    Block,
}
