using Velmor.Engine;

namespace Velmor.Game.Caravan;

// The entries that the screen holds, and their rows.
partial class DiaryController
{
    const int SampleYear = 3;

    static readonly int[] SamplePages = [2, 13, 21, 34, 52, 60, 70, 79, 88, 99, 106, 112, 289, 303];

    public void SetEventEpisodeIDData(Dictionary<int, DiaryEntryMasterData> datat) => entryData = datat;

    /// <summary>Takes the rows from a table in the comma-separated form.</summary>
    public void LoadEpisodeIDData(DataFile asset) => entryData = EpisodeEntryIdsAsset.ReadTable(asset.Text);

    public DiaryEntryMasterData.CharaDataSet?[] GetEntryCharacters(int entryID) =>
        (entryData.GetValueOrDefault(entryID) ?? new()).characters;

    /// <param name="id">A place among the entries that are being leafed through.</param>
    public DiaryInfo GetDiaryInfoFromDiaryItemID(int id) => pages[id];

    public DiaryEntryMasterData? GetDiaryEntryMasterDataFromDiaryItemID(int id) => entryData.GetValueOrDefault(pages[id].msg - KeyOffset);

    /// <summary>For this opening only; the core doesn't hear of it.</summary>
    public void AddDiaryEntry(int msg, int year, int val1, int val2) => diaryEntries.Add(new DiaryInfo(msg, year, val1, val2));

    /// <summary>Fills the book, for trying out its layout.</summary>
    public void AddDiaryTestData()
    {
        foreach (var page in SamplePages) AddDiaryEntry(page, SampleYear, 0, 0);
        for (var page = FirstMonsterPage; page <= LastMonsterPage; page++) AddDiaryEntry(page, SampleYear, 0, 0);
    }
}
