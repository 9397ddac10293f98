using Velmor.Engine;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The second view of another player's row: how far his member has come.</summary>
public sealed class MemberValues : Component
{
    [Setting] Label years = null!;
    [Setting] Label attack = null!;
    [Setting] Label defense = null!;
    [Setting] Label magic = null!;

    /// <summary>How many stages he has played with others.</summary>
    [Setting] Label clears = null!;

    public void Show(int year, int attackValue, int defenseValue, int magicValue, int multiCount)
    {
        years.Text = $"{year}";
        attack.Text = $"{attackValue}";
        defense.Text = $"{defenseValue}";
        magic.Text = $"{magicValue}";
        clears.Text = $"{multiCount}";
    }
}
