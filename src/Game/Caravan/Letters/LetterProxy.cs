using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The core's calls when the mascot brings the post.</summary>
public static class LetterProxy
{
    public static void OpenLetterMenu()
    {
        Load(Open);

        // The mascot comes when a boss has fallen, and some close the window over his letter.
        Current.World.Routines.Start(ResumePoint.SaveVictory());
    }

    /// <param name="param">Not 0 for a guest who has nothing to read and only waits for the host.</param>
    public static void OpenLetterMenu(int param)
    {
        if (param == 0) Load(OpenBesideHost);
        else if (!RoomManager.IsSingleMode) UIController.toggleHUD?.WaitZibLetter(isWait: true);
    }

    static void Load(Action open)
    {
        UIController.SetInMenu(true);
        if (MenuInitializer.Instance is { } loader) loader.LoadLetterWindow(open);
        else open();
    }

    static void Open()
    {
        if (UIController.letterMenu is not { } menu)
        {
            // The menu couldn't be loaded; the mascot must not wait for it.
            UIController.SetInMenu(false);
            UIController.toggleHUD?.AutoLetterEnd();
            return;
        }
        menu.Init();
        menu.Owner.Active = true;
        menu.OnLetterReceived();
        if (!RoomManager.IsSingleMode) UIController.toggleHUD?.ShowLetterWaitGauge(true);
    }

    static void OpenBesideHost()
    {
        Open();
        if (!RoomManager.IsSingleMode) UIController.toggleHUD?.WaitZibLetter(isWait: false);
    }
}
