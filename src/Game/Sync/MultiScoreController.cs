namespace Velmor.Game.Sync;

/// <summary>The scores of a co-op stage, and the order in which its artifacts are picked.</summary>
public sealed class MultiScoreController
{
    // WAITS: MultiScoreController.Instance
    public static MultiScoreController? Instance => null;

    // WAITS: MultiScoreController.StartResultSync
    public void StartResultSync(bool start) { }
}
