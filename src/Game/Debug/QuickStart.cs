using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Title;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Short ways into the game for runs and tests, past the title.</summary>
public static class QuickStart
{
    const string BlankScene = "Blank";
    const int FromSystem = -1;
    const int NewCaravan = 1;
    const int VeteranCaravan = 2;

    /// <summary>Begins a new game in a script, and ends when its loading picture has gone.</summary>
    /// <param name="isVeteran">A caravan that has money, items, letters, clears and diary pages, in place of a new one.</param>
    public static IEnumerator Script(string script, bool isVeteran)
    {
        yield return Boot();
        yield return ProvideSaveFile();
        QuendPluginIF.Orvel_ReceiveSyncMessage(
            FromSystem, OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_READY_CARAVAN, 0, isVeteran ? VeteranCaravan : NewCaravan);
        ApplicationController.Instance!.LoadSlotNo = 0;
        var engine = OrvelEngine.Instance!;
        engine.ChangeScript(script, isNewGame: 1, stageId: 0);
        while (engine.IsScriptLoading) yield return null;
    }

    /// <summary>Shows a template above whatever is there.</summary>
    public static IEnumerator Screen(string address)
    {
        yield return Boot();
        yield return Screens.Load(address, null, _ => { });
    }

    /// <summary>Goes to a scene, such as a developer's viewer.</summary>
    public static IEnumerator Scene(string name)
    {
        yield return Boot();
        yield return SceneLoader.LoadSceneCo(name, null, LoadSceneMode.Single, force: false);
    }

    /// <summary>Waits until all is there that screens take for granted. A blank scene takes the place of logo and title.</summary>
    public static IEnumerator Boot()
    {
        BootController.OtherScene = BlankScene;
        while (!IsBooted) yield return null;
        if (Current.World.ActiveScene.Name is "Logo" or "Title")
        {
            yield return SceneLoader.LoadSceneCo(BlankScene, null, LoadSceneMode.Single, force: false);
            FadeManager.FadeInScreen(1);
        }
        PadController.Instance?.ActivateInput();
    }

    /// <summary>Resume saves go into a file that the title makes.</summary>
    static IEnumerator ProvideSaveFile()
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(suppressWarning: true);
        if (save.GetLastErrorCode() == (int)SaveLoadErrCode.SaveDataNoFile) yield return save.CreateSaveFile();
        save.Finish();
    }

    static bool IsBooted =>
        AssetBundleManager.AssetBundleManifestObject is not null && PermanentAssetLoader.IsCompleted
        && UICommonResourceLoader.Instance.IsLoaded
        && !SceneLoader.Instance.IsLoading && Current.World.ActiveScene.Name != "Boot";
}
