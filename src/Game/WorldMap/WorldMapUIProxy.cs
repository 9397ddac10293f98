using Velmor.Boundary.Core;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Receives the core's calls for the world map. Within a stage the level dialog belongs to the stage's HUD.</summary>
public static unsafe class WorldMapUIProxy
{
    static WorldMapUIController? Hud => WorldMapUIController.Instance;

    public static void DisplayFukidashi(int x, int y, int orientation) => Hud?.OpenFukidashi(x, y, orientation);

    public static void SendFukidashiInfo(int placeName, int obj, int water) => Hud?.SetFukidashiInfo(placeName, obj, water);

    public static void SetFukidashiModelAddr(int handle, int id) => Hud?.SetFukidashiModelHandle(handle, id);

    public static int CheckFukidashi(int bArrow) => Hud?.CheckFukidashi(bArrow == 1) == true ? 1 : 0;

    /// <summary>A first game's guidance ends when the caravan leaves its first place.</summary>
    public static void CloseFukidashi()
    {
        if (ApplicationController.Instance is { } app && app.GetTutorialFlag() && UIController.TutorialUI is { IsDisplay: true } tutorial)
        {
            tutorial.CloseTutorial();
            app.SetTutorialFlag(false);
        }
        Hud?.CloseFukidashi();
    }

    public static void SetWorldMapYear(int year) => Hud?.SetYear(year);

    public static void SetWorldMapAreaText(int id) => Hud?.SetWorldMapAreaText(id);

    public static void SetWorldMapTransitionAnimaion(int mode) => Hud?.AnimateBorder(mode, null);

    public static void FadeFinished() => Hud?.FadeFinished = true;

    public static void SetWorldMenuOpen() => Hud?.WorldMenuOpen = true;

    public static void SetWorldMapOpen() => Hud?.WorldMapOpen = true;

    public static int OpenWorldMap2D(nint ptr)
    {
        var show = ((int*)ptr)[0];
        var mayor = ((int*)ptr)[1];
        return WorldMapAssetLoader.Instance?.LoadWorldMap2D(show, mayor != 0) ?? 0;
    }

    public static void OpenWorldMapDialog(nint ptr)
    {
        var info = *(DialogInfo*)ptr;
        if (Hud is { } hud) hud.DisplayLevelEntryDialog(info.level, info.attr1, info.attr2);
        else UIController.toggleHUD?.DisplayLevelEntryDialog(info.level, info.attr1, info.attr2);
    }

    public static int IsWorldMapDialogInUse() =>
        (Hud?.IsWorldMapDialogInUse() ?? UIController.toggleHUD?.IsWorldMapDialogInUse()) == true ? 1 : 0;

    public static int GetWorldMapDialogSelection() =>
        Hud?.GetWorldMapDialogSelection() ?? UIController.toggleHUD?.GetWorldMapDialogSelection() ?? 0;

    public static void StartupMulti(string? scriptName) => MultiDungeonEntry.LoadMultiDungeonFromShipMoved(scriptName ?? "");
}
