using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Hud;

// A port asks whether to enter a level with the same dialog as the world map.
partial class ToggleHUD
{
    const string DialogBundle = "ui/worldmapui";

    [Setting] Transform? worldMapDialogParent;

    WorldMapDialog? worldMapDialog;
    Routine? dialogLoad;
    (int Level, int Attribute1, int Attribute2) askedLevel;

    bool IsWorldMapDialogLoading => dialogLoad is { IsDone: false };

    bool IsWorldMapDialogShown => worldMapDialog.OrNull() is { Owner.Active: true };

    public bool IsWorldMapDialogInUse() => IsWorldMapDialogLoading || IsWorldMapDialogShown;

    public int GetWorldMapDialogSelection() => WorldMapDialog.OptionValue;

    /// <summary>Loads the dialog at the first time. If that fails, it counts as closed without a choice.</summary>
    public void DisplayLevelEntryDialog(int level, int attribute1, int attribute2)
    {
        askedLevel = (level, attribute1, attribute2);
        if (worldMapDialog.Exists()) OpenLevelEntryDialog();
        else if (!IsWorldMapDialogLoading)
            dialogLoad = YieldoManager.RegisterYieldo(Owner, LoadLevelEntryDialog(), YieldoManager.DisposeMask.OnBreakPlaying);
    }

    IEnumerator LoadLevelEntryDialog()
    {
        var language = ApplicationController.Instance!.GetTextLanguage().AsString();
        var words = AssetBundleManager.LoadAssetAsync($"{DialogBundle}_tex.{language}", null, null);
        var pictures = AssetBundleManager.LoadAssetAsync($"{DialogBundle}_common_tex", null, null);
        yield return words;
        yield return pictures;
        yield return Screens.Load($"{DialogBundle}:LevelEntryDialog", worldMapDialogParent?.Owner ?? Owner,
            copy => worldMapDialog = copy?.Get<WorldMapDialog>());
        if (worldMapDialog.Exists()) OpenLevelEntryDialog();
        else WorldMapDialog.OptionValue = WorldMapDialog.OPTIONVALUE_CLOSE;
    }

    void OpenLevelEntryDialog() =>
        worldMapDialog!.InitStart(askedLevel.Level, askedLevel.Attribute1, askedLevel.Attribute2, fromPort: true, callback: null);
}
