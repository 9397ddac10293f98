using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The menu closes. That has ended when the panel has gone and the core has faded, in either order.</summary>
public sealed class WorldMapMenuCloseState : WorldMapMenuState
{
    bool hideEnd;

    public override void OnStateEnter()
    {
        UIController.SetInMenu(true);
        ctr.ShowPadHelp(false);
        QuendPluginIF.Orvel_MenuPcsWorldMenuClose();
        ctr.UI3DCameraEnable();

        hideEnd = ctr.AutoClose;
        ctr.AutoClose = false;
        if (hideEnd) return;
        Panel.MenuCloseHide(() =>
        {
            hideEnd = true;
            Carousel.SetActiveObjects(false, skipDiary: false);
        });
    }

    public override void OnStateExecute()
    {
        if (!uiCtr.FadeFinished || !hideEnd) return;
        uiCtr.FadeFinished = false;
        GoTo(Step.INFORMATION);
    }

    public override void OnStateExit() => UIController.SetInMenu(false);
}
