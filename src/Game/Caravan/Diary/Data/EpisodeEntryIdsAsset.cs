/*
 * Turns the diary's comma-separated table into rows keyed by entry, and also holds rows set up as
 * content. ReadTable drops blank lines and the heading and passes each further line to ReadRow,
 * which cuts the columns after the third into groups of three; ReadCharacter makes a person of
 * each. A bad number or column count throws, so a table is read whole or not at all.
 */
using System.Globalization;
using Velmor.Engine;
using static Velmor.Game.Caravan.DiaryController;
using static Velmor.Game.Caravan.DiaryController.DiaryEntryMasterData;

namespace Velmor.Game.Caravan;

/// <summary>The pictures and people of the diary's pages, as the content holds them.</summary>
public sealed class EpisodeEntryIdsAsset : DataAsset
{
    const int LeadingColumns = 3, CharacterColumns = 3;
    const int ModelDigits = 3;

    [Setting] public DiaryEntryMasterData[] DiaryEntryMasterDataList = [];

    /// <summary>Reads the comma-separated form, whose first line is a heading. Of several lines with one key the first holds.</summary>
    /// <exception cref="FormatException">A line is no row.</exception>
    public static Dictionary<int, DiaryEntryMasterData> ReadTable(string text)
    {
        var rows = new Dictionary<int, DiaryEntryMasterData>();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Skip(1))
        {
            var row = ReadRow(line);
            rows.TryAdd(row.entryID, row);
        }
        return rows;
    }

    /// <summary>
    /// Keys must be unique here: ToDictionary throws on a second row with the same entryID.
    /// </summary>
    public Dictionary<int, DiaryEntryMasterData> GetDiaryEntryMasterDataList() => DiaryEntryMasterDataList.ToDictionary(row => row.entryID);

    static DiaryEntryMasterData ReadRow(string line)
    {
        var columns = line.Split(',');
        if (columns.Length is < 2 or > LeadingColumns + CharacterSlots * CharacterColumns)
            throw new FormatException($"A row of the diary has {columns.Length} columns: {line}");
        var row = new DiaryEntryMasterData { episodeID = At(columns, 0), entryID = At(columns, 1), entryImageID = At(columns, 2) };
        // The last group may be short: a line of five columns gives one person whose
        // IntroductionID becomes 0.
        foreach (var (slot, character) in columns.Skip(LeadingColumns).Chunk(CharacterColumns).Index())
            row.characters[slot] = ReadCharacter(character);
        return row;
    }

    // "c012" is member 12, and a bare "5" person 5.
    static CharaDataSet ReadCharacter(string[] columns)
    {
        var code = columns[0];
        // Length alone decides, so "1234" would be read as letter '1' and number 234.
        var hasLetter = code.Length > ModelDigits;
        return new CharaDataSet
        {
            ModelPref = hasLetter ? char.ToUpperInvariant(code[0]) : 'N',
            ModelNo = Number(hasLetter ? code.Substring(1, ModelDigits) : code),
            NameID = At(columns, 1),
            IntroductionID = At(columns, 2),
        };
    }

    /// <summary>
    /// A column beyond the line's end counts as 0, but an empty one is parsed and throws.
    /// </summary>
    static int At(string[] columns, int index) => index < columns.Length ? Number(columns[index]) : 0;

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
