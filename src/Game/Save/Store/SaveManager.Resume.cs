using System.Collections;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.Save.SaveDataConst;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// The slot that the game writes by itself: the resume point of a script change, or the auto-save of co-op play.
partial class SaveManager
{
    const string ScriptEnding = ".cft";
    const string WorldScript = "world.cft";

    /// <summary>The id of a script is its stage times this, and its part.</summary>
    const int PartsOfAStage = 10;

    // Among the stages of the last dungeon only one script is a resume point.
    const int LastDungeonFirstStage = 320;
    const int LastDungeonLastStage = 329;
    const string LastDungeonResumeScript = "last_5.cft";

    string m_ScriptName = "";
    int m_isNewGame;
    int m_iStageID;
    int m_iMusicID;
    bool m_Multi1stFlg;

    /// <summary>Whether a change to this script takes a resume save. Asking for the world map uses up a mark to skip one.</summary>
    public static bool CheckResumeTiming(string scriptName, bool isNewGame, int stageId)
    {
        if (NetworkManager.GameConnection is { IsRoomConnected: true } || isNewGame) return false;
        if (stageId is >= LastDungeonFirstStage and <= LastDungeonLastStage) return scriptName == LastDungeonResumeScript;
        if (scriptName != WorldScript) return stageId > 0;
        if (!CheckResumeTiming_CaravanAlive()) return false;
        var skipsThisOne = WorldMapDialog.ResumeSave_OptVAL != 0;
        WorldMapDialog.ResumeSave_OptVAL = 0;
        return !skipsThisOne;
    }

    public static unsafe bool CheckResumeTiming_CaravanAlive() => GameProxy.gameWork != null && GameProxy.gameWork->m_player_top[0] >= 0;

    /// <summary>The script of the resume point that was loaded, without its ending.</summary>
    public string GetScriptName() => m_ScriptName;

    public int GetIsNewGame() => m_isNewGame;

    public int GetStageId() => m_iStageID;

    public int GetMusicID() => m_iMusicID;

    public void SetMusicId(int musicId) => m_iMusicID = musicId;

    public bool CheckResumeDataEnable() => IsSaveDataSlot(RESUME_SLOT_NO);

    /// <summary>Whether a journey would be lost with the auto-save: no manual save has caught up with it.</summary>
    public bool IsResumeDataOnlyCopy() => GetResumeSaveSlotData() is { } autoSave
        && !Enumerable.Range(0, SAVE_SLOT_NUM).Select(RecordOf).Any(slot => HasCaughtUp(slot, autoSave));

    public SaveSlot? GetResumeSaveSlotData() => RecordOf(RESUME_SLOT_NO);

    public SaveSlot? GetMultiAutoSaveSlotData() => GetResumeSaveSlotData() is { scriptName: MULTI_SAVE_NAME } record ? record : null;

    public int LoadResumeData() => CheckResumeDataEnable() ? LoadGameData(RESUME_SLOT_NO) : SetErCode(DataReadError);

    public IEnumerator DeleteResumeData()
    {
        if (CheckResumeDataEnable()) yield return EmptySlot(RESUME_SLOT_NO);
    }

    /// <param name="taken">An earlier <see cref="TakeResumeRecord"/>, which is saved in place of what the game has now.</param>
    public IEnumerator SaveResumeData(string scriptName, bool isNewGame, int stageId, int bgmNo, SaveSlot? taken = null)
    {
        // The file that a full disk refused earlier is made up for.
        if (isFileMissing) InitSaveData();
        if (data?.save_data_ver != SAVE_DATA_VER)
        {
            SetErCode(data is null ? SaveDataNoFile : Uninitialized);
            yield break;
        }
        m_ScriptName = scriptName.EndsWith(ScriptEnding, StringComparison.Ordinal) ? scriptName[..^ScriptEnding.Length] : scriptName;
        m_isNewGame = isNewGame ? 1 : 0;
        m_iStageID = stageId;
        m_iMusicID = bgmNo;
        yield return SaveGameData(data, RESUME_SLOT_NO, taken);
    }

    /// <summary>A first auto-save writes the slot whole; later ones need that record.</summary>
    public IEnumerator SaveMultiAutoData(bool isFirstData)
    {
        m_Multi1stFlg = isFirstData;
        if (isFirstData || GetMultiAutoSaveSlotData() != null)
        {
            yield return SaveResumeData(MULTI_SAVE_NAME, isNewGame: false, stageId: 0, bgmNo: 0);
            yield break;
        }
        Current.Log.Error("AutoSave multiContinue saveData is null");
        SetErCode(SaveSlotError);
    }

    // Nothing names a journey, but two of the same village hardly overtake each other in both times.
    static bool HasCaughtUp(SaveSlot? slot, SaveSlot autoSave) =>
        slot is { game: { Village: { } village } game } && autoSave.game is { } saved
        && slot.SaveTime >= autoSave.SaveTime && game.PlayTime >= saved.PlayTime && village.AsSpan().SequenceEqual(saved.Village);
}
