using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.CoreBridge;

// What the core and the driver know about the caravan and the place. While the core doesn't run, it isn't asked.
unsafe partial class OrvelEngine
{
    const int WorldMapStageNo = 33;
    const int LastBattleStage = 30;
    const int BossArtifactCount = 8;

    /// <summary>-1 until the core has told it.</summary>
    public int CurrentBattleStage { get; private set; } = -1;

    /// <summary>-1 until the core has told it.</summary>
    public int CurrentBattleZone { get; private set; } = -1;

    public bool IsBattleStage => CurrentBattleStage is >= 0 and <= LastBattleStage;

    /// <summary>Whether the player may control the caravan member.</summary>
    public bool UserControl { get; private set; }

    /// <summary>The local player as the core knows him: 0 when alone.</summary>
    static int LocalPlayerId => Player.GetMyPlayer()?.PlayerId ?? 0;

    public bool IsCoreRunning => IsExecOrvel && isInitialized;

    public void SetUserControl(bool allowed)
    {
        if (UserControl && !allowed) ClosingSave.Hold();
        // What is done in the pause menu is done at once.
        if (allowed || isPausing) ClosingSave.Release();
        UserControl = allowed;
    }

    /// <param name="type">0 tells the stage, 1 the zone.</param>
    public void SetBattleStageInfo(int type, int info)
    {
        if (type == 0) CurrentBattleStage = info;
        else if (type == 1) CurrentBattleZone = info;
    }

    public int GetNowStageNo() => stageNo;

    public int GetNowStageZoneNo() => zoneNo;

    public bool IsWorldMap() => stageNo == WorldMapStageNo;

    public bool IsTown() => stageNo is 1 or (>= 4 and <= 9) or 12;

    public bool CheckBossStage() => GameProxy.gameWork != null && GameProxy.gameWork->m_bBossStage != 0;

    public int GetCaravanMemberGender(int index) => IsCoreRunning ? QuendPluginIF.Orvel_GetCaravanMemberGender(index) : 0;

    public byte* GetDiaryMessage(int idx) => IsCoreRunning ? QuendPluginIF.Orvel_GetDiaryMessage(idx) : null;

    public CRomItemWork* GetItemWork() => IsCoreRunning ? QuendPluginIF.Orvel_GetItemWorkPtr() : null;

    public bool CanPlayerPutItem() => IsCoreRunning && QuendPluginIF.Orvel_CanPlayerPutItem(LocalPlayerId);

    /// <summary>The artifacts that a beaten boss leaves to choose from.</summary>
    public int[] GetBossArtifact(int num, int total)
    {
        var artifacts = new int[BossArtifactCount];
        var offered = IsCoreRunning ? QuendPluginIF.Orvel_GetBossArtifact(num, total) : null;
        if (offered == null) return artifacts;
        for (var i = 0; i < artifacts.Length; i++) artifacts[i] = offered[i];
        return artifacts;
    }
}
