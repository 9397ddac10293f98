using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>Writes the save file once after a sign-in, on the world map, so that the next launch finds the account in it.</summary>
public sealed class AccountSaveSequencer : Component
{
    public SaveLoadErrCode LastError { get; private set; }

    /// <summary>
    /// The save takes the resume slot: on the title and before a game is loaded it would put an empty one there, and while one is
    /// being loaded it would put the road in the place of the dungeon where that goes on.
    /// </summary>
    static bool IsInLoadedWorld =>
        OrvelEngine.Instance is { IsCoreRunning: true, IsScriptLoading: false } engine && engine.IsWorldMap()
        && ApplicationController.Instance is { LoadSlotNo: >= 0 } && !SaveManager.IsSaveManagerAlive();

    protected override void OnFrame()
    {
        if (!IsInLoadedWorld) return;
        Enabled = false;
        YieldoManager.RegisterYieldo(Owner, Save(), YieldoManager.DisposeMask.OnComplete);
    }

    IEnumerator Save()
    {
        LastError = SaveLoadErrCode.UnKnownError;
        SavingDisplay.Instance?.Display(false);
        var saveManager = new SaveManager(SaveLoadMode.MultiPlay);
        try
        {
            yield return saveManager.InitSaveManager(false);
            if (saveManager.GetLastErrorCode() == (int)SaveLoadErrCode.SaveDataNoFile) yield return saveManager.CreateSaveFile();
            // A file that could not be read may still hold the player's games.
            if (saveManager.GetLastErrorCode() == (int)SaveLoadErrCode.OK) yield return saveManager.SaveMultiAutoData(true);
            LastError = (SaveLoadErrCode)saveManager.GetLastErrorCode();
        }
        finally
        {
            SavingDisplay.Instance?.Hide();
            saveManager.Finish();
        }

        if (LastError == SaveLoadErrCode.OK) NetworkManager.Sequencer?.SetAccountAutoSave(false);
        else KeepPending();
        Destroy();
    }

    void KeepPending()
    {
        World.Log.Warning($"The account has not been saved: {LastError}");
        if (OrvelEngine.Instance?.IsWorldMap() == true) NetworkManager.Sequencer?.SetAccountAutoSave(true);
    }
}
