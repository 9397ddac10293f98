using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Watches the link of one room, and the player. The connection manager judges what it finds.</summary>
public sealed partial class InGameConnection : Component
{
    // By the room's clock.
    const float SEND_HEARTBEAT_INTERVAL = 5;
    const float LOSE_HEARTBEAT_INTERVAL = 25;

    /// <summary>A longer pause between two frames means that this machine has slept, and heard nobody.</summary>
    const float LongestFrame = 5;

    const float WebHeartbeatTimeout = 2;
    const int Milliseconds = 1000;

    LinkLimits limits = null!;
    Rtt rtt = null!;
    FrameData? frameData;
    bool isActive;
    double? idleSince;
    float lastSendtime;

    /// <summary>The start of the wait for the others' heartbeat; 0 until it has begun.</summary>
    float lastHeartbeatTime;

    float lastCheck;

    bool isWebAsked;

    /// <summary>The link, or this machine, has been slow for a while.</summary>
    public bool IsDelayed { get; private set; }

    /// <summary>It has been slow for too long, or the room server doesn't answer.</summary>
    public bool IsTimeout { get; private set; }

    /// <summary>The player has not touched the controls for too long.</summary>
    public bool IsNokey { get; private set; }

    /// <summary>The other members are silent, and so is the web service: it is this client that is cut off.</summary>
    public bool NoHeartbeat { get; private set; }

    /// <summary>The latest round trip in milliseconds. Reading it lets the next probe go out.</summary>
    public int RTT => (int)(rtt.Take() * Milliseconds);

    static bool IsAlone => RoomManager.GetParser().MemberCount < 2;

    /// <summary>The player has fallen, or has come to the result, which goes on by itself.</summary>
    static bool CanOnlyWait => StageManager.IsPlayerDead(RoomManager.MyPartyId) || MultiScoreController.Instance is { HasBegun: true };

    static UniqueDataSynchronizer? Synchronizer => UniqueDataSynchronizer.uniqueDataSynchronizer;

    public void ReceiveHeartbeat()
    {
        NoHeartbeat = false;
        lastHeartbeatTime = 0;
        isWebAsked = false;
    }

    public void Heartbeat_OnResponse(IWebApiResult result)
    {
        if (result.Code == ErrorCode.None) ReceiveHeartbeat();
        else NoHeartbeat = true;
    }

    protected override void OnCreated()
    {
        limits = GameConnectionManager.Limits;
        rtt = new(World.Clock, World.Log);
    }

    protected override void OnStarted() => NetworkManager.WebApi?.Auth.Heartbeat.OnResponse += Heartbeat_OnResponse;

    protected override void OnDestroyed() => NetworkManager.WebApi?.Auth.Heartbeat.OnResponse -= Heartbeat_OnResponse;

    protected override void OnFrame()
    {
        var connection = NetworkManager.GameConnection;
        var isWanted = connection is { Monitoring: true };
        if (isWanted != isActive) Clear();
        isActive = isWanted;
        rtt.CheckTimeout();
        if (!isActive) return;

        if (frameData is null && connection!.IsRoomConnected) BeginSampling();
        Sample();
        if (Synchronizer is { } synchronizer && synchronizer.IsReady() && rtt.TryBegin() is { } probe) Send(probe, synchronizer);
        IsDelayed = frameData is { IsDelay: true };
        IsTimeout = frameData is { IsTimeout: true } || rtt.IsDead;
        // A link that lets nothing through is not slow but broken, and its end offers the way back.
        if (rtt.IsUnanswered) QuorlNetwork.instance.roomSession.Disconnect();
        CheckInput();
        CheckHeartbeat();
    }

    static void Send(Rtt.RttRequest probe, UniqueDataSynchronizer synchronizer) =>
        synchronizer.SendRttStart(_ => probe.Accept(), _ => probe.Refuse());

    void Clear()
    {
        lastSendtime = lastHeartbeatTime = 0;
        idleSince = null;
        IsDelayed = IsNokey = IsTimeout = isWebAsked = false;
        frameData?.Restart(World.Clock.RealTime, World.Clock.Frame);
        rtt.Clear();
    }

    void BeginSampling()
    {
        QuorlNetwork.instance.roomSession.syncTimeClient.SyncPeriod = (int)(limits.checkInterval * Milliseconds);
        frameData = new(limits, World.Clock.RealTime, World.Clock.Frame);
    }

    // Who is alone holds nobody up, and may be as slow as his machine is.
    void Sample()
    {
        var now = World.Clock.RealTime;
        if (IsAlone) frameData?.Restart(now, World.Clock.Frame);
        else if (frameData?.IsSampleDue(now) == true) frameData.AddSample(now, World.Clock.Frame, RTT);
        frameData?.CheckDelay(now);
    }

    void CheckInput()
    {
        var now = World.Clock.RealTime;
        // In menus and chat, mouse and finger press no button of the pad.
        var isBusy = PadController.Instance is { } pad && (!pad.Status.IsNokey || pad.GetTouch() != PadController.TouchInfo.None);
        // A friend may need longer than that to come.
        idleSince = isBusy || IsAlone || CanOnlyWait ? null : idleSince ?? now;
        IsNokey = now - idleSince >= limits.timeWithoutInput;
    }

    void CheckHeartbeat()
    {
        if (IsAlone)
        {
            NoHeartbeat = false;
            lastSendtime = lastHeartbeatTime = 0;
            return;
        }
        var clock = SyncTimeManager.SyncTime;
        if (clock - lastCheck > LongestFrame) lastHeartbeatTime = 0;
        lastCheck = clock;
        if (clock - lastSendtime > SEND_HEARTBEAT_INTERVAL && Synchronizer is { } synchronizer)
        {
            lastSendtime = clock;
            synchronizer.SendHeartbeat();
        }
        // Not from the last sending: of a link that dies the room session must hear first, as it offers the way back.
        if (lastHeartbeatTime == 0) lastHeartbeatTime = clock;
        else if (clock - lastHeartbeatTime > LOSE_HEARTBEAT_INTERVAL && !isWebAsked) AskWebService();
    }

    void AskWebService()
    {
        if (NetworkManager.WebApi is not { } web) return;
        isWebAsked = true;
        web.GetRequestJob(web.Auth.Heartbeat.Send())?.Timeout = WebHeartbeatTimeout;
    }
}
