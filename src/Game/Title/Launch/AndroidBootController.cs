/*
 * Holds the player in dialogs until the storage permission is granted, then looks for the main
 * content file and opens the boot scene. OnStarted runs the asking as a routine, whose end sets
 * canFetchObb and makes the first check. Later checks come from OnFocusChanged, and canFetchObb
 * decides whether they count.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;
using static Velmor.Game.Title.PermissionTexts;
using static Velmor.Game.Ui.DialogBoxController.AndroidBackButtonAssign;

namespace Velmor.Game.Title;

/// <summary>The program's first scene. It goes on to the boot once the game may save and its content is there.</summary>
public sealed class AndroidBootController : Component
{
    const string BootScene = "Boot";

    /// <summary>
    /// True only from the permission until the boot scene is requested, so a focus change before or
    /// after that does nothing.
    /// </summary>
    bool canFetchObb;

    /// <summary>The order of the languages in <see cref="PermissionTexts"/>.</summary>
    public enum DialogBoxLang
    {
        JP,
        US,
        FR,
        IT,
        GR,
        SP,
    }

    StoragePermission Permission => World.Get<StoragePermission>();

    protected override void OnStarted() => StartRoutine(AskUntilPermitted());

    // The player comes back from the downloader.
    protected override void OnFocusChanged(bool focused)
    {
        if (focused) CheckOBB();
    }

    /// <summary>
    /// Ends only once a button is pressed. An accepted action has run by then, so the caller can
    /// read what it set.
    /// </summary>
    static IEnumerator Ask(string message, string accept, string? decline = null, Action? accepted = null)
    {
        var isAnswered = false;
        DialogBoxController.EasyShow(message, accept, decline, Accept, () => isAnswered = true, None);
        while (!isAnswered) yield return null;

        void Accept()
        {
            accepted?.Invoke();
            isAnswered = true;
        }
    }

    IEnumerator AskUntilPermitted()
    {
        // Going round again rereads the permission, which is how a change made in the settings is
        // noticed.
        while (!Permission.IsHeld)
        {
            yield return ShowNotice();
            PermissionAnswer? answer = null;
            Permission.Request(given => answer = given);
            while (answer is null) yield return null;
            // An answer that is neither of these two leads straight back to the notice.
            if (answer == PermissionAnswer.Granted) break;
            if (answer == PermissionAnswer.Denied) yield return OpenSettingRequest();
        }
        canFetchObb = true;
        CheckOBB();
    }

    IEnumerator ShowNotice()
    {
        // The language serves as an index into the lists: "de" gives GR, which is 4, and so
        // "Erlauben".
        var language = (int)GetDialogLanguage();
        return Ask(noticeDialogMessageList[language], noticeDialogAcceptButtonTextList[language]);
    }

    IEnumerator OpenSettingRequest()
    {
        var language = (int)GetDialogLanguage();
        var isWanted = false;
        yield return Ask(openSettingDialogMessageList[language], openSettingDialogAcceptButtonTextList[language],
            openSettingDialogDeclineButtonTextList[language], () => isWanted = true);
        if (!isWanted) yield break;
        Permission.OpenSettings();
        // Keeps the routine waiting after the settings are opened, until the player closes this
        // dialog.
        yield return Ask(settingDoneDialogMessageList[language], settingDoneDialogAcceptButtonTextList[language]);
    }

    DialogBoxLang GetDialogLanguage() => World.Get<Device>().Language switch
    {
        "ja" => DialogBoxLang.JP,
        "fr" => DialogBoxLang.FR,
        "it" => DialogBoxLang.IT,
        "de" => DialogBoxLang.GR,
        "es" => DialogBoxLang.SP,
        _ => DialogBoxLang.US,
    };

    void CheckOBB()
    {
        if (!canFetchObb) return;
        var downloader = World.Get<ContentDownloader>();
        // With no main file yet, the check ends after Fetch, and the next gain of focus repeats
        // it.
        if (downloader.MainFile.Length == 0) downloader.Fetch();
        else FinishOBB();
    }

    void FinishOBB()
    {
        // A window can regain the focus while the scene is still on its way.
        canFetchObb = false;
        SceneLoader.RegisterChangeSceneAsync(BootScene, null, LoadSceneMode.Single);
    }
}
