using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

/// <summary>The automatic save between two scripts.</summary>
static class ResumePoint
{
    const string EndingFile = OrvelScriptFile.kq44_3 + ".cft";
    const string ShoreFile = OrvelScriptFile.last_5 + ".cft";
    const int ShoreStage = 325;

    /// <summary>Saves, if this change is a resume point. Play goes on whether that works or not.</summary>
    /// <param name="isResumed">The script comes from the resume save itself.</param>
    /// <param name="isOfRoom">A room goes there, which has a save of its own. Its link may be lost by now.</param>
    public static IEnumerator Save(string file, bool isNewGame, int stageId, bool isResumed, bool isOfRoom = false)
    {
        if (ApplicationController.Instance is not { } app) yield break;
        // Only who has won comes to the shore, and by its resume point too the way leads to the save after the ending.
        if (file == ShoreFile) app.SetClearSaveAutoOpenFlg(true);

        // The shore's resume point keeps the victory until that save.
        var waitsForLastSave = app.GetClearSaveAutoOpenFlg() && file != ShoreFile;
        if (isResumed || app.GetSaveLoadAutoOpenFlg() || waitsForLastSave)
        {
            if (file == EndingFile) app.SetClearSaveCaravanNo(OrvelEngine.GetTrgCaravanNo());
            if (isResumed) ClosingSave.Begin(file, isNewGame, stageId);
            else ClosingSave.Forget();
        }
        else if (!isOfRoom && SaveManager.CheckResumeTiming(file, isNewGame, stageId))
        {
            yield return Write(file, isNewGame, stageId);
        }
        else if (isOfRoom || isNewGame || file == OrvelScriptFile.world + ".cft")
        {
            ClosingSave.Forget(isOfRoom);
        }
        // Else it is a scene or the fair, from where the way leads back to the last resume point.
    }

    /// <summary>
    /// Saves a fight that is won, for who closes the window before the result is over. Other fights are not saved. A failure disturbs
    /// neither letter nor result: the next save tells of it.
    /// </summary>
    public static IEnumerator SaveVictory() => SaveVictory(BeSilent);

    /// <summary>Saves a victory again, with what the player has picked up since.</summary>
    public static IEnumerator SaveFinds(Action<SaveLoadErrCode, string>? tell = null)
    {
        // Who has just lost a room has neither its link nor a resume point, and stands in a world that isn't his own.
        var hasSave = ClosingSave.HasPoint || NetworkManager.GameConnection is { IsRoomConnected: true };
        if (hasSave && OrvelEngine.Instance?.CheckBossStage() == true) yield return SaveVictory(tell ?? BeSilent);
    }

    /// <summary>Saves what the player would take home from a room, where something may have changed hands.</summary>
    public static IEnumerator SaveRoom(Action<SaveLoadErrCode, string> tell) =>
        Write(SaveLoadMode.MultiPlay, "room", UpdateCoopSave, tell);

    /// <summary>Saves a caravan that sets out from the world map's menu, so that a new member is never in the core alone.</summary>
    public static IEnumerator SaveDeparture() => Write(OrvelScriptFile.world + ".cft", isNewGame: false, stageId: 0);

    static IEnumerator SaveVictory(Action<SaveLoadErrCode, string> tell)
    {
        // Who loses the room meanwhile stands in its world for a little longer, which must not be saved as his own.
        var isInRoom = NetworkManager.GameConnection is { IsRoomConnected: true };

        // The core has yet to end the step in which the last monster falls.
        yield return null;
        var words = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        if (words[GlobalWord.WonDungeons] == 0) yield break;
        if (isInRoom) yield return SaveRoom(tell);
        else if (BonusMenu.IsClearSaveReserved) yield return Write(ShoreFile, isNewGame: false, ShoreStage, tell);
        else yield return Write(OrvelScriptFile.world + ".cft", isNewGame: false, stageId: 0, tell);
    }

    static void BeSilent(SaveLoadErrCode result, string place)
    {
    }

    static void Tell(SaveLoadErrCode result, string place) => AutoSaveDialog.TellOfFailure(result, $"The resume point at {place}");

    static IEnumerator UpdateCoopSave(SaveManager save)
    {
        if (save.GetMultiAutoSaveSlotData() is not null) yield return save.SaveMultiAutoData(isFirstData: false);
    }

    static IEnumerator Write(string file, bool isNewGame, int stageId, Action<SaveLoadErrCode, string>? tell = null)
    {
        return Write(SaveLoadMode.Normal, file, Save, tell ?? Tell);

        IEnumerator Save(SaveManager save)
        {
            ClosingSave.Begin(file, isNewGame, stageId);
            var record = SaveManager.TakeResumeRecord();
            yield return save.SaveResumeData(file, isNewGame, stageId, AudioManager.Instance?.GetCurrentBgmNo() ?? 0, record);
            if ((SaveLoadErrCode)save.GetLastErrorCode() != SaveLoadErrCode.OK) ClosingSave.Miss(record);
        }
    }

    static IEnumerator Write(SaveLoadMode mode, string place, Func<SaveManager, IEnumerator> write, Action<SaveLoadErrCode, string> tell)
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        SavingDisplay.Instance?.Display(isDialog: false);
        var save = new SaveManager(mode);
        try
        {
            yield return save.InitSaveManager(suppressWarning: false);
            yield return write(save);
            tell((SaveLoadErrCode)save.GetLastErrorCode(), place);
        }
        finally
        {
            SavingDisplay.Instance?.Hide();
            save.Finish();
        }
    }
}
