using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>A statement that does one thing and, if asked to, waits until it is over.</summary>
sealed class Deed(Action<Routine> act, Func<Core, bool>? isOver = null) : Statement
{
    /// <summary>It is only there to be watched, so a player who skips the scene is spared it.</summary>
    public bool IsShow { get; init; }

    /// <summary>A deed with what has been read from its line.</summary>
    public static Deed With<T>(T read, Action<Core, T> act) => new(routine => act(routine.Core, read));

    public override bool Run(Routine routine)
    {
        if (IsShow && routine.IsHurried) return true;
        if (routine.Frame == 0) act(routine);
        return isOver == null || routine.Frame > 0 && isOver(routine.Core);
    }
}
