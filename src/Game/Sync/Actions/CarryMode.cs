namespace Velmor.Game.Sync;

/// <summary>The core's codes for what is done with a load.</summary>
enum CarryMode
{
    TakeUp = 0,
    PutDown = 1,
    Throw = 2,
    OntoHotSpot = 3,
    IntoLavaHole = 5,
}
