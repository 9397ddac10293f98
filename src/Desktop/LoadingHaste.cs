using System.Diagnostics;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Session;
using Velmor.Game.Title;

namespace Velmor.Desktop;

/// <summary>
/// Loading a stage is a chain of some dozen steps, each of which waits for the next frame. For a player who is alone, undrawn frames
/// are slipped in behind the loading picture or the black screen, so that it takes as long as its work does. A room keeps its pace.
/// The start, up to its first picture, is such a chain too.
/// </summary>
sealed class LoadingHaste(Client client)
{
    /// <summary>For one load; a dialog that comes up in its middle is soon back at the usual pace.</summary>
    const int MostFrames = 200;

    /// <summary>Between two drawn frames. In software each of them takes the cores from the loading.</summary>
    static readonly TimeSpan Room = TimeSpan.FromMilliseconds(100);

    /// <summary>The same behind a black screen, where there is nothing to see.</summary>
    static readonly TimeSpan DarkRoom = TimeSpan.FromMilliseconds(500);

    int framesLeft = MostFrames;

    bool IsLoading => IsStarting || IsLoadingAlone;

    bool IsStarting => client.Ask(static world => world.Clock.Frame < MostFrames && LogoController.isFirst);

    bool IsLoadingAlone => client.Ask(static _ => RoomManager.IsSingleMode && (IsLoadingAScript || IsLoadingAZone));

    static bool IsLoadingAScript => OrvelEngine.Instance is { IsLoadingAScript: true };

    /// <summary>The next zone of a stage comes without a loading picture, behind a black screen.</summary>
    static bool IsLoadingAZone => FadeManager.HidesAll() && SystemProxy.IsAnyTaskUnderWay();

    internal void SlipFramesIn()
    {
        if (!IsLoading)
        {
            framesLeft = MostFrames;
            return;
        }
        var room = client.Ask(static _ => IsLoadingAScript) ? Room : DarkRoom;
        var start = Stopwatch.GetTimestamp();
        while (framesLeft > 0 && IsLoading && WaitForFiles(room - Stopwatch.GetElapsedTime(start)))
        {
            framesLeft--;
            client.StepFrame(draw: false);
        }
    }

    bool WaitForFiles(TimeSpan most) => most > TimeSpan.Zero && client.Ask(world => world.Work.WaitForNext(most));
}
