namespace Velmor.Orvel.Caravan;

/// <summary>What a piece of equipment can bring, by the numbers of the client's labels.</summary>
enum Boost
{
    None,
    AgainstFire,
    AgainstFrost,
    AgainstThunder,
    AgainstSlowing,
    AgainstStopping,
    AgainstPoison,
    AgainstCurses,
    AgainstStone,
    QuickSpells,
    QuickFocus,
    LongSpells,
    ShortAilments,
    AgainstBadAir,
    FarSpells,
    FarFocus,
    Mending,
    StrongFocus,
    StrongSpells,
    Steady,
    Purse,
}
