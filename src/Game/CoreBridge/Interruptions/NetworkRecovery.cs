using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// A client that has slept is out of step with its room. It leaves, parks the core on a script in which nothing happens, and
/// tries to join again.
/// </summary>
sealed class NetworkRecovery(OrvelEngine engine)
{
    Step recoveryStep;
    bool isRecovering;

    enum Step
    {
        StopPlay,
        WaitForModels,
        WaitForScript,
    }

    /// <summary>The recovery begins once the running script is through with its opening.</summary>
    public void Request() => isRecovering = true;

    public void BeginIfDue()
    {
        if (!isRecovering || !engine.IsScriptInitialized.CurrentValue) return;
        isRecovering = false;
        engine.SetUpdateMode(OrvelEngine.UpdateMode.Recovery);
        InitNetworkRecovery();
    }

    /// <summary>Runs in each frame in place of the core.</summary>
    public void RecoveryNetwork()
    {
        switch (recoveryStep)
        {
            case Step.StopPlay:
                engine.SetExecutable(false);
                CharacterFactory.Instance?.CancelAllProcess();
                FadeManager.BlackOutScreen(0);
                recoveryStep = Step.WaitForModels;
                break;
            case Step.WaitForModels:
                engine.SetExecutable(false);
                if (CharacterFactory.Instance?.IsAllCreateCharacterCompleted() == false) break;
                recoveryStep = Step.WaitForScript;
                engine.ChangeScript(OrvelScriptFile.qarn_8, isNewGame: 0, stageId: 0, shouldWaitForScriptInitialized: true,
                    onExecute: LoadEmptyScene);
                break;
        }
    }

    void InitNetworkRecovery()
    {
        recoveryStep = Step.StopPlay;
        PadController.Instance?.DeactivateInput();
        MyTouchPad.SetUserControl(false);
        if (NetworkManager.GameConnection?.ForcedLeaveRoom(isRetryMode: true, isFastReturnToWorld: true, shouldChangeScript: false) == true)
            return;
        PadController.Instance?.ActivateInput();
        MyTouchPad.SetUserControl(true);
    }

    void LoadEmptyScene()
    {
        NetworkManager.GameConnection?.SetLoadedScriptChecker();
        engine.StartYieldo(SceneLoader.LoadSceneCo(MapNames.EmptyScene, OnRecoverySceneLoaded, LoadSceneMode.Single, force: false));
    }

    static void OnRecoverySceneLoaded(Scene scene, LoadSceneMode mode)
    {
        PadController.Instance?.ActivateInput();
        if (!OrvelEngine.IsRecoveryDialogOpen) NetworkManager.GameConnection?.TryLastJoinRoom();
    }
}
