/*
 * Connects the core to the client's HUD: boss names, item notices, HP gauges, the minimap, hints
 * on objects and the hearts. The handlers are spread over five proxies and grouped here by proxy,
 * but the letters of the enum, not the proxy, decide the signature.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Hud;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetHudFunctions()
    {
        SetFunction(FuncVP.SetActionIndicatorPosition, GameProxy.SetActionIndicatorPosition);
        SetFunction(FuncV.AddItemNotic, GameProxy.AddItemNotic);
        SetFunction(FuncV.LoadBossName, GameProxy.LoadBossName);
        SetFunction(FuncVI.SetMenuDisp, GameProxy.SetMenuDisp);
        SetFunction(FuncVII.DisplayBossName, GameProxy.DisplayBossName);
        SetFunction(FuncVII.ControlUI, GameProxy.ControlUI);

        SetFunction(FuncVP.SetHpGauge, HpGaugeProxy.SetHpGauge);
        SetFunction(FuncVP.UpdateHpGauge, HpGaugeProxy.UpdateHpGauge);

        SetFunction(FuncVP.SetMiniMapMarkPos, MiniMapProxy.SetMiniMapMarkPos);
        // Asks about a mark with one int, whereas SetMiniMapMark takes two and SetMiniMapMarkPos a
        // record address.
        SetFunction(FuncII.IsMiniMapMarkExist, MiniMapProxy.IsMiniMapMarkExist);
        SetFunction(FuncVFF.SetMiniMapShopMarker, MiniMapProxy.SetMiniMapShopMarker);
        SetFunction(FuncVFF.SetMiniMapCloakRoomMarker, MiniMapProxy.SetMiniMapCloakRoomMarker);
        SetFunction(FuncVII.SetMiniMapMark, MiniMapProxy.SetMiniMapMark);

        SetFunction(FuncVOI.DrawOmoideName, ObjectProxy.DrawOmoideName);
        // Hiding takes an int beside the handle; showing, under ObjectSetCombiHint, takes a record
        // address instead.
        SetFunction(FuncVOI.HideCombiHint, ObjectProxy.HideCombinationHint);
        SetFunction(FuncVOP.ObjectSetTargetRing, ObjectProxy.SetTargetRing);
        SetFunction(FuncVOP.ObjectSetCombiHint, ObjectProxy.ShowCombinationHint);

        SetFunction(FuncIV.UpdateHeartsUI, PlayerProxy.UpdateHeartsUI);
    }
}
