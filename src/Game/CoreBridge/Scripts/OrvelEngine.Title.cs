using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

// The way back to the title leads through a script, so that the core can put its world away. That script asks for the scene.
partial class OrvelEngine
{
    const string TitleScene = "Title";

    bool isToTitle;

    /// <summary>Answers the core's wish for a scene, which can only be the title.</summary>
    public static void LoadScene(string? sceneName)
    {
        // From any other script the core comes here only when it can't read it.
        if (Instance?.currentScript != OrvelScriptFile.qarn_9) TellOfDamage();
        YieldoManager.RegisterYieldo(null, SceneLoader.LoadSceneCo(TitleScene, OnTitleLoaded, LoadSceneMode.Single, force: false),
            YieldoManager.DisposeMask.OnComplete);
    }

    /// <summary>Leaves the room and the game. Asking again on the way changes nothing.</summary>
    /// <param name="stay">
    /// Runs instead when the last moments could not be saved: the player hears of it once, and can do something about it.
    /// </param>
    public void RequestGoToTitle(Action? stay = null)
    {
        if (isToTitle) return;
        isToTitle = true;
        PadController.Instance?.DeactivateInput();
        StartYieldo(LoadTitle(stay));
    }

    /// <summary>The core puts its world away and rests, as on the title, for a scene that has no script.</summary>
    public void AbandonScript()
    {
        if (currentScript.Length == 0) return;
        QuendPluginIF.Orvel_ScriptChanging(OrvelScriptFile.qarn_9);
        SetExecutable(false);
        ClearState();
        AudioManager.Instance?.OnGotoTitle();
    }

    /// <summary>Forgets the script.</summary>
    public void ClearState()
    {
        currentScript = "";
        isToTitle = false;
    }

    /// <summary>Whoever comes back to the title without having asked for it learns why.</summary>
    internal static void TellOfDamage() => Current.World.Routines.Start(LastingNotice.Tell(SystemText.GameDataDamaged));

    /// <summary>Without the title's script there is nowhere left to go.</summary>
    internal static void EndWithoutTitle()
    {
        PadController.Instance?.ActivateInput();
        DialogBoxController.EasyShow(GameTextManager.GetText(SystemText.GameDataDamaged), GameTextManager.GetText(MenuText.Close),
            () => Current.World.Get<InputState>().Post(new(WindowEventKind.Quit)), DialogBoxController.AndroidBackButtonAssign.Accept);
        DialogBoxController.ChangeDisableForceCloseFlag(true);
    }

    static void OnTitleLoaded(Scene scene, LoadSceneMode mode)
    {
        Instance?.SetExecutable(false);
        Instance?.ClearState();
    }

    IEnumerator LoadTitle(Action? stay)
    {
        // Before the room is left, which has a save of its own.
        var hasHeard = ClosingSave.HasFailed;
        yield return ClosingSave.Save(tells: !hasHeard);
        if (ClosingSave.HasFailed && !hasHeard && stay is not null)
        {
            PadController.Instance?.ActivateInput();
            while (DialogBoxController.Instance is { IsShown: true }) yield return null;
            isToTitle = false;
            stay();
            yield break;
        }
        if (NetworkManager.GameConnection is { IsRoomConnected: true } room)
        {
            var hasAnswered = false;
            room.LeaveRoom(() => hasAnswered = true, _ => hasAnswered = true, force: false, config: null);
            while (!hasAnswered) yield return null;
        }
        ChangeScript(OrvelScriptFile.qarn_9, isNewGame: 1, stageId: 0);
        IsExecOrvel = true;
        updateMode = UpdateMode.Update;
        AudioManager.Instance?.OnGotoTitle();
    }
}
