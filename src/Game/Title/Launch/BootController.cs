using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Title;

/// <summary>
/// Starts the game: finds out which bundles there are, starts the sound, loads the texts in the saved language, then opens the
/// first scene that the player sees, while what stays in memory for the whole run is still being loaded.
/// </summary>
public sealed class BootController : Component
{
    /// <summary>The name of the first scene that the player sees.</summary>
    [Setting] string bootScene = "";

    /// <summary>Takes the place of that scene, for developers who want to go elsewhere.</summary>
    public static string? OtherScene
    {
        get => Run.Current.Get<Shared>().OtherScene;
        set => Run.Current.Get<Shared>().OtherScene = value;
    }

    /// <summary>A released game logs nothing but errors.</summary>
    public static void SupressQuendLoggerAtRelease()
    {
#if !DEBUG
        Current.Log.Least = LogLevel.Error;
#endif
    }

    protected override void OnCreated() => ApplicationController.Instance?.SetInitialTextLanguage();

    protected override void OnStarted() => StartRoutine(Boot());

    static IEnumerator SaveDataDSPLangCheck() => ReadSave(static save =>
    {
        var application = ApplicationController.Instance!;
        if (!SaveFileCheck.IsUsable(save)) return;
        if (save.CheckSaveDataEnable(bFile: true))
        {
            application.SetSavedLanguage(save.GetDspLanguageType());
            LogoController.bootStatus = LogoController.BootStatus.Normal;
            return;
        }
        application.RestoreDefaultOption();
        application.SetInitialTextLanguage();
    });

    static IEnumerator ReadSave(Action<SaveManager> use)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: false);
            use(save);
        }
        finally
        {
            save.Finish();
        }
    }

    IEnumerator Boot()
    {
        yield return AssetBundleManager.Initialize();
        AudioManager.Instance?.VuskInitialize();
        AudioManager.Instance?.InitAudio();
        yield return ReadSave(static save => ApplicationController.Instance!.SetSelectServer(save.GetServerSelect()));
        ServiceManager.SetupUserAsync(null, null);
        yield return SaveDataDSPLangCheck();
        yield return GameTextManager.LoadAllText();
        var preferences = World.GetOrNull<Preferences>();
        SceneLoader.RegisterChangeSceneAsync(
            OtherScene ?? preferences?.Get("debug.firstScene", bootScene) ?? bootScene, null, LoadSceneMode.Single);
        if (preferences?.Get("debug.tools", false) == true)
            World.Routines.Start(Screens.Load("debug:DeveloperTools", World.PersistentScene.Add("Tools"), _ => { }));
        UICommonResourceLoader.Instance.Init();
        PermanentAssetLoader.Load();
    }

    sealed class Shared
    {
        internal string? OtherScene;
    }
}
