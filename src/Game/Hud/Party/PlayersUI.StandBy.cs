namespace Velmor.Game.Hud;

// Before a stage the party gets ready.
partial class PlayersUI
{
    // WAITS: PlayersUI.IsPlayerStandByMode
    public bool IsPlayerStandByMode() => false;

    // WAITS: PlayersUI.SetPlayerStandByMode
    public void SetPlayerStandByMode(bool bSet) { }

    // WAITS: PlayersUI.OpenStandByUI
    public void OpenStandByUI() { }

    // WAITS: PlayersUI.CloseStandByUI
    public void CloseStandByUI() { }

    // WAITS: PlayersUI.ChangeMenuState
    public void ChangeMenuState(bool bOpen) { }

    // WAITS: PlayersUI.PutPlayerChat
    public void PutPlayerChat(int iDspPos) { }

    // WAITS: StandByUI (in each frame of the phase in a room)
    void UpdateStandBy() { }
}
