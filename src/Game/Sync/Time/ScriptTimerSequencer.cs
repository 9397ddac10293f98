/*
 * Keeps a script's timers in numbered slots and looks for finished ones in each frame while the
 * component is enabled. Register comes first, since an id outside its slots throws. Starting a
 * timer or changing its length enables the component; OnFrame then finds what is due, RunOut takes
 * the message id and tells OnTimeup, and TellCore passes it to the core. A slot holds a TimerInfo
 * on the device's clock or a SyncTimerInfo on the room's.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Sync;

/// <summary>Tells the core when a timer of its script runs out. It rests while none can.</summary>
public sealed class ScriptTimerSequencer : Component, IScriptTimerSequencer
{
    const int NoMessage = -1;

    TimerInfo?[] timerList = [];

    public Action<int, int, int>? OnTimeup { get; set; }

    /// <summary>Makes this many empty slots.</summary>
    public void Register(int size) => timerList = new TimerInfo?[size];

    public int GetBufferSize() => timerList.Length;

    public bool SetSyncTimer(float baseTime, int id, int timer, int messageId)
    {
        // Fills the slot even when the answer is false. With baseTime 100, timer 30 and a room
        // time of 112, 12 seconds have passed and 18 are left.
        timerList[id] = new SyncTimerInfo { param = { baseTime = baseTime, id = id, timer = timer, messageId = messageId } };
        Enabled = true;
        return NetworkManager.GameConnection is { IsRoomConnected: true };
    }

    public void SetTimer(int id, int timer, int messageId)
    {
        timerList[id] = new TimerInfo { param = { baseTime = TimerInfo.RealTime, id = id, timer = timer, messageId = messageId } };
        Enabled = true;
    }

    public int AddTimer(int id, int timer, int messageId)
    {
        // An empty slot starts at length 0, so adding 30 gives 30. A timer that has run out has
        // lost its message id, and more time alone doesn't make it report again.
        if (timerList[id] is null) SetTimer(id, 0, messageId);
        var param = timerList[id]!.param;
        param.timer += timer;
        if (messageId >= 0) param.messageId = messageId;
        Enabled = true;
        return param.timer;
    }

    public int SubTimer(int id, int timer) => timerList[id] is null ? 0 : AddTimer(id, -timer, NoMessage);

    public void StopTimer(int id) => timerList[id]?.Stop();

    public void StartTimer(int id)
    {
        timerList[id]?.Start();
        Enabled = true;
    }

    public void ClearTimer(int id) => timerList[id] = null;

    public float GetTimer(int id) => timerList[id]?.Remaining ?? 0;

    public float GetCounter(int id) => timerList[id]?.Elapsed ?? 0;

    /// <summary>
    /// Hands out the timer's own object, so a change to it changes the running timer.
    /// </summary>
    public ScriptTimerParam? GetTimerParam(int id) => timerList[id]?.param;

    protected override void OnCreated() => OnTimeup += TellCore;

    protected override void OnFrame()
    {
        foreach (var timer in timerList)
            if (timer is { param.messageId: >= 0, IsDue: true }) RunOut(timer.param);
        // Decided after the listeners, who may have started timers. A stopped timer with a message
        // id also keeps the frames coming.
        Enabled = Array.Exists(timerList, static timer => timer is { param.messageId: >= 0 });
    }

    protected override void OnDestroyed() => OnTimeup = null;

    // Not in the loop, where the listeners' lambda would take memory in every frame.
    void RunOut(ScriptTimerParam param)
    {
        var messageId = param.messageId;
        // Cleared before the listeners hear of it, so that a message id they set through AddTimer
        // is kept.
        param.messageId = NoMessage;
        OnTimeup.Tell(World.Log, l => l(param.id, param.timer, messageId));
    }

    static void TellCore(int id, int timer, int messageId) =>
        QuendPluginIF.Orvel_ReceiveSyncMessage(OrvelEngine.SystemSender, messageId, id, timer);

    /// <summary>A timer on this device's clock.</summary>
    class TimerInfo
    {
        float? stopTime;

        /// <summary>How long it has stood still.</summary>
        float offset;

        internal static float RealTime => (float)Current.World.Clock.RealTime;

        internal ScriptTimerParam param { get; } = new();

        internal float Elapsed => Now - param.baseTime - offset;

        internal float Remaining => param.timer - Elapsed;

        internal bool IsDue => stopTime is null && Remaining <= 0;

        protected virtual float Now => RealTime;

        internal void Stop() => stopTime = Now;

        internal void Start()
        {
            // Stopped at 40 and started at 55, it adds 15. Without a stop the difference is null
            // and adds 0.
            offset += Now - stopTime ?? 0;
            stopTime = null;
        }
    }

    sealed class SyncTimerInfo : TimerInfo
    {
        protected override float Now => SyncTimeManager.SyncTime;
    }
}
