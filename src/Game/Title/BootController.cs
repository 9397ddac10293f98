using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.Title;

/// <summary>
/// Starts the game: finds out which bundles there are, loads the texts, then opens the first scene that the player sees, while
/// what stays in memory for the whole run is still being loaded.
/// </summary>
public sealed class BootController : Component
{
    /// <summary>The name of the first scene that the player sees.</summary>
    [Setting] string bootScene = "";

    protected override void OnStarted() => StartRoutine(Boot());

    IEnumerator Boot()
    {
        yield return AssetBundleManager.Initialize();
        yield return GameTextManager.LoadAllText();
        SceneLoader.RegisterChangeSceneAsync(bootScene, null, LoadSceneMode.Single);
        PermanentAssetLoader.Load();
    }
}
