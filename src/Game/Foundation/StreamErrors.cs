using R3;

namespace Velmor.Game.Foundation;

/// <summary>
/// Has the log tell what goes wrong in event streams. They go on after an error, and by themselves would only print it.
/// </summary>
public static class StreamErrors
{
    /// <summary>Counts for the streams that are followed from then on, in all runs.</summary>
    public static void GoToLog() =>
        ObservableSystem.RegisterUnhandledExceptionHandler(static e => Current.Log.Error($"An event stream: {e}"));
}
