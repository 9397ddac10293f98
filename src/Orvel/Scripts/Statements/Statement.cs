using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>One thing that a script does. It may take several frames.</summary>
abstract class Statement
{
    public int Line { get; set; }

    /// <summary>Other statements stand indented below it.</summary>
    public virtual bool TakesBlock => false;

    /// <summary>Works for one frame; true when the routine may go on to the next statement.</summary>
    public abstract bool Run(Routine routine);
}
