using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Session;

// Who holds the others up, or has gone away from the game, is taken out of the room.
partial class GameConnectionManager
{
    [Setting] internal LinkLimits limits = new();

    bool isActive;
    InGameConnection? gameConnection;
    Routine? matchingTimer;

    /// <summary>Why the player comes back to the world map.</summary>
    SystemText farewell = SystemText.Room_Lost;

    public static LinkLimits Limits => Instance?.limits ?? new();

    public bool Monitoring
    {
        get => isActive && StageManager.IsNetworkSynchronize;
        set => isActive = value;
    }

    public bool IsDelayed { get; private set; }

    public void RegisterGameConnection()
    {
        EndMonitor();
        gameConnection = Owner.Add<InGameConnection>();
    }

    public InGameConnection? GetInGameConnection() => gameConnection.OrNull();

    /// <summary>Forces a leave unless a room has been entered or left by then.</summary>
    public void StartMatchingTimeout(float seconds)
    {
        EndMatchingTimeout();
        matchingTimer = StartYieldo(MatchingTimeout(seconds), YieldoManager.DisposeMask.OnTimeoutNetwork);
    }

    public void EndMatchingTimeout()
    {
        StopYieldo(matchingTimer);
        matchingTimer = null;
    }

    IEnumerator MatchingTimeout(float seconds)
    {
        yield return Wait.RealSeconds(World.Clock, seconds);
        matchingTimer = null;
        ConnectingDisplay.Hide();
        ForcedLeaveRoom(isRetryMode: false, isFastReturnToWorld: false, shouldChangeScript: true);
    }

    void CheckGameConnection()
    {
        var monitor = GetInGameConnection();
        IsDelayed = RoomManager.MyPartyId >= 0 && monitor is { IsDelayed: true };
        if (monitor is not ({ IsTimeout: true } or { NoHeartbeat: true } or { IsNokey: true })) return;
        farewell = monitor.IsNokey ? SystemText.Room_Idle : monitor.IsTimeout ? SystemText.Room_TooSlow : SystemText.Room_Lost;
        this.LeaveForWorld();
    }

    // What was found of one room must not end the next.
    void EndMonitor()
    {
        GetInGameConnection()?.Destroy();
        gameConnection = null;
        IsDelayed = false;
    }
}
