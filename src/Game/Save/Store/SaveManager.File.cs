using System.Collections;
using Velmor.Game.Foundation;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// The held data as a whole: read from the file, made anew, written back.
partial class SaveManager
{
    bool isFileMissing;

    /// <summary>Whether a manual save would begin a new file. The old one then stays beside it.</summary>
    public bool IsOfOtherVersion => data is { } saved && saved.save_data_ver != SAVE_DATA_VER;

    /// <summary>Reads the file. With any code but OK no data are held.</summary>
    public IEnumerator InitSaveManager(bool suppressWarning)
    {
        Current.Log.Info("SaveManager InitSaveManager begin");
        data = null;
        isFileMissing = false;
        yield return WhileBusy(InitSaveManager_STD());
        Current.Log.Info(FormattableString.Invariant($"SaveManager InitSaveManager end {GetLastErrorCode()}"));
    }

    /// <summary>Replaces the held data and the file by fresh data without any saved game.</summary>
    public IEnumerator CreateSaveFile()
    {
        InitSaveData();
        yield return SaveGameData_Fileput();
    }

    public IEnumerator DeleteSaveFile() => WhileBusy(DeleteSaveFile_STD());

    /// <summary>Writes the held data beside the save file, under its name and the suffix.</summary>
    public IEnumerator CreateBackupFile(string suffix) => WhileBusy(WriteAsyc(skipPreWrite: false, suffix));

    IEnumerator InitSaveManager_STD()
    {
        if (CheckSaveDir() == 0) yield return ReadAsyc();
    }

    int CheckSaveDir() => SetErCode(Current.World.Get<SaveFolder>().Create());

    IEnumerator ReadAsyc()
    {
        var reading = StartFileJob(folder => folder.Read());
        yield return reading;
        data = reading.Value.Data;
        // Data of another version are held as they are, until a manual save replaces them.
        if (data?.save_data_ver == SAVE_DATA_VER) PostRead(data);
        SetErCode(reading.Error is null ? reading.Value.Code : DataReadError);
        isFileMissing = m_iLastErrorCode == SaveDataNoFile;
    }

    static void PostRead(SaveData saved)
    {
        SavedAccount.HandOver(saved);
        saved.AchievementTBL = null;
        foreach (var slot in FilledSlots(saved))
            if (slot.game is { } game) game.AreaUnlockFlag ??= new int[AREA_UNLOCK_SIZE];
    }

    void InitSaveData()
    {
        isFileMissing = false;
        data = new SaveData
        {
            PSNHash = data?.PSNHash,
            Region = data?.Region,
            save_data_ver = SAVE_DATA_VER,
            FixedFormChat_TBL = [],
            MatchHistory = [],
            DspLangType = ApplicationController.Instance?.Get_OptDisplayLanguage() ?? LanguageType.DEFAULT_TYPE,
            slot = new SaveSlot?[SlotCount],
        };
    }

    IEnumerator KeepOldFile(int version)
    {
        var copying = StartFileJob(folder => folder.Keep($".version{version}"));
        yield return copying;
        SetErCode(copying.Error is null ? copying.Value : DataWriteError);
    }

    IEnumerator SaveGameData_Fileput() => WhileBusy(WriteAsyc(skipPreWrite: false));

    /// <summary>A worker reads the held data meanwhile, so they must not change before this has ended.</summary>
    IEnumerator WriteAsyc(bool skipPreWrite, string suffix = "")
    {
        if (data is not { } saved)
        {
            SetErCode(Uninitialized);
            yield break;
        }
        if (!skipPreWrite) SavedAccount.PreWrite(saved);
        var writing = StartFileJob(folder => folder.Write(saved, suffix));
        yield return writing;
        SetErCode(writing.Error is null ? writing.Value : DataWriteError);
    }

    IEnumerator DeleteSaveFile_STD()
    {
        var deleting = StartFileJob(folder => folder.Delete());
        yield return deleting;
        SetErCode(deleting.Error is null ? deleting.Value : FileDeleteError);
    }
}
