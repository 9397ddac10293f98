using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Save;

/// <summary>
/// The state of the running application that is not the core's: options, languages, the chosen server region, save slots,
/// and what the world map opens by itself.
/// </summary>
public sealed partial class ApplicationController : SingletonSkribFast<ApplicationController>
{
    [Setting] Template? touchPad = null;
    RegionType selectServer = RegionType.Default;
    bool opensDiary;
    bool opensSaveLoad;
    bool opensClearSave;
    int clearSaveCaravanNo = -1;
    int lastCaravanPosition;

    public OptionSettings optionSettings { get; } = new();

    /// <summary>The entry of the save window that was loaded; -1 for none.</summary>
    public int LoadSlotNo { get; set; } = -1;

    /// <summary>The entry that the save window offers first.</summary>
    public int SaveSlotNo { get; set; } = 1;

    /// <summary>The log never leaves the device, whatever is set.</summary>
    public bool IsSendLogToAppServer
    {
        get => false;
        set { }
    }

    public void ResetLoadSlot() => LoadSlotNo = -1;

    public RegionType GetSelectServer() => selectServer;

    /// <summary>The addresses of the online services follow the region.</summary>
    public void SetSelectServer(RegionType region)
    {
        selectServer = region;
        NetworkController.Instance?.DefaultSet(NetworkController.Environments.None);
    }

    /// <summary>Forgets the region, as if none had been chosen yet.</summary>
    public void InitSelectServerFlag() => selectServer = RegionType.Dummy;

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

    public void SetLastCaravanPosition(int position)
    {
        lastCaravanPosition = position;
        World.Log.Info($"The caravan was last shown at {position}.");
    }

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        Owner.KeepAcrossScenes();
        if (touchPad.Exists()) World.Copy(touchPad.Root, Owner);
        World.SceneLoaded += MoveSimulator.OnSceneLoaded;
    }

    protected override void OnStarted() => InitializeImitation();
}
