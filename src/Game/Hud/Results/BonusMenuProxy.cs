using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The core's call to the result screen.</summary>
public static class BonusMenuProxy
{
    public static void OpenBonusMenu() => UIController.bonusMenu?.Init();
}
