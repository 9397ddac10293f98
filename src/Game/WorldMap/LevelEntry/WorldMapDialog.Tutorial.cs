using Velmor.Engine;
using Velmor.Game.Save;
using static Velmor.Game.Ui.TutorialController;

namespace Velmor.Game.WorldMap;

// Dungeons are explained at the first entrance, special ones at the first after the ending.
partial class WorldMapDialog
{
    [Setting] Button? tutorialButton;

    /// <summary>A tutorial is loading or showing; the dialog takes no input meanwhile.</summary>
    bool isTutorial;

    public void OpenTutorial(TutorialKind kind, bool canClose, Action? callback)
    {
        if (kind == TutorialKind.NONE || isTutorial) return;
        isTutorial = true;
        Events.Select(null);
        TutorialOpener.Open(this, kind, canClose, () =>
        {
            isTutorial = false;
            callback?.Invoke();
        });
    }

    static TutorialKind GetOpenTutorial() =>
        !WasSeen(TutorialKind.DUNGEON) ? TutorialKind.DUNGEON
        : IsGameCleared && !WasSeen(TutorialKind.EX_DUNGEON) ? TutorialKind.EX_DUNGEON
        : TutorialKind.NONE;

    static bool WasSeen(TutorialKind kind) => ApplicationController.Instance?.GetOpenedTutorialFlag((int)kind) != 0;

    void ReopenTutorial()
    {
        if (phase == Phase.Choosing) OpenTutorial(IsGameCleared ? TutorialKind.EX_DUNGEON : TutorialKind.DUNGEON, canClose: true, null);
    }
}
