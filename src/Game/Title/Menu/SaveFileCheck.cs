using System.Collections;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Text.GameTextManager;
using static Velmor.Game.Ui.DialogBoxController.AndroidBackButtonAssign;

namespace Velmor.Game.Title;

/// <summary>Sees to it that there is a save file: a missing one is written, an unreadable one replaced if the player agrees.</summary>
sealed class SaveFileCheck
{
    /// <summary>The file can't be read, and the player wants to keep it.</summary>
    public bool IsRefused { get; private set; }

    public bool HasSavedGame { get; private set; }

    /// <summary>Whether a new game would replace a journey that only the auto-save holds.</summary>
    public bool NewGameReplaces { get; private set; }

    /// <summary>Whether the file was read, or there simply is none.</summary>
    public static bool IsUsable(SaveManager save) =>
        (SaveLoadErrCode)save.GetLastErrorCode() is SaveLoadErrCode.OK or SaveLoadErrCode.SaveDataNoFile or SaveLoadErrCode.Uninitialized;

    public IEnumerator InitializeSaveData()
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: true);
            if (!IsUsable(save)) yield return ShowSaveDataDeleteConfimDialog(isRestoreFailed: false);
            if (IsRefused) yield break;

            if (save.CheckSaveDataEnable(bFile: true)) TakeOver(save);
            else yield return ClearSaveData(save);
            HasSavedGame = save.CheckSaveDataEnable(bFile: false);
            NewGameReplaces = save.IsResumeDataOnlyCopy();
        }
        finally
        {
            save.Finish();
        }
    }

    static void TakeOver(SaveManager save)
    {
        var application = ApplicationController.Instance!;
        application.SetSavedLanguage(save.GetDspLanguageType());
        application.Set_LocalPlayerName(save.GetPlayerName());
        // A new game's first save would replace them for all journeys.
        OptionCopy.PhrasesToApplication(save.data!, application);
        SavedAccount.HandOverAcquaintances(save.data!);
    }

    /// <summary>The message of a failed write stays up over the title.</summary>
    static IEnumerator ClearSaveData(SaveManager save)
    {
        yield return save.CreateSaveFile();
        var result = (SaveLoadErrCode)save.GetLastErrorCode();
        if (result == SaveLoadErrCode.OK) yield break;
        var message = result == SaveLoadErrCode.SaveSpaceError
            ? GetText(SystemText.Save_NewSaveSpaceError)
            : GetText(MenuText.Save_SaveFailed);
        DialogBoxController.EasyShow(message, GetText(MenuText.Close), null, Accept);
    }

    IEnumerator ShowSaveDataDeleteConfimDialog(bool isRestoreFailed)
    {
        bool? isAgreed = null;
        var question = isRestoreFailed ? GetText(MenuText.Load_RestoreFailed) : GetText(SystemText.Load_LoadSaveFileFailed);
        DialogBoxController.EasyShow(
            question, GetText(MenuText.Yes), GetText(MenuText.No), () => isAgreed = true, () => isAgreed = false, None);
        while (isAgreed is null) yield return null;
        IsRefused = !isAgreed.Value;
    }
}
