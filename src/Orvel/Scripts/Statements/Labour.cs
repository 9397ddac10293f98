using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>A statement that works in every frame until it answers true.</summary>
sealed class Labour(Func<Routine, bool> work) : Statement
{
    public override bool Run(Routine routine) => work(routine);
}
