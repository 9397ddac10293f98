using Velmor.Game.Sync;
using static Velmor.Game.Hud.BonusArtifacts;

namespace Velmor.Game.Hud;

/// <summary>
/// In a room the players pick one after another, in the order of their ranks. This follows the turns, and carries the own one from
/// its beginning to what the host answers.
/// </summary>
sealed class PickTurns(IMultiScoreController room, PickOffer offer, IPickPage page, Random dice)
{
    public const int None = -1;

    const int Nothing = -1;

    /// <summary>The message of the closing timer, which belongs to no turn.</summary>
    const int ClosingMessage = TIMER_MESSAGE_OFFSET - 1;

    /// <summary>The turn that was answered last.</summary>
    int current = None;

    OwnTurn own;

    /// <summary>The slot for which the player has asked.</summary>
    int requested = Nothing;

    enum OwnTurn
    {
        NotYet,
        Choosing,
        /// <summary>The pick waits for the host's answer.</summary>
        Requested,
        Over,
    }

    /// <summary>The player's turn.</summary>
    public int OwnId { get; private set; } = None;

    /// <summary>False once all turns are over.</summary>
    public bool IsOpen { get; private set; } = true;

    public bool IsChoosing => own == OwnTurn.Choosing;

    public void Reset()
    {
        own = OwnTurn.NotYet;
        (current, OwnId, requested) = (None, None, Nothing);
        IsOpen = true;
    }

    /// <summary>The host answers requests from the start; turns are followed only when the slots have come in.</summary>
    public void Listen(bool followsTurns) => room.RegisterEventHandler(
        offer.CanGive, followsTurns ? OnChangedOrder : null, followsTurns ? OnFinishedOrder : null, OnTaken);

    public void Begin()
    {
        Listen(followsTurns: true);
        OnChangedOrder(None, 0);
    }

    /// <summary>The player wants what the slot holds.</summary>
    public void Ask(int slot) => Request(slot, ok =>
    {
        if (ok) Receive();
        else if (own == OwnTurn.Requested) ChooseAgain();
    });

    /// <summary>The player wants nothing.</summary>
    public void Skip()
    {
        if (own is not (OwnTurn.Choosing or OwnTurn.Requested)) return;
        own = OwnTurn.Over;
        page.EndChoice();
        page.GoWithout();
        room.RequestSkip();
    }

    void OnTaken(int slot)
    {
        if (slot < 0) return;
        offer.Remove(slot);
        page.ShowTaken(slot);
    }

    void OnChangedOrder(int former, int turn)
    {
        if (current >= turn) return;
        current = turn;
        EndOwn();
        if (own == OwnTurn.NotYet && room.IsRequestableArtifact())
        {
            own = OwnTurn.Choosing;
            OwnId = turn;
            page.LetChoose();
        }
        page.ShowTurn(turn, TimeOut);
        room.StartTimer(RESULT_GETTER_INTERVAL, turn + TIMER_MESSAGE_OFFSET, PassOn);
    }

    void OnFinishedOrder(int turn)
    {
        if (!IsOpen) return;
        IsOpen = false;
        current = turn;
        EndOwn();
        page.EndTurns();
        room.StartTimer(RESULT_CLOSE_INTERVAL, ClosingMessage, static message => message == ClosingMessage);
    }

    void EndOwn()
    {
        // The host's clock may be slightly ahead and end the turn first; the player still gets the random pick.
        TimeOut();
        // What the screen has already shown as taken stays his.
        if (own == OwnTurn.Requested) room.RequestForcedGet(requested);
        if (own != OwnTurn.NotYet) own = OwnTurn.Over;
        page.EndChoice();
    }

    bool PassOn(int message)
    {
        if (message != current + TIMER_MESSAGE_OFFSET) return false;
        TimeOut();
        return true;
    }

    void TimeOut()
    {
        if (own != OwnTurn.Choosing) return;
        // Chance takes nothing away.
        int[] left = offer.Held > 0 ? [] : [.. Enumerable.Range(0, RewardList.Slots).Where(offer.CanTake)];
        var slot = left.Length > 0 ? left[dice.Next(left.Length)] : Nothing;
        page.ChooseForHim(slot);
        if (slot == Nothing)
        {
            Skip();
            return;
        }
        Request(slot, ok =>
        {
            if (ok)
            {
                Receive();
                return;
            }
            page.TakeBack();
            Skip();
        });
    }

    void Request(int slot, Action<bool> answered)
    {
        own = OwnTurn.Requested;
        requested = slot;
        page.EndChoice();
        room.RequestArtifact(slot, answered);
    }

    void Receive()
    {
        own = OwnTurn.Over;
        page.Receive(requested);
    }

    void ChooseAgain()
    {
        own = OwnTurn.Choosing;
        page.LetChooseAgain();
    }
}
