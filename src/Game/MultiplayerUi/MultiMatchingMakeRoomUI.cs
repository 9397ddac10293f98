using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: MultiMatchingMakeRoomUI
/// <summary>Makes a room.</summary>
public sealed class MultiMatchingMakeRoomUI : FocusObject
{
    const int FirstModStage = 36;

    /// <summary>From <see cref="FirstModStage"/> on.</summary>
    static ReadOnlySpan<int> ModStageRanks => [6, 6, 6, 6, 4, 4, 7, 4, 5, 5, 5, 5, 7];

    /// <summary>How hard a stage of the second cycle is; -1 for all others.</summary>
    public static int GetModStageRank(int stage) =>
        stage - FirstModStage is >= 0 and var index && index < ModStageRanks.Length ? ModStageRanks[index] : -1;
}
