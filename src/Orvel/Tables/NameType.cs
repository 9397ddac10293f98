namespace Velmor.Orvel.Tables;

/// <summary>The kinds of name that the client asks for.</summary>
enum NameType
{
    PlayerName,
    ItemName,
    MonsterName,
    NpcName,
    PlaceName,
    RingName,
    LetterSubject,
    ItemHelp,
    Bonus,
    ItemsName,
    ArtItemName,
    ArtItemsName,
    NumItemName,
    ItemArt,
    MonstersName,
    ArtMonsterName,
    ArtMonstersName,
    NumMonsterName,
    MonArt,
    ItemHelp2,
    ShortItemName,
}
