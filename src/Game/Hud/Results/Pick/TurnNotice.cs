using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The dialog without buttons that tells who is picking, or that the own time has run out.</summary>
sealed class TurnNotice(BonusMenuPlayerFrame[] frames)
{
    const float TimeOutSeconds = 5;

    /// <summary>Below the table, which stays in sight.</summary>
    static readonly Vector2 Place = new(0, -450);

    /// <summary>The turn whose player it names.</summary>
    int shownTurn = PickTurns.None;

    /// <summary>Seconds that the message of a time-out still stands.</summary>
    float timeOutLeft;

    public void Reset()
    {
        shownTurn = PickTurns.None;
        timeOutLeft = 0;
    }

    public void TellTimeOut(ResultText message)
    {
        timeOutLeft = TimeOutSeconds;
        Show(GameTextManager.GetText(message));
    }

    /// <summary>Nobody is waited for any more.</summary>
    public void Drop()
    {
        if (shownTurn == PickTurns.None) return;
        shownTurn = PickTurns.None;
        DialogBoxController.Instance?.Hide(null);
    }

    /// <summary>Names the player of this turn, unless that is the own one or another dialog stands.</summary>
    public void Update(int turn, PickTurns turns, float seconds)
    {
        if (DialogBoxController.Instance is not { } dialog) return;
        if (timeOutLeft > 0)
        {
            timeOutLeft -= seconds;
            if (timeOutLeft <= 0) dialog.Hide(null);
            return;
        }
        if (turn == shownTurn) return;
        Drop();
        if (!turns.IsOpen || turn < 0 || turn == turns.OwnId || dialog.IsShown) return;
        shownTurn = turn;
        Show(GameTextManager.GetText(ResultText.SelectingItem, NameOfRank(turn)));
    }

    static void Show(string message)
    {
        if (DialogBoxController.Instance is not { } dialog) return;
        DialogBoxController.CloseForce();
        dialog.SetMessage(message).Show(DialogBoxController.AndroidBackButtonAssign.None, Place.X, Place.Y);
    }

    string NameOfRank(int rank) => Array.Find(frames, frame => frame.Owner.Active && frame.GetRank() == rank)?.GetName() ?? "None";
}
