using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>
/// Asks the player something and runs what stands below the answer. Below the statement stand the answers as numbers, each
/// with its own statements; "other" takes all that are not listed.
/// </summary>
sealed class Question(Line line, ScriptReader reader, Action<Routine> ask, Func<Core, bool> isOpen, Func<Core, int> answer) : Statement
{
    readonly Dictionary<int, Statement[]> answers = [];
    Statement[] others = [];

    public override bool TakesBlock => true;

    public Question ReadAnswers()
    {
        foreach (var below in line.Below)
        {
            if (below.Has("other")) others = reader.Statements(below);
            else if (!answers.TryAdd(below.Number("an answer"), reader.Statements(below)))
                throw below.Error("this answer is there already");
            below.End();
        }
        return this;
    }

    public override bool Run(Routine routine)
    {
        if (routine.Frame == 0) ask(routine);
        if (routine.Frame == 0 || isOpen(routine.Core)) return false;
        routine.Enter(answers.GetValueOrDefault(answer(routine.Core), others));
        return true;
    }
}
