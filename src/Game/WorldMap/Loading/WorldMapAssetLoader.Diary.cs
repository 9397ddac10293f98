using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.WorldMap;

// The diary's entries, which the core reports anew on every arrival.
partial class WorldMapAssetLoader
{
    readonly OrderedDictionary<string, DiaryController.DiaryInfo> diaryEntries = [];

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

    public void ResetDiaryEntries() => diaryEntries.Clear();

    public List<DiaryController.DiaryInfo> GetDiaryEntries() => [.. diaryEntries.Values];

    // WAITS: WorldMapAssetLoader.LoadDiaryMasterData (with the diary)
    public void LoadDiaryMasterData(Action? callback) => callback?.Invoke();

    // WAITS: WorldMapAssetLoader.FixKnightEventFlag (with the diary)
    static void FixKnightEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixBrimsa2EventFlag (with the diary)
    static void FixBrimsa2EventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixTolveyEventFlag (with the diary)
    static void FixTolveyEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixCastleEventFlag (with the diary)
    static void FixCastleEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixFarmEventFlag (with the diary)
    static void FixFarmEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixMagicEventFlag (with the diary)
    static void FixMagicEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixThiefEventFlag (with the diary)
    static void FixThiefEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixWeaponEventFlag (with the diary)
    static void FixWeaponEventFlag(List<DiaryController.DiaryInfo> entries) { }

    // WAITS: WorldMapAssetLoader.FixMonsterEventFlag (with the diary)
    static void FixMonsterEventFlag(List<DiaryController.DiaryInfo> entries) { }
}
