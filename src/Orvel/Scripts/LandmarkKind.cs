namespace Velmor.Orvel.Scripts;

enum LandmarkKind
{
    Town,
    Dungeon,
    Stream,
}
