using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>A run through statements of a script, frame by frame. Routines are pooled.</summary>
sealed class Routine(Core core)
{
    const int Deepest = 16;

    readonly (Statement[] Statements, int Next)[] open = new (Statement[], int)[Deepest];
    int depth;

    public Core Core => core;

    /// <summary>Frames that the current statement has been running, 0 in its first.</summary>
    public int Frame { get; private set; }

    /// <summary>Where the statement keeps what it waits for.</summary>
    public long Task { get; set; }

    /// <summary>Who or what the routine belongs to; null for those of the zone.</summary>
    public Placement? Owner { get; private set; }

    /// <summary>The player does not want to wait for it.</summary>
    public bool IsHurried { get; set; }

    public bool IsRunning => depth > 0;

    /// <summary>The line that is being worked on, 0 when nothing is.</summary>
    public int Line
    {
        get
        {
            if (depth == 0) return 0;
            var (statements, next) = open[depth - 1];
            return statements[Math.Min(next, statements.Length - 1)].Line;
        }
    }

    public void Start(Statement[] statements, Placement? owner)
    {
        depth = 0;
        IsHurried = false;
        Owner = owner;
        Enter(statements);
    }

    /// <summary>Runs these statements before going on.</summary>
    public void Enter(Statement[] statements)
    {
        if (statements.Length == 0) return;
        if (depth == Deepest) throw new InvalidOperationException("the statements are nested too deeply");
        open[depth++] = (statements, 0);
        Frame = 0;
        Task = 0;
    }

    public void Stop() => depth = 0;

    /// <summary>Works until something has to be waited for.</summary>
    public void Step()
    {
        while (depth > 0)
        {
            ref var block = ref open[depth - 1];
            if (block.Next == block.Statements.Length)
            {
                depth--;
                continue;
            }
            // Counted on first, so that what the statement enters runs before the next one.
            var statement = block.Statements[block.Next++];
            if (!statement.Run(this))
            {
                block.Next--;
                Frame++;
                return;
            }
            Frame = 0;
            Task = 0;
        }
    }
}
