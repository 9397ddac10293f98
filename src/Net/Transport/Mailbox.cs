using Velmor.Net.Logging;

namespace Velmor.Net.Transport;

/// <summary>
/// Runs the events of one channel in their order, one turn at a time. Only its next turn is ever dispatched, so channels that
/// share a thread take turns, however much one of them has to say.
/// </summary>
sealed class Mailbox
{
    static readonly Logger Logger = Logger.GetLogger(nameof(Mailbox));

    readonly Queue<Turn> waiting = new();
    readonly Lock thisLock = new();
    readonly Action<Action>? dispatch;
    readonly Action takeTurn;
    Turn? last;
    bool hasTurn;
    volatile bool isPaused;

    /// <summary>Without a way to dispatch, turns are taken at once by the thread that calls <see cref="Run"/>.</summary>
    public Mailbox(Action<Action>? dispatch)
    {
        this.dispatch = dispatch;
        takeTurn = TakeDispatchedTurn;
    }

    /// <summary>A piece of work; it answers whether it wants another turn.</summary>
    public delegate bool Turn();

    public bool IsPaused
    {
        get => isPaused;
        set
        {
            isPaused = value;
            Run();
        }
    }

    /// <summary>Adds work without running any. What waits at the end already, not yet begun, isn't added twice.</summary>
    public void Add(Turn turn)
    {
        lock (thisLock)
        {
            if (ReferenceEquals(turn, last) && waiting.Count > 1) return;
            waiting.Enqueue(turn);
            last = turn;
        }
    }

    /// <summary>Sees to it that what was added gets its turns.</summary>
    public void Run()
    {
        if (dispatch == null) TakeAllTurns();
        else if (TryClaimTurn()) dispatch(takeTurn);
    }

    bool TryClaimTurn()
    {
        lock (thisLock)
        {
            if (hasTurn || isPaused || waiting.Count == 0) return false;
            hasTurn = true;
            return true;
        }
    }

    void TakeAllTurns()
    {
        while (TryClaimTurn())
        {
            try
            {
                TakeTurn();
            }
            catch (Exception e)
            {
                // Nobody stands above a socket thread to hear of it.
                Logger.Error("Caught exception at channel listener " + e);
            }
        }
    }

    void TakeDispatchedTurn()
    {
        try
        {
            TakeTurn();
        }
        finally
        {
            Run();
        }
    }

    void TakeTurn()
    {
        Turn turn;
        lock (thisLock)
        {
            turn = waiting.Peek();
        }
        var wantsAnother = false;
        try
        {
            wantsAnother = turn();
        }
        finally
        {
            lock (thisLock)
            {
                if (!wantsAnother) waiting.Dequeue();
                hasTurn = false;
            }
        }
    }
}
