using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>The routines that run side by side.</summary>
sealed class Routines(Core core)
{
    readonly Routine[] all = [.. Enumerable.Range(0, 8).Select(_ => new Routine(core))];

    /// <summary>While one runs, the player's member waits.</summary>
    public bool AnyRunning
    {
        get
        {
            foreach (var routine in all)
            {
                if (routine.IsRunning) return true;
            }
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

    public void Start(Statement[]? statements, Placement? owner)
    {
        if (statements == null || statements.Length == 0) return;
        foreach (var routine in all)
        {
            if (routine.IsRunning) continue;
            routine.Start(statements, owner);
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

    public void Stop()
    {
        foreach (var routine in all) routine.Stop();
    }
}
