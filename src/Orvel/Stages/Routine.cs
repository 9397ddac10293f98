using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>A run through statements of a script, frame by frame. Routines are pooled.</summary>
sealed class Routine(Core core)
{
    const int Deepest = 16;

    readonly Block[] open = new Block[Deepest];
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

    /// <summary>Only this player's member has brought it about; all others run on every core of a room.</summary>
    public bool IsPersonal { get; private set; }

    public bool IsRunning => depth > 0;

    /// <summary>The player's member waits for it; otherwise it runs beside play.</summary>
    public bool Holds => depth > 0 && open[depth - 1].Holds;

    /// <summary>The line that is being worked on, 0 when nothing is.</summary>
    public int Line
    {
        get
        {
            if (depth == 0) return 0;
            var block = open[depth - 1];
            return block.Statements[Math.Min(block.Next, block.Statements.Length - 1)].Line;
        }
    }

    public bool Runs(Statement[] statements) => depth > 0 && open[0].Statements == statements;

    /// <summary>It is waiting in this statement.</summary>
    public bool IsAt(Statement statement) => depth > 0 && Frame > 0 && Line == statement.Line;

    public void Start(Statement[] statements, Placement? owner, bool holds, bool isPersonal)
    {
        IsPersonal = isPersonal;
        depth = 0;
        IsHurried = false;
        Owner = owner;
        Enter(statements, holds);
    }

    /// <summary>Runs these statements before going on.</summary>
    public void Enter(Statement[] statements, bool holds = false, bool repeats = false)
    {
        if (statements.Length == 0) return;
        if (depth == Deepest) throw new InvalidOperationException("the statements are nested too deeply");
        var block = new Block { Statements = statements, Holds = holds || Holds, Repeats = repeats };
        open[depth++] = block;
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
                block.Next = 0;

                // At most one round a frame, or statements that never wait would never end it.
                if (block.Repeats) return;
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

            // What follows a change of zone happens in the new one.
            if (core.Stage.IsInPassage) return;
        }
    }

    struct Block
    {
        public Statement[] Statements;
        public int Next;
        public bool Holds, Repeats;
    }
}
