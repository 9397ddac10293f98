using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>One thing that a script does. It may take several frames.</summary>
abstract class Statement
{
    public int Line { get; set; }

    /// <summary>Works for one frame; true when the routine may go on to the next statement.</summary>
    public abstract bool Run(Routine routine);
}
