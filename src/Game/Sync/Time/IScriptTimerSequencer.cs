namespace Velmor.Game.Sync;

/// <summary>The timers of the running script, by their slot. Lengths are in seconds.</summary>
public interface IScriptTimerSequencer
{
    /// <summary>Hears the slot, the length and the message id of each timer that runs out.</summary>
    Action<int, int, int>? OnTimeup { get; set; }

    int GetBufferSize();

    /// <summary>Starts a timer on the room's clock, and answers whether the room is connected.</summary>
    bool SetSyncTimer(float baseTime, int id, int timer, int messageId);

    /// <summary>Starts a timer on this device's clock.</summary>
    void SetTimer(int id, int timer, int messageId);

    /// <summary>Answers the new length. A message id below 0 leaves the timer's own.</summary>
    int AddTimer(int id, int timer, int messageId);

    /// <summary>Answers the new length.</summary>
    int SubTimer(int id, int timer);

    /// <summary>The timer can't run out until it is started again, and then gets the time back.</summary>
    void StopTimer(int id);

    void StartTimer(int id);

    void ClearTimer(int id);

    /// <summary>The time that is left.</summary>
    float GetTimer(int id);

    /// <summary>The time that has passed.</summary>
    float GetCounter(int id);

    ScriptTimerParam? GetTimerParam(int id);
}
