/*
 * Connects the core to the world map's dialog, speech bubbles, menus, area text and transitions,
 * all through WorldMapUIProxy. Opening the dialog returns nothing, so the core uses separate
 * queries for whether it is in use and what was selected.
 */
using Velmor.Boundary.Core;
using Velmor.Game.WorldMap;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetWorldMapFunctions()
    {
        SetFunction(FuncVP.OpenWorldMapDialog, WorldMapUIProxy.OpenWorldMapDialog);
        SetFunction(FuncII.CheckFukidashi, WorldMapUIProxy.CheckFukidashi);
        SetFunction(FuncIV.IsWorldMapDialogInUse, WorldMapUIProxy.IsWorldMapDialogInUse);
        SetFunction(FuncIV.GetWorldMapDialogSelection, WorldMapUIProxy.GetWorldMapDialogSelection);
        SetFunction(FuncIP.OpenWorldMap2D, WorldMapUIProxy.OpenWorldMap2D);
        SetFunction(FuncV.CloseFukidashi, WorldMapUIProxy.CloseFukidashi);
        SetFunction(FuncV.FadeFinished, WorldMapUIProxy.FadeFinished);
        SetFunction(FuncV.SetWorldMenuOpen, WorldMapUIProxy.SetWorldMenuOpen);
        SetFunction(FuncV.SetWorldMapOpen, WorldMapUIProxy.SetWorldMapOpen);
        SetFunction(FuncVI.SetWorldMapAreaText, WorldMapUIProxy.SetWorldMapAreaText);
        SetFunction(FuncVI.SetWorldMapYear, WorldMapUIProxy.SetWorldMapYear);
        // The index lacks the Set that the handler's name has; both are spelled Animaion, so a
        // search for the usual spelling misses them.
        SetFunction(FuncVI.WorldMapTransitionAnimaion, WorldMapUIProxy.SetWorldMapTransitionAnimaion);
        SetFunction(FuncVIII.DisplayFukidashi, WorldMapUIProxy.DisplayFukidashi);
        // The index is spelled Fukudashi and the handler Fukidashi.
        SetFunction(FuncVIII.SendFukudashiInfo, WorldMapUIProxy.SendFukidashiInfo);
        SetFunction(FuncVOI.SetFukidashiModelAddr, WorldMapUIProxy.SetFukidashiModelAddr);
        // Passes text, not a record address, and the string can be null.
        SetFunction(FuncVT.StartupMulti, WorldMapUIProxy.StartupMulti);
    }
}
