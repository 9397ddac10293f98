/*
 * Opens the flat map on entry and waits for its closing callback, which hides the pad help,
 * reports the map's end to the core and goes to INFORMATION.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>The flat map is open.</summary>
public sealed class WorldMapMenuMapState : WorldMapMenuState
{
    public override void OnStateEnter()
    {
        uiCtr.WorldMapOpen = false;
        uiCtr.Open2DMap(OnClosed);
    }

    void OnClosed()
    {
        ctr.ShowPadHelp(false);
        QuendPluginIF.Orvel_CallWorldParam((int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_WORLD_MAP_END, 0, 0);
        GoTo(Step.INFORMATION);
    }
}
