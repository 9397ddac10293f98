namespace Velmor.Orvel.World;

enum ActKind
{
    Blow,
    Cast,
    SpellHit,
    Lift,
    PutDown,
    Throw,
    PickUp,
    Open,
    Warp,
}
