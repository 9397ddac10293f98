using Velmor.Boundary.Core;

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

        Await(FuncVP.SetHpGauge, "HpGaugeProxy.SetHpGauge");
        Await(FuncVP.UpdateHpGauge, "HpGaugeProxy.UpdateHpGauge");

        Await(FuncVP.SetMiniMapMarkPos, "MiniMapProxy.SetMiniMapMarkPos");
        Await(FuncII.IsMiniMapMarkExist, "MiniMapProxy.IsMiniMapMarkExist");
        Await(FuncVFF.SetMiniMapShopMarker, "MiniMapProxy.SetMiniMapShopMarker");
        Await(FuncVFF.SetMiniMapCloakRoomMarker, "MiniMapProxy.SetMiniMapCloakRoomMarker");
        Await(FuncVII.SetMiniMapMark, "MiniMapProxy.SetMiniMapMark");

        SetFunction(FuncVOI.DrawOmoideName, ObjectProxy.DrawOmoideName);
        SetFunction(FuncVOI.HideCombiHint, ObjectProxy.HideCombinationHint);
        SetFunction(FuncVOP.ObjectSetTargetRing, ObjectProxy.SetTargetRing);
        SetFunction(FuncVOP.ObjectSetCombiHint, ObjectProxy.ShowCombinationHint);

        Await(FuncIV.UpdateHeartsUI, "PlayerProxy.UpdateHeartsUI");
    }
}
