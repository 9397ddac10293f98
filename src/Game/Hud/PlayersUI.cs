namespace Velmor.Game.Hud;

/// <summary>The party panel of a stage.</summary>
public sealed class PlayersUI
{
    // WAITS: PlayersUI.Instance
    public static PlayersUI? Instance => null;

    // WAITS: PlayersUI.IsHpUpdate
    public bool IsHpUpdate { get; set; }

    // WAITS: PlayersUI.SetPlayerStandByMode
    public void SetPlayerStandByMode(bool bSet) { }

    // WAITS: PlayersUI.OpenStandByUI
    public void OpenStandByUI() { }

    // WAITS: PlayersUI.CloseStandByUI
    public void CloseStandByUI() { }

    // WAITS: PlayersUI.SetBonusPlayerBossFlgs
    public void SetBonusPlayerBossFlgs() { }
}
