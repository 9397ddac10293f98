using System.Collections;

namespace Velmor.Desktop.Drive;

/// <summary>Lets a client's frames pass, undrawn unless asked, and stops at the first error in its log that nobody expects.</summary>
sealed class Stepper(Client client, Company? company)
{
    readonly List<string> allowed = [];
    readonly FramePacer pacer = new();
    readonly PlayersPace? live = client.Options.Live ? new(client) : null;

    /// <summary>How many of the next frames are drawn.</summary>
    internal int FramesToDraw { get; set; }

    /// <summary>Measures the frames while it is set.</summary>
    internal FrameTiming? Timing { get; set; }

    /// <summary>How long the player has waited for maps. Only a live run knows.</summary>
    internal MapWaits Waits { get; } = new();

    internal event Action? FramePassed;

    internal void Allow(string text) => allowed.Add(text);

    internal void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            if (client.IsOver) throw new DriveException("the game has ended");
            StepFrame();
            if (FramesToDraw > 0) FramesToDraw--;
            CheckLog();
            FramePassed?.Invoke();
        }
    }

    /// <summary>Goes on until something holds.</summary>
    internal void Until(Func<bool> holds, int frames)
    {
        for (var left = frames; !holds(); left--)
        {
            if (left <= 0) throw new DriveException($"not within {frames} frames; the state is {client.StateText()}");
            Step();
        }
    }

    /// <summary>Goes on until a routine of the game has run to its end.</summary>
    internal void Through(IEnumerator steps, int frames)
    {
        var routine = client.Ask(world => world.Routines.Start(steps));
        Until(() => routine.IsDone, frames);
    }

    /// <summary>Goes on, however long it takes, until all clients of the company have come to a meeting of this name.</summary>
    internal void Meet(string meeting)
    {
        var haveAllCome = company?.Arrive(meeting) ?? throw new DriveException("there is nobody to meet: name several files");
        Until(haveAllCome, int.MaxValue);
    }

    internal void CheckLog()
    {
        while (client.Errors.TryDequeue(out var error))
            if (!allowed.Exists(error.Contains)) throw new DriveException($"the log has an error: {error}");
    }

    void StepFrame()
    {
        if (company is null)
        {
            StepClient();
            return;
        }
        company.CheckOthers();
        if (company.KeepsPace(client)) pacer.Wait();
        company.StepFrame(client, StepClient);
        company.FramePassed?.Invoke(client);
    }

    void StepClient()
    {
        if (live is null) PassFrame(draw: FramesToDraw > 0);
        else Waits.Step(client, () => live.StepFrame(() => PassFrame(draw: true)));
    }

    void PassFrame(bool draw)
    {
        if (Timing is null) client.StepFrame(draw);
        else Timing.Step(client, draw);
    }
}
