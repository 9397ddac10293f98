using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetWorldMapFunctions()
    {
        Await(FuncVP.OpenWorldMapDialog, "WorldMapUIProxy.OpenWorldMapDialog");
        Await(FuncII.CheckFukidashi, "WorldMapUIProxy.CheckFukidashi");
        Await(FuncIV.IsWorldMapDialogInUse, "WorldMapUIProxy.IsWorldMapDialogInUse");
        Await(FuncIV.GetWorldMapDialogSelection, "WorldMapUIProxy.GetWorldMapDialogSelection");
        Await(FuncIP.OpenWorldMap2D, "WorldMapUIProxy.OpenWorldMap2D");
        Await(FuncV.CloseFukidashi, "WorldMapUIProxy.CloseFukidashi");
        Await(FuncV.FadeFinished, "WorldMapUIProxy.FadeFinished");
        Await(FuncV.SetWorldMenuOpen, "WorldMapUIProxy.SetWorldMenuOpen");
        Await(FuncV.SetWorldMapOpen, "WorldMapUIProxy.SetWorldMapOpen");
        Await(FuncVI.SetWorldMapAreaText, "WorldMapUIProxy.SetWorldMapAreaText");
        Await(FuncVI.SetWorldMapYear, "WorldMapUIProxy.SetWorldMapYear");
        Await(FuncVI.WorldMapTransitionAnimaion, "WorldMapUIProxy.SetWorldMapTransitionAnimaion");
        Await(FuncVIII.DisplayFukidashi, "WorldMapUIProxy.DisplayFukidashi");
        Await(FuncVIII.SendFukudashiInfo, "WorldMapUIProxy.SendFukidashiInfo");
        Await(FuncVOI.SetFukidashiModelAddr, "WorldMapUIProxy.SetFukidashiModelAddr");
        Await(FuncVT.StartupMulti, "WorldMapUIProxy.StartupMulti");
    }
}
