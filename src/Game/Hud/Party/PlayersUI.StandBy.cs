using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Menus;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using static Velmor.Game.Hud.PlayerStandByMsg.EnmStandBy_State;
using PanelState = Velmor.Game.Hud.StandByUI.EnmStandBy_State;

namespace Velmor.Game.Hud;

// Before a stage the party gets ready.
partial class PlayersUI
{
    const int ButtonA = 0;

    [Setting] StandByUI? standByUI;

    /// <summary>By position.</summary>
    [Setting] PlayerStandByMsg[] playerStandBy = [];

    bool m_bPlayerStandBy_END = true;

    /// <summary>The own member has said that it is ready, and waits for the others.</summary>
    public static bool IsStandByOk() =>
        RoomManager.MyPartyInfo is { isInGame: true } && Player.GetMyPlayer()?.CheckCommand(ButtonA) == CommandType.COMMAND_JUNBI;

    public bool IsPlayerStandByMode() => !m_bPlayerStandBy_END;

    public void SetPlayerStandByMode(bool bSet) => m_bPlayerStandBy_END = !bSet;

    public void OpenStandByUI()
    {
        if (m_bPlayerStandBy_END) return;
        // The core may ask before the own member's model has come.
        if (Player.GetMyPlayer() is not { } own)
        {
            Owner.CallLater(0, OpenStandByUI);
            return;
        }
        IsHpUpdate = true;
        if (RoomManager.IsSingleMode) standByUI?.SetBonusText(own.BonusID);
        InGameMenuController.isStandBy = true;
        // The HUD may have started before there was a room.
        standByUI?.ChgState(PanelState.Init);
        standByUI?.ChgState(PanelState.Wait);
        if (UIController.inGameMenu?.IsMenuOpen() == false) standByUI?.SetDsp(true);
        LayOutStandBy();
    }

    public void CloseStandByUI()
    {
        if (m_bPlayerStandBy_END) return;
        m_bPlayerStandBy_END = true;
        InGameMenuController.isStandBy = false;
        standByUI?.SetDsp(false);
        foreach (var message in playerStandBy) message.SetDsp(false);
        UIController.bonusMissionHUD?.Show();
        UIController.toggleHUD?.HidePadHelp();
        UIController.toggleHUD?.SetStandByModeButtonPos(bON: false, bSemiOFF: false);
    }

    /// <summary>The pause menu has opened or closed.</summary>
    public void ChangeMenuState(bool bOpen)
    {
        if (m_bPlayerStandBy_END) return;
        standByUI?.SetDsp(!bOpen);
        if (bOpen) UIController.toggleHUD?.SetStandByModeButtonPos(bON: false, bSemiOFF: true);
        else LayOutStandBy();
    }

    /// <summary>A phrase needs the place beside this portrait.</summary>
    public void PutPlayerChat(int iDspPos)
    {
        if (!m_bPlayerStandBy_END) playerStandBy.ElementAtOrDefault(iDspPos)?.HideWnd();
    }

    static void LayOutStandBy()
    {
        UIController.toggleHUD?.SetStandByModeButtonPos(bON: true, bSemiOFF: false);
        UIController.bonusMissionHUD?.Hide();
    }

    void UpdateStandBy()
    {
        if (RoomManager.MyPartyInfo is not { } own)
        {
            CloseStandByUI();
            return;
        }
        for (var seat = 0; seat < playerStandBy.Length; seat++)
            playerStandBy[PositionOf(seat, own.partyId)].SetState(Seats.At(seat) switch
            {
                null => StandBy_MAX,
                { isInGame: true } => StandBy_OK,
                _ => StandBy_Wait,
            });
        standByUI?.ChgState(own.isInGame ? PanelState.StandBy : PanelState.Wait);
        if (ScoreSynchronizer.Instance?.GetScore(own.partyId) is { } score) standByUI?.SetBonusText(score.GetBonusId());
    }
}
