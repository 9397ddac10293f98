using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>A statement that changes the world, and so has to run for all members of a room.</summary>
/// <param name="lasts">What it does outlasts its zone.</param>
sealed class SharedDeed(Statement inner, bool lasts) : Statement
{
    public const int MostRuns = 1 << 30;

    public Statement Inner => inner;

    public bool Lasts => lasts;

    /// <summary>How often it has run here.</summary>
    public int Done { get; set; }

    /// <summary>How often a routine of this core has come to it.</summary>
    public int Reached { get; set; }

    public override bool Run(Routine routine)
    {
        const long DoneElsewhere = -1;
        var room = routine.Core.Remote;
        if (routine.Frame == 0 && !room.IsAlone && !room.Deeds.Claim(this, routine.IsPersonal)) routine.Task = DoneElsewhere;
        return routine.Task == DoneElsewhere ? routine.Core.World.IsComplete : inner.Run(routine);
    }
}
