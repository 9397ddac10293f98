namespace Velmor.Boundary.Core;

/// <summary>The music that the core asks for. A piece for a boss has a second section, for the second half of the fight.</summary>
public enum CoreMusic
{
    Weir = 100,
    Isles = 104,
    World = 105,
    Comet = 106,
    Village = 107,
    Defeat = 110,
    Result = 111,
    Boss = 113,
    Gate = 116,
    Port = 122,
    Stream = 123,
    Ending = 125,
    Shore = 126,
    Thieves = 129,
    Flats = 135,
    Meadow = 139,
    Games = 141,
    Nest = 142,
    Opening = 144,
    LastFight = 151,
    WeirByNight = 200,
    IslesByNight = 204,
    GateByNight = 216,
    FlatsByNight = 235,
}
