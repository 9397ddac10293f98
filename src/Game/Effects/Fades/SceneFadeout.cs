using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Scenes that are left through black.</summary>
public static class SceneFadeout
{
    extension(SceneLoader)
    {
        /// <summary>Fades to black, waits for what stays loaded for good, then replaces the scene.</summary>
        public static IEnumerator LoadSceneWithFadeoutCo(string sceneName, int fadeoutFrame, Action<Scene, LoadSceneMode>? onDone)
        {
            FadeManager.BlackOutScreen(fadeoutFrame);
            for (var left = fadeoutFrame; left > 0; left--) yield return null;
            while (!PermanentAssetLoader.IsCompleted) yield return null;
            yield return SceneLoader.LoadSceneCo(sceneName, onDone, LoadSceneMode.Single, force: false);
        }
    }
}
