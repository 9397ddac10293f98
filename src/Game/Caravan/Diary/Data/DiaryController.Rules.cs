using Velmor.Game.Text;

namespace Velmor.Game.Caravan;

// What a page's number tells: its texts, its episode, its scene and its monster.
partial class DiaryController
{
    /// <summary>The episode that stands for all pages.</summary>
    public const int WholeDiary = 0;

    public const int NoEpisode = -1;

    /// <summary>A page's row and its scene are kept under its number less this.</summary>
    public const int KeyOffset = 2;

    // Each monster has three pages, one of each kind; the four extra ones have only the second.
    internal const int FirstMonsterPage = 132, LastMonsterPage = 284, LastExtraMonsterPage = 288;
    internal const int MonsterKinds = 3;
    const int ExtraMonsterKind = 1;

    static readonly int[] MonsterEpisodes = [9, 11, 7];

    public static EventInfo GetEventForDiaryEntry(int messageID)
    {
        var page = GetMonsterKind(messageID) is { } kind ? FirstMonsterPage + kind : messageID;
        return DiaryEventPairs.GetValueOrDefault(page - KeyOffset) ?? EventInfo.Empty;
    }

    /// <summary>The episode of a page, 1 to 15, or none.</summary>
    public static int GetEventIDFromMessageNumber(int message) =>
        GetMonsterKind(message) is { } kind ? MonsterEpisodes[kind] : message switch
    {
        2 => 1,
        117 => 5,
        < 10 => 2,
        13 => 14,
        14 => 15,
        >= 15 and <= 40 => 2,
        >= 52 and <= 59 => 6,
        >= 60 and <= 69 => 8,
        >= 70 and <= 78 => 12,
        >= 79 and <= 87 => 13,
        >= 88 and <= 98 => 10,
        >= 99 and <= 105 => 5,
        >= 106 and <= 111 => 3,
        >= 112 and <= 120 => 4,
        121 or 122 => 8,
        289 => 14,
        290 => 2,
        >= 303 => 1,
        _ => NoEpisode,
    };

    public static int GetMonsterIDFromMessageNumber(int message) => message switch
    {
        < FirstMonsterPage or > LastExtraMonsterPage => 0,
        <= LastMonsterPage => (message - FirstMonsterPage) / MonsterKinds,
        _ => GetMonsterIDFromMessageNumber(LastMonsterPage) + message - LastMonsterPage,
    };

    public static string GetEntryName(int entryID) => TextOf(DiaryText.EntryInfo_Title0 + entryID);

    public static string GetCharacterName(int charaID) => TextOf(DiaryText.CharaInfo_Name0 + charaID);

    public static string GetCharacterDescription(int charaID) => TextOf(DiaryText.CharaInfo_Info0 + charaID);

    public static string GetEventNameFromID(int id) => TextOf(DiaryText.Episode_0 + id);

    /// <summary>0 to 2 for the pages about monsters.</summary>
    internal static int? GetMonsterKind(int message) => message switch
    {
        < FirstMonsterPage or > LastExtraMonsterPage => null,
        <= LastMonsterPage => (message - FirstMonsterPage) % MonsterKinds,
        _ => ExtraMonsterKind,
    };

    // A saved game may hold pages that this content doesn't know.
    static string TextOf(DiaryText id) => GameTextManager.HasText(id) ? GameTextManager.GetText(id) : "";
}
