using System.Diagnostics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Title;

namespace Velmor.Desktop;

/// <summary>Lets a client's frames pass as a player sees them: thirty a second, and loads as fast as they go.</summary>
sealed class PlayersPace(Client client)
{
    readonly FramePacer pacer = new(client.Ask(static world => world.Get<IWindow>()).FollowScreen);
    readonly LoadingHaste haste = new(client);
    bool wasLoading;
    bool showsPictures;

    /// <summary>Takes the steps that lead to the first picture.</summary>
    internal void Begin() => haste.SlipFramesIn();

    /// <param name="step">Takes the place of the client's own step, to measure it.</param>
    internal void StepFrame(Action? step = null)
    {
        // On a slow machine the frame in which a scene comes takes seconds by itself.
        if (pacer.Wait() && !wasLoading) client.Ask(ReportSuspension);
        // Somebody may only have set the clock, which must not cost him his room: there a dead link tells of the sleep.
        if (pacer.HasSlept() && client.Ask(static _ => RoomManager.IsSingleMode)) client.Ask(ReportSuspension);
        wasLoading = client.Ask(static _ => SceneLoader.Instance.IsLoading);
        if (step is null) client.StepFrame();
        else step();
        if (!showsPictures) showsPictures = client.Ask(TellOfFirstPicture);
        haste.SlipFramesIn();
    }

    static bool TellOfFirstPicture(World world)
    {
        if (LogoController.isFirst) return false;
        using var program = Process.GetCurrentProcess();
        world.Log.Info($"The first picture came {(DateTime.Now - program.StartTime).TotalMilliseconds:F0} ms after the program's start.");
        return true;
    }

    static bool ReportSuspension(World world)
    {
        world.ReportSuspended(true);
        world.ReportSuspended(false);
        return true;
    }
}
