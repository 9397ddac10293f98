using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>A statement that does one thing and, if asked to, waits until it is over.</summary>
sealed class Deed(Action<Routine> act, Func<Core, bool>? isOver = null) : Statement
{
    public override bool Run(Routine routine)
    {
        if (routine.Frame == 0) act(routine);
        return isOver == null || routine.Frame > 0 && isOver(routine.Core);
    }
}
