using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>The automatic save between two scripts.</summary>
static class ResumePoint
{
    const string EndingFile = OrvelScriptFile.kq44_3 + ".cft";
    const string ShoreFile = OrvelScriptFile.last_5 + ".cft";

    /// <summary>Saves, if this change is a resume point. Play goes on whether that works or not.</summary>
    /// <param name="isResumed">The script comes from the resume save itself.</param>
    public static IEnumerator Save(string file, bool isNewGame, int stageId, bool isResumed)
    {
        if (ApplicationController.Instance is not { } app) yield break;
        // The shore's resume point keeps the victory until the save after the ending.
        var waitsForLastSave = app.GetClearSaveAutoOpenFlg() && file != ShoreFile;
        if (isResumed || app.GetSaveLoadAutoOpenFlg() || waitsForLastSave)
        {
            if (file == EndingFile) app.SetClearSaveCaravanNo(OrvelEngine.GetTrgCaravanNo());
        }
        else if (SaveManager.CheckResumeTiming(file, isNewGame, stageId))
        {
            yield return Write(file, isNewGame, stageId);
        }
    }

    /// <summary>Saves a caravan that sets out from the world map's menu, so that a new member is never in the core alone.</summary>
    public static IEnumerator SaveDeparture() => Write(OrvelScriptFile.world + ".cft", isNewGame: false, stageId: 0);

    static IEnumerator Write(string file, bool isNewGame, int stageId)
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        SavingDisplay.Instance?.Display(isDialog: false);
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: false);
            yield return save.SaveResumeData(file, isNewGame, stageId, AudioManager.Instance?.GetCurrentBgmNo() ?? 0);
            AutoSaveDialog.TellOfFailure((SaveLoadErrCode)save.GetLastErrorCode(), $"The resume point at {file}");
        }
        finally
        {
            SavingDisplay.Instance?.Hide();
            save.Finish();
        }
    }
}
