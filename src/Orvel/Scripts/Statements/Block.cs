using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>A statement that does something with those indented below it.</summary>
sealed class Block(Statement[] below, Action<Routine, Statement[]> start) : Statement
{
    public override bool TakesBlock => true;

    public override bool Run(Routine routine)
    {
        start(routine, below);
        return true;
    }
}
