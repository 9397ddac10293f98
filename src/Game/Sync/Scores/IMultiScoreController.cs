namespace Velmor.Game.Sync;

/// <summary>What the result screen asks of a room.</summary>
public interface IMultiScoreController
{
    /// <summary>Null outside the four seats.</summary>
    MultiScoreData? GetScoreData(int slot);

    /// <summary>The four artifacts that the party has found; 0 for none.</summary>
    int[] GetArtifactContainer();

    /// <summary>The eight rewards of the boss.</summary>
    void SetupArtifacts(out int[] artifacts);

    /// <summary>Notes in which turn a seat picks.</summary>
    void RegisterOrderId(int slot, int place);

    /// <summary>Tells how many members pick, and starts their turns.</summary>
    void OpenResultWindows(int orderCount);

    bool IsCloseResultWindows();

    /// <summary>Only the host's request reaches the others.</summary>
    void OpenArtifactWindows();

    bool IsOpenArtifactWindows();

    int GetCurrentOrderId();

    /// <summary>It is this member's turn, and it has not picked yet.</summary>
    bool IsRequestableArtifact();

    /// <summary>Asks the host for a slot; -1 passes the turn on.</summary>
    void RequestArtifact(int item, Action<bool>? onResponse);

    /// <summary>Tells all that this member has taken a slot, although the host has not answered.</summary>
    void RequestForcedGet(int item);

    void RequestSkip();

    /// <summary>The host ends the pick for all.</summary>
    void Close();

    /// <summary>The handlers hear at once what has happened so far: one member's screen may come later than another's.</summary>
    void RegisterEventHandler(
        Func<int, bool>? onGetArtifactResponse, Action<int, int>? onChangedOrderId, Action<int>? onFinishOrder, Action<int>? onTakenItem);

    /// <param name="onTimeup">Gets the message id; true passes the turn on.</param>
    void StartTimer(int seconds, int messageId, Func<int, bool> onTimeup);

    /// <summary>Seconds that the timer has run.</summary>
    float GetTime();

    void Clear();
}
