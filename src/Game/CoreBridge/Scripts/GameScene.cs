using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>The scene that holds the HUD and stays while the maps of stages come and go beside it.</summary>
static class GameScene
{
    public const string Name = "Game";

    public static bool IsLoaded => Current.World.Scenes.Any(static scene => scene.Name == Name);

    /// <summary>Replaces all other scenes. The HUD stays hidden until the core asks for its parts.</summary>
    public static IEnumerator Load()
    {
        yield return SceneLoader.LoadSceneCo(Name, null, LoadSceneMode.Single, force: false);
        UIController.toggleHUD?.SetVisibility(visibility: false, ring: false, minimap: false, bonus: false, isZibLetter: false);
    }
}
