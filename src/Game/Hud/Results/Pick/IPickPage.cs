namespace Velmor.Game.Hud;

/// <summary>What the turns of a room ask of the page on which the player picks.</summary>
interface IPickPage
{
    /// <summary>Says whose turn it is, and counts its time down.</summary>
    void ShowTurn(int turn, Action timeOut);

    /// <summary>The player's turn begins.</summary>
    void LetChoose();

    /// <summary>Somebody was faster: the turn goes on.</summary>
    void LetChooseAgain();

    void EndChoice();

    /// <summary>The player's time is over, and chance gives him this slot; -1 when nothing is left for him.</summary>
    void ChooseForHim(int slot);

    /// <summary>What was chosen for him was refused.</summary>
    void TakeBack();

    /// <summary>The player gets what the slot holds.</summary>
    void Receive(int slot);

    /// <summary>The player goes without.</summary>
    void GoWithout();

    /// <summary>Somebody has taken the slot.</summary>
    void ShowTaken(int slot);

    /// <summary>Everybody has picked.</summary>
    void EndTurns();
}
