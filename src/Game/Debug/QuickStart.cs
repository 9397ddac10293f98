using System.Collections;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Short ways into the game for runs and tests, past the title.</summary>
public static class QuickStart
{
    const int FromSystem = -1;
    const int ReadyCaravanMessage = 0x1F000;
    const int NewCaravan = 1;
    const int VeteranCaravan = 2;

    /// <summary>Begins a new game in a script.</summary>
    /// <param name="isVeteran">A caravan that has money, items, letters, clears and diary pages, in place of a new one.</param>
    public static IEnumerator Script(string script, bool isVeteran)
    {
        yield return Boot();
        QuendPluginIF.Orvel_ReceiveSyncMessage(FromSystem, ReadyCaravanMessage, 0, isVeteran ? VeteranCaravan : NewCaravan);
        // WAITS: OrvelEngine.ChangeScript
        Current.Log.Error($"The script {script} can't be started: scripts can't be changed yet");
    }

    /// <summary>Shows a template above whatever is there.</summary>
    public static IEnumerator Screen(string address)
    {
        yield return Boot();
        yield return Screens.Load(address, null, _ => { });
    }

    /// <summary>Waits until the first scene stands and all is there that screens take for granted.</summary>
    public static IEnumerator Boot()
    {
        while (!IsBooted) yield return null;
        PadController.Instance?.ActivateInput();
    }

    static bool IsBooted =>
        AssetBundleManager.AssetBundleManifestObject is not null && PermanentAssetLoader.IsCompleted
        && !SceneLoader.Instance.IsLoading && Current.World.ActiveScene.Name != "Boot";
}
