using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Shows a tutorial above a screen, and loads the tutorial windows first when nobody has yet.</summary>
public static class TutorialOpener
{
    /// <param name="ended">Runs also when the tutorial is skipped or can't be shown; not when the screen has gone meanwhile.</param>
    public static void Open(Component screen, TutorialController.TutorialKind kind, bool canClose, Action ended) =>
        screen.StartRoutine(Show(screen.Owner.Root, kind, canClose, ended));

    static IEnumerator Show(SceneObject root, TutorialController.TutorialKind kind, bool canClose, Action ended)
    {
        if (UIController.TutorialUI is null && WorldMapAssetLoader.Instance is { } loader)
        {
            var isLoaded = false;
            loader.InitTutorial(root, () => isLoaded = true);
            while (!isLoaded) yield return null;
        }
        // One that has just been closed needs a frame to go.
        if (UIController.TutorialUI is { IsDisplay: true }) yield return null;
        if (UIController.TutorialUI is { IsDisplay: false } tutorials)
        {
            var isClosed = false;
            tutorials.OpenTutorial(kind, canClose, () => isClosed = true);
            while (!isClosed) yield return null;
        }
        ended();
    }
}
