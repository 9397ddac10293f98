using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Desktop;

/// <summary>Lets a client's frames pass as a player sees them: thirty a second, and loads as fast as they go.</summary>
sealed class PlayersPace(Client client)
{
    readonly FramePacer pacer = new();
    readonly LoadingHaste haste = new(client);
    bool wasLoading;

    /// <summary>Takes the steps that lead to the first picture.</summary>
    internal void Begin() => haste.SlipFramesIn();

    internal void StepFrame()
    {
        // On a slow machine the frame in which a scene comes takes seconds by itself.
        if (pacer.Wait() && !wasLoading) client.Ask(ReportSuspension);
        wasLoading = client.Ask(static _ => SceneLoader.Instance.IsLoading);
        client.StepFrame();
        haste.SlipFramesIn();
    }

    static bool ReportSuspension(World world)
    {
        world.ReportSuspended(true);
        world.ReportSuspended(false);
        return true;
    }
}
