using System.Collections;

namespace Velmor.Desktop.Drive;

/// <summary>Lets a client's frames pass, undrawn unless asked, and stops at the first error in its log that nobody expects.</summary>
sealed class Stepper(Client client)
{
    readonly List<string> allowed = [];

    /// <summary>How many of the next frames are drawn.</summary>
    internal int FramesToDraw { get; set; }

    internal void Allow(string text) => allowed.Add(text);

    internal void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            if (client.IsOver) throw new DriveException("the game has ended");
            client.StepFrame(draw: FramesToDraw > 0);
            if (FramesToDraw > 0) FramesToDraw--;
            CheckLog();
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

    internal void CheckLog()
    {
        while (client.Errors.TryDequeue(out var error))
            if (!allowed.Exists(error.Contains)) throw new DriveException($"the log has an error: {error}");
    }
}
