/*
 * Hands static calls to the MiniGameLoader and answers without one: NoChoice for the race's
 * opening and choice, 0 for the other results.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Caravan;

/// <summary>The core's calls for the screens of its two games.</summary>
public static class MiniGameProxy
{
    /// <summary>
    /// Without a loader, ptr isn't read either, since ?. skips the argument.
    /// </summary>
    public static unsafe int OpenCowRaceUI(nint ptr) =>
        MiniGameLoader.Instance?.OpenCowRaceUI(*(LoadCowRaceDataParam*)ptr) ?? CowRace.NoChoice;

    public static int IsCowRaceSelectorInUse() => MiniGameLoader.Instance?.IsCowRaceUIInUse() == true ? 1 : 0;

    public static int GetCowRaceChoice() => MiniGameLoader.Instance?.cowRaceSelectionUI?.GetChoice() ?? CowRace.NoChoice;

    public static long OpenVarlinJumpUI(nint ptr) => MiniGameLoader.Instance?.OpenVarlinJumpUI() ?? 0;

    public static void CloseVarlinJumpUI() => MiniGameLoader.Instance?.CloseVarlinJumpUI();
}
