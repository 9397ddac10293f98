using System.Collections;
using Velmor.Game.Save;
using Velmor.Game.Text;
using static Velmor.Game.Save.SaveLoadErrCode;
using static Velmor.Game.WorldMap.SaveLoadController;

namespace Velmor.Game.WorldMap;

// The save file, which is read once for each opening, and what is said when it is missing or damaged.
partial class SaveLoadWindow
{
    SaveManager? saveManager;

    SaveManager Store => saveManager ?? throw new InvalidOperationException("The save and load windows are closed.");

    SaveLoadErrCode Result => (SaveLoadErrCode)Store.GetLastErrorCode();

    /// <summary>A game that is loaded takes the place of another one.</summary>
    bool EndsRunningGame => saveLoadController.GetMenuMode() == MenuMode.SAVE_LOAD;

    bool HasNoFile => Result is SaveDataNoFile or Uninitialized;

    public IEnumerator InitSaveLoadManager()
    {
        if (saveManager is null)
        {
            yield return SaveManager.SaveManagerAliveCheckAndWait();
            saveManager = new SaveManager(SaveLoadMode.Normal);
        }
        yield return saveManager.InitSaveManager(suppressWarning: false);
    }

    public void ResetSaveManager()
    {
        saveManager?.Finish();
        saveManager = null;
    }

    public void ShowWindow(bool isSave)
    {
        this.isSave = isSave;
        isInputWait = false;

        // With data in hand, a code can only be left over from a save or a load that has failed earlier in this opening.
        if (Store.CheckSaveDataEnable(bFile: true))
        {
            ShowSlotNotice();
        }
        else if (HasNoFile)
        {
            WorldMapDialogs.Tell(SystemText.Load_NoSaveDataFile, MenuText.Load_Close, ShowSlot);
        }
        else
        {
            World.Log.Warning($"The save file cannot be read: {Result} ({(int)Result})");
            WorldMapDialogs.Ask(SystemText.Load_LoadSaveFileFailed, () => StartRoutine(ClearSaveData()), KeepBrokenFile);
        }
    }

    void ShowSlotNotice()
    {
        if (!isSave && EndsRunningGame) WorldMapDialogs.Tell(MenuText.Load_Notice, MenuText.Load_Close, ShowSlot);
        else ShowSlot();
    }

    IEnumerator ClearSaveData()
    {
        yield return Store.CreateSaveFile();
        ShowSlotNotice();
    }

    // The save after the ending has no second chance, so it goes on asking.
    void KeepBrokenFile()
    {
        if (saveLoadController.GetMenuMode() == MenuMode.SAVE_ONLY) StartRoutine(ReLoadSaveData());
        else saveLoadController.BackSaveLoadSelect();
    }

    IEnumerator ReLoadSaveData()
    {
        ResetSaveManager();
        yield return InitSaveLoadManager();
        ShowWindow(isSave: true);
    }

    SaveSlot? GetSlotData(int panel) =>
        panel == ResumePanel ? Store.GetResumeSaveSlotData() : Store.GetSaveSlotData(panel - FirstManualPanel);
}
