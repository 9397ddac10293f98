using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Game.Sync;

// The result has one of the room's timers. The host starts it, and it runs out for all.
partial class MultiScoreController
{
    public const int TimerSlotId = 3;

    /// <summary>This bit keeps the result's messages apart from those of scripts.</summary>
    public const int TimeupMessageOffset = 1 << 17;

    const int NeverFires = -1;

    Func<int, bool>? onTimeup;

    /// <summary>What a guest would have started, until it sees that the host has. Each timer replaces the last, so one is enough.</summary>
    (int Seconds, int Message)? timerQueue;

    static IScriptTimerSequencer? Timers => NetworkManager.Sequencer?.Timer;

    public void StartTimer(int seconds, int messageId, Func<int, bool> onTimeup)
    {
        this.onTimeup = onTimeup;
        timerQueue = (seconds, seconds >= 1 ? messageId | TimeupMessageOffset : NeverFires);
        if (RoomManager.IsHost) StartQueuedTimer();
    }

    // Until the host's timer has come, the slot still holds the one before.
    public float GetTime() => timerQueue is null ? Timers?.GetCounter(TimerSlotId) ?? 0 : 0;

    void StartQueuedTimer()
    {
        if (timerQueue is not var (seconds, message) || UniqueDataSynchronizer.uniqueDataSynchronizer is not { } room) return;
        timerQueue = null;
        room.SendOrvelSyncTimer(TimerSlotId, seconds, message);
    }

    void ForgetStartedTimer()
    {
        if (timerQueue is null || Timers?.GetTimerParam(TimerSlotId) is not { } running) return;
        if (timerQueue == (running.timer, running.messageId)) timerQueue = null;
    }

    void OnTimeup(int slot, int seconds, int message)
    {
        var messageId = message & ~TimeupMessageOffset;
        if (slot == TimerSlotId && onTimeup?.Invoke(messageId) == true) EndTurn(messageId - BonusArtifacts.TIMER_MESSAGE_OFFSET);
    }

    void ClearTimer()
    {
        onTimeup = null;
        timerQueue = null;
    }
}
