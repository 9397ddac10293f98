using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Leads the world map's menu through its steps, which stand on its own object.</summary>
public sealed class WorldMapMenuStateRunner : UIStateRunnerBase<WorldMapMenuStateRunner.Step>
{
    public enum Step
    {
        NONE = -1,
        INIT,
        WAIT,
        MAP,
        SELECT,
        SUBMENU,
        CLOSE,
        INFORMATION,
    }

    public void StartInit()
    {
        states[Step.INIT] = Get<WorldMapMenuInitState>();
        states[Step.WAIT] = Get<WorldMapMenuWaitState>();
        states[Step.MAP] = Get<WorldMapMenuMapState>();
        states[Step.SELECT] = Get<WorldMapMenuSelectState>();
        states[Step.SUBMENU] = Get<WorldMapMenuSubMenuState>();
        states[Step.CLOSE] = Get<WorldMapMenuCloseState>();
        states[Step.INFORMATION] = Get<WorldMapMenuInformationState>();
    }
}
