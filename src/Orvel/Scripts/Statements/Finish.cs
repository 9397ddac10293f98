using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>The end of a stage that was won: its result, then another script.</summary>
sealed class Finish(int dungeon, string next) : Statement
{
    public int Dungeon => dungeon;

    public string Next => next;

    public override bool Run(Routine routine)
    {
        routine.Core.Stage.Finish(this);
        return true;
    }
}
