using System.Collections;
using Velmor.Game.Actors;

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

    // WAITS: PlayersUI.AddPlayer
    public IEnumerator AddPlayer(ObjectAdapter member)
    {
        yield break;
    }

    // WAITS: PlayersUI.DeletePlayer
    public void DeletePlayer(ObjectAdapter member) { }

    // WAITS: PlayersUI.ResetHearts
    public void ResetHearts(ObjectAdapter member) { }

    // WAITS: PlayersUI.PutPlayerChat
    public void PutPlayerChat(int iDspPos) { }

    // WAITS: PlayersUI.HideZibLetterWait
    public void HideZibLetterWait() { }
}
