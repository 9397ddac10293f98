using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>The routines that run side by side.</summary>
sealed class Routines(Core core)
{
    const int Most = 16;

    readonly Routine[] all = [.. Enumerable.Range(0, Most).Select(_ => new Routine(core))];

    public bool HoldPlayer => Array.Exists(all, static routine => routine.Holds);

    /// <summary>A scene runs that all members of a room see.</summary>
    public bool HoldParty
    {
        get
        {
            foreach (var routine in all)
                if (routine is { Holds: true, IsPersonal: false }) return true;
            return false;
        }
    }

    /// <summary>The line of the first that runs, 0 for none.</summary>
    public int Line
    {
        get
        {
            foreach (var routine in all)
            {
                if (routine.IsRunning) return routine.Line;
            }
            return 0;
        }
    }

    /// <summary>Starts statements, unless they are running already.</summary>
    public void Start(Statement[]? statements, Placement? owner, bool holds, bool isPersonal)
    {
        if (statements == null || statements.Length == 0) return;
        foreach (var routine in all)
        {
            if (routine.Runs(statements)) return;
        }
        foreach (var routine in all)
        {
            if (routine.IsRunning) continue;
            routine.Start(statements, owner, holds, isPersonal);
            return;
        }
        core.Log.Warn($"Too much happens at once; {owner?.Name ?? "the zone"} has to wait.");
    }

    /// <summary>Works for one frame. A routine that fails is given up, so that it fails but once.</summary>
    public void Step()
    {
        foreach (var routine in all)
        {
            try
            {
                routine.Step();
            }
            catch (Exception error)
            {
                core.Log.Error($"{core.Stage.Name}.cft:{routine.Line}: {error.Message}");
                routine.Stop();
            }
        }
    }

    public void Hurry()
    {
        foreach (var routine in all) routine.IsHurried = true;
    }

    /// <summary>True when there was one.</summary>
    public bool HurryThoseThatHold()
    {
        var hasAny = false;
        foreach (var routine in all)
        {
            if (!routine.Holds) continue;
            routine.IsHurried = hasAny = true;
        }
        return hasAny;
    }

    /// <summary>What runs beside play belongs to its zone.</summary>
    public void StopThoseBeside()
    {
        foreach (var routine in all)
        {
            if (!routine.Holds) routine.Stop();
        }
    }

    /// <summary>Stops all but those that hold the player at a statement; true when a scene was broken off.</summary>
    public bool StopAllBut(Statement? statement)
    {
        var brokeScene = false;
        foreach (var routine in all)
        {
            if (routine.Holds && statement != null && routine.IsAt(statement)) continue;
            brokeScene |= routine.Holds;
            routine.Stop();
        }
        return brokeScene;
    }

    public void Stop()
    {
        foreach (var routine in all) routine.Stop();
    }
}
