using System.Collections;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.WorldMap;

// The diary's entries, which the core reports anew on every arrival, and the rows that illustrate them.
partial class WorldMapAssetLoader
{
    const string DiaryTableBundle = "ui/diary_common_data";
    const string DiaryTableName = "episode_entry_ids";

    readonly OrderedDictionary<string, DiaryController.DiaryInfo> diaryEntries = [];

    [Setting] EpisodeEntryIdsAsset? episodeEntryIdsAsset;

    public static DiaryController.EventInfo GetEventForDiaryEntry(int messageID) => DiaryController.GetEventForDiaryEntry(messageID);

    /// <summary>Reads the rows from their text table, in place of those that are there.</summary>
    public static IEnumerator LoadDiaryMasterDataCo(Action? callback)
    {
        var load = AssetBundleManager.LoadAssetAsync(DiaryTableBundle, DiaryTableName, typeof(DataFile));
        yield return load;
        var table = load.GetAsset<DataFile>() ?? throw new FileNotFoundException($"There is no table {DiaryTableBundle}:{DiaryTableName}.");
        MasterDataManager.Instance?.DiaryEntryData = EpisodeEntryIdsAsset.ReadTable(table.Text);
        callback?.Invoke();
    }

    public void LoadDiaryMasterData(Action? callback)
    {
        MasterDataManager.Instance?.DiaryEntryData ??= episodeEntryIdsAsset?.GetDiaryEntryMasterDataList();
        callback?.Invoke();
    }

    /// <summary>Does <see cref="InitDiaryResetFetch"/> in the next frame.</summary>
    public void InitDiaryEntries() => StartRoutine(IEInitDiaryEntries());

    /// <summary>Reads the diary from the core again, and repairs the words of its chains of events by it.</summary>
    public void InitDiaryResetFetch()
    {
        ResetDiaryEntries();
        OrvelEngine.Instance?.FetchDiaryData(0);
        World.Log.Info($"Diary entries: {diaryEntries.Count}");

        var entries = GetDiaryEntries();
        FixKnightEventFlag(entries);
        FixBrimsa2EventFlag(entries);
        FixTolveyEventFlag(entries);
        FixCastleEventFlag(entries);
        FixFarmEventFlag(entries);
        FixMagicEventFlag(entries);
        FixThiefEventFlag(entries);
        FixWeaponEventFlag(entries);
        FixMonsterEventFlag(entries);
    }

    /// <summary>An entry with the same four numbers is kept once.</summary>
    public void AddDiaryEntry(int msg, int year, int val1, int val2) =>
        diaryEntries.TryAdd($"{msg}_{year}_{val1}_{val2}", new DiaryController.DiaryInfo(msg, year, val1, val2));

    public void ResetDiaryEntries() => diaryEntries.Clear();

    public List<DiaryController.DiaryInfo> GetDiaryEntries() => [.. diaryEntries.Values];

    IEnumerator IEInitDiaryEntries()
    {
        yield return null;
        InitDiaryResetFetch();
    }
}
