using Velmor.Engine;

namespace Velmor.Game.Sync;

/// <summary>The scores of a co-op stage, and the order in which its artifacts are picked.</summary>
public sealed class MultiScoreController : Component, IMultiScoreController
{
    // WAITS: MultiScoreController.Instance
    public static MultiScoreController? Instance => null;

    // WAITS: MultiScoreController.StartResultSync
    public void StartResultSync(bool start) { }

    // WAITS: MultiScoreController.GetScoreData
    public MultiScoreData? GetScoreData(int slot) => null;

    // WAITS: MultiScoreController.GetArtifactContainer
    public int[] GetArtifactContainer() => [];

    // WAITS: MultiScoreController.SetupArtifacts
    public void SetupArtifacts(out int[] artifacts) => artifacts = [];

    // WAITS: MultiScoreController.RegisterOrderId
    public void RegisterOrderId(int slot, int place) { }

    // WAITS: MultiScoreController.OpenResultWindows
    public void OpenResultWindows(int orderCount) { }

    // WAITS: MultiScoreController.IsCloseResultWindows
    public bool IsCloseResultWindows() => false;

    // WAITS: MultiScoreController.OpenArtifactWindows
    public void OpenArtifactWindows() { }

    // WAITS: MultiScoreController.IsOpenArtifactWindows
    public bool IsOpenArtifactWindows() => false;

    // WAITS: MultiScoreController.GetCurrentOrderId
    public int GetCurrentOrderId() => -1;

    // WAITS: MultiScoreController.IsRequestableArtifact
    public bool IsRequestableArtifact() => false;

    // WAITS: MultiScoreController.RegisterEventHandler
    public void RegisterEventHandler(Func<int, bool>? onGetArtifactResponse, Action<int, int>? onChangedOrderId, Action<int>? onFinishOrder,
        Action<int>? onTakenItem) { }

    // WAITS: MultiScoreController.StartTimer
    public void StartTimer(int seconds, int messageId, Func<int, bool> onTimeup) { }

    // WAITS: MultiScoreController.GetTime
    public float GetTime() => 0;

    // WAITS: MultiScoreController.Clear
    public void Clear() { }
}
