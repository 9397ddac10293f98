using Velmor.Game.Sync;

namespace Velmor.Scenarios.Results;

/// <summary>A room's scores up to the beginning of its pick.</summary>
sealed class FakeScores : IMultiScoreController
{
    bool isPicking;

    public MultiScoreData?[] Scores { get; } = new MultiScoreData?[4];

    public int[] Rewards { get; init; } = [339, 370, 478, 654, 0, 0, 0, 0];

    public List<string> Calls { get; } = [];

    public Func<int, bool>? OnTimeup { get; private set; }

    public MultiScoreData? GetScoreData(int slot) => Scores[slot];

    public int[] GetArtifactContainer() => [400, 0, 0, 0];

    public void SetupArtifacts(out int[] artifacts) => artifacts = Rewards;

    public void RegisterOrderId(int slot, int place) => Calls.Add($"seat {slot} picks {place}");

    public void OpenResultWindows(int orderCount) => Calls.Add($"{orderCount} pick");

    public bool IsCloseResultWindows() => false;

    public void OpenArtifactWindows() => isPicking = true;

    public bool IsOpenArtifactWindows() => isPicking;

    public int GetCurrentOrderId() => 0;

    public bool IsRequestableArtifact() => false;

    public void RequestArtifact(int item, Action<bool>? onResponse) { }

    public void RequestForcedGet(int item) { }

    public void RequestSkip() { }

    public void Close() { }

    public void RegisterEventHandler(Func<int, bool>? grant, Action<int, int>? changed, Action<int>? finished, Action<int>? taken) { }

    public void StartTimer(int seconds, int messageId, Func<int, bool> onTimeup)
    {
        Calls.Add($"timer {seconds} {messageId}");
        OnTimeup = onTimeup;
    }

    public float GetTime() => 0;

    public void Clear() { }
}
