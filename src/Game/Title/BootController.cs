using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>
/// Starts the game: finds out which bundles there are, loads the texts in the saved language, then opens the first scene that
/// the player sees, while what stays in memory for the whole run is still being loaded.
/// </summary>
public sealed class BootController : Component
{
    /// <summary>The name of the first scene that the player sees.</summary>
    [Setting] string bootScene = "";

    protected override void OnCreated() => ApplicationController.Instance?.SetInitialTextLanguage();

    protected override void OnStarted() => StartRoutine(Boot());

    IEnumerator Boot()
    {
        yield return AssetBundleManager.Initialize();
        yield return ReadRegionAndLanguage();
        yield return GameTextManager.LoadAllText();
        SceneLoader.RegisterChangeSceneAsync(bootScene, null, LoadSceneMode.Single);
        UICommonResourceLoader.Instance.Init();
        PermanentAssetLoader.Load();
    }

    static IEnumerator ReadRegionAndLanguage()
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: false);
            var application = ApplicationController.Instance!;
            application.SetSelectServer(save.GetServerSelect());
            application.SetSavedLanguage(save.GetDspLanguageType());
        }
        finally
        {
            save.Finish();
        }
    }
}
