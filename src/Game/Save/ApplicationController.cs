using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Save;

/// <summary>
/// The state of the running application that is not the core's: options, languages, the chosen server region, save slots,
/// and what the world map opens by itself.
/// </summary>
public sealed partial class ApplicationController : SingletonSkribFast<ApplicationController>
{
    [Setting] Template? touchPad = null;
    RegionType selectServer = RegionType.Default;
    bool isTutorialLoading;
    bool opensDiary;
    bool opensSaveLoad;
    bool opensClearSave;
    int clearSaveCaravanNo = -1;
    int lastCaravanPosition;

    public OptionSettings optionSettings { get; } = new();

    /// <summary>A sphere that map queries move and resize to find a safe place.</summary>
    public SphereCollider tempCollider { get; private set; } = null!;

    /// <summary>The entry of the save window that was loaded; -1 for none.</summary>
    public int LoadSlotNo { get; set; } = -1;

    /// <summary>The entry that the save window offers first.</summary>
    public int SaveSlotNo { get; set; } = 1;

    public void ResetLoadSlot() => LoadSlotNo = -1;

    public RegionType GetSelectServer() => selectServer;

    public void SetSelectServer(RegionType region) => selectServer = region;

    /// <summary>True while the tutorial's loading screen is up.</summary>
    public bool GetTutorialLoadingFlag() => isTutorialLoading;

    public void SetTutorialLoadingFlag(bool flag) => isTutorialLoading = flag;

    /// <summary>Whether the world map opens the diary when it appears.</summary>
    public bool GetDiaryAutoOpenFlg() => opensDiary;

    public void SetDiaryAutoOpenFlg(bool flag) => opensDiary = flag;

    /// <summary>Whether the world map opens the load window when it appears.</summary>
    public bool GetSaveLoadAutoOpenFlg() => opensSaveLoad;

    public void SetSaveLoadAutoOpenFlg(bool flag) => opensSaveLoad = flag;

    /// <summary>Whether the world map opens the window for saving after the ending when it appears.</summary>
    public bool GetClearSaveAutoOpenFlg() => opensClearSave;

    public void SetClearSaveAutoOpenFlg(bool flag) => opensClearSave = flag;

    /// <summary>The caravan member to keep as player 1 in the next save; -1 for none.</summary>
    public int GetClearSaveCaravanNo() => clearSaveCaravanNo;

    public void SetClearSaveCaravanNo(int number) => clearSaveCaravanNo = number;

    /// <summary>Where on the world map the caravan was last shown.</summary>
    public int GetLastCaravanPosition() => lastCaravanPosition;

    public void SetLastCaravanPosition(int position) => lastCaravanPosition = position;

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        Owner.KeepAcrossScenes();
        if (touchPad.Exists()) World.Copy(touchPad.Root, Owner);
        tempCollider = Owner.AddChild("SafeHitSphere").Add<SphereCollider>();
    }
}
