using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

/// <summary>The interface that lies over the world map, and the flags by which the core speaks to the menu.</summary>
public sealed partial class WorldMapUIController : SingletonSkrib<WorldMapUIController>
{
    const YieldoManager.DisposeMask WithScript = YieldoManager.DisposeMask.OnLoadScript | YieldoManager.DisposeMask.OnResetGame;

    [Setting] SceneObject worldMapMoveUI = null!;
    [Setting] Button openMenuButton = null!;
    [Setting] Button worldMap2DButton = null!;
    [Setting] WorldMapDialog dialog = null!;

    [Setting] WorldMap2D worldMap2D = null!;

    WorldMapMenuController? worldMapMenuCtr;

    /// <summary>A fade of the core has ended. Like the next three, this is cleared by the menu.</summary>
    public bool FadeFinished { get; set; }

    /// <summary>The core asks for the menu.</summary>
    public bool WorldMenuOpen { get; set; }

    /// <summary>The core asks for the flat map.</summary>
    public bool WorldMapOpen { get; set; }

    /// <summary>The caravan is entering a place: balloon and button guide are to go.</summary>
    public bool WorldMenuUIClose { get; set; }

    /// <summary>The menu closes by itself; the border stays as it is meanwhile.</summary>
    public bool MenuAutoClose { get; set; }

    static bool IsGameLoaded => ApplicationController.Instance?.LoadSlotNo >= 0;

    public void SetWorldMapMenuCtr(WorldMapMenuController ctr)
    {
        worldMapMenuCtr = ctr;
        openMenuButton.Clicked.Add(ctr.OpenMenuFromButton);
        worldMap2DButton.Clicked.Add(ctr.OpenWorldMapFromButton);
    }

    public void ToggleMoveUI(bool show) => worldMapMoveUI.Active = show;

    public void DispMobileButton(bool flag)
    {
        if (worldMap2DButton.Owner.Active == flag) return;
        worldMap2DButton.Owner.Active = flag;
        openMenuButton.Owner.Active = flag;
    }

    public void Open2DMap(Action? closeCallback) => worldMap2D.Open(closeCallback, mayor: false);

    public void DisplayLevelEntryDialog(int level, int attribute1, int attribute2)
    {
        DispMobileButton(false);
        dialog.InitStart(level, attribute1, attribute2, fromPort: false, LevelEntryCancel);
    }

    public bool IsWorldMapDialogInUse() => dialog.Owner.Active;

    public int GetWorldMapDialogSelection()
    {
        StartYieldo(UpdateElementAfterChoice(), WithScript);
        return WorldMapDialog.OptionValue;
    }

    /// <summary>True while a finger is on a part of the interface.</summary>
    public bool IsTouchUI()
    {
        var touches = World.Get<InputState>().Touches;
        for (var i = 0; i < touches.Count; i++)
            if (World.Get<UserInterface>().Events.IsOverInterface(touches[i].Id)) return true;
        return false;
    }

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        pictures = WorldMapPictures.Load();
        initNoticeInviteBarX = noticeInviteBar.Get<UiRect>()!.AnchoredPosition.X;
        closeFukidashi.Clicked.Add(CloseFukidashi);
    }

    protected override void OnDestroyed()
    {
        worldMapMenuCtr = null;
        base.OnDestroyed();
    }

    void LevelEntryCancel()
    {
        DispMobileButton(true);
        worldMapMenuCtr?.ShowPadHelp(true);
    }

    // The core changes the crystal's element only when it has the answer.
    IEnumerator UpdateElementAfterChoice()
    {
        yield return Wait.FrameEnd;
        UpdateCurrentElementMessage();
    }
}
