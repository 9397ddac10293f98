using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// A last fight begins for all at once: who is through with its opening waits for the others. Whoever reads on for long is
/// fetched, and who doesn't come even then is left behind.
/// </summary>
sealed class Muster(Core core)
{
    const int Message = 2121, Patience = 600, LongestWait = 2 * Patience;

    /// <summary>By then everybody has said at least once where he stands.</summary>
    const int FramesUntilTold = 45;

    int overdue;

    /// <summary>The line to which this member has come last; 0 for none.</summary>
    public int Line { get; private set; }

    // The first whose patience ends begins for all.
    bool HasFightBegun => core.Client.Call(FuncIV.GetBossStartElapsedTime) > 0;

    /// <param name="waited">Frames that this member has stood there.</param>
    public bool IsComplete(int line, int waited)
    {
        if (Line != line)
        {
            Line = line;
            core.Remote.Seats.SayHere();
        }
        var missing = core.Remote.Seats.FindMissingAt(line);
        if (waited == FramesUntilTold && missing >= 0) Tell(missing);
        if (missing >= 0 && waited < LongestWait && !HasFightBegun) return false;
        if (waited >= FramesUntilTold) core.Talk.Close(Talk.Speech);
        return true;
    }

    /// <summary>Fetches the own member to where another waits.</summary>
    public void Step()
    {
        overdue = core.Remote.Seats.IsAwaitedAfter(Line) ? overdue + 1 : 0;
        if (overdue == Patience) core.Stage.HurryScene();
    }

    public void Forget() => Line = overdue = 0;

    void Tell(int seat)
    {
        core.Talk.SetValue(Talk.Speech, 0, core.Roster.IndexAt(seat));
        core.Talk.Say(Message, 0);
    }
}
