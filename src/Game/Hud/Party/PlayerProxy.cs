namespace Velmor.Game.Hud;

/// <summary>The core's calls to the party's portraits.</summary>
public static class PlayerProxy
{
    public static int UpdateHeartsUI()
    {
        PlayersUI.Instance?.UpdateHearts();
        return 0;
    }
}
