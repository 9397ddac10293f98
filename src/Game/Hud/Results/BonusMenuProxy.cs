using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The core's call to the result screen.</summary>
public static class BonusMenuProxy
{
    public static void OpenBonusMenu()
    {
        UIController.bonusMenu?.Init();

        // What the boss has left is picked up by now.
        Current.World.Routines.Start(ResumePoint.SaveVictory());
    }
}
