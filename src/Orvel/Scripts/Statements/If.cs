using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>Runs what stands below when a condition holds, else what stands below the "else" after it.</summary>
sealed class If(Func<Core, bool> condition, Statement[] then) : Statement
{
    Statement[] otherwise = [];

    public override bool TakesBlock => true;

    public void TakeElse(Line line, ScriptReader reader)
    {
        line.End();
        otherwise = reader.Statements(line);
    }

    public override bool Run(Routine routine)
    {
        routine.Enter(condition(routine.Core) ? then : otherwise);
        return true;
    }
}
