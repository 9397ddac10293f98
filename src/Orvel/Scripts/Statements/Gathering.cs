using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>Stands before a statement to which the members of a room go on together.</summary>
sealed class Gathering : Statement
{
    public override bool Run(Routine routine) => !routine.Holds || routine.Core.Remote.Muster.IsComplete(Line, routine.Frame);
}
