using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>
/// Signs in to the web service and then logs in to the master server, for all who ask meanwhile. It reports once and goes.
/// </summary>
public sealed class MasterConnectSequencer : Component
{
    /// <summary>Seconds for which web requests may be barred.</summary>
    const float TIMEOUT = 1;

    /// <summary>Seconds that the searches for rooms wait for the master server.</summary>
    const float Patience = 10;

    double? barredSince;
    bool isSignInAsked;
    bool isServiceChecked;
    bool isLoginAsked;

    /// <summary>Hears an <see cref="ErrorCode"/>.</summary>
    public Action<int>? OnConnected { get; set; }

    internal static bool IsConnected => NetworkManager.GameConnection is { IsMatchingConnected: true };

    /// <summary>
    /// Asks for the master server, and ends when it is connected or the time is up: <see cref="IsConnected"/> tells which.
    /// </summary>
    internal static IEnumerator Await()
    {
        NetworkManager.Sequencer?.Connect();
        var patience = Wait.RealSeconds(Current.Clock, Patience);
        while (!IsConnected && !patience.IsDone) yield return null;
    }

    protected override void OnFrame()
    {
        if (!isLoginAsked && !(ServiceSearch.Of(World).IsDone && IsWebServiceUsable() && IsSignedIn())) return;
        if (IsConnected)
        {
            Finish(ErrorCode.None);
        }
        else if (!isLoginAsked)
        {
            // Somebody else may be logging in already. Then this waits for that one's outcome.
            isLoginAsked = true;
            GameConnectionManager.Instance!.Login(null, null);
        }
        else if (GameConnectionManager.Instance is not { IsLoggingIn: true })
        {
            Finish(ErrorCode.Unknown);
        }
    }

    bool IsWebServiceUsable()
    {
        var now = World.Clock.RealTime;
        if (now > barredSince + TIMEOUT) Finish(ErrorCode.GameLoginTimeout);
        else if (NetworkManager.WebApi is not { UserActivate: true }) Finish(ErrorCode.WebSystemClosedService);
        else if (NetworkManager.IsClosed) CheckService();
        else if (NetworkManager.Enable) return true;
        else barredSince ??= now;
        return false;
    }

    void CheckService()
    {
        if (isServiceChecked)
        {
            Finish(ErrorCode.WebSystemClosedService);
            return;
        }
        Enabled = false;
        NetworkManager.ServiceCheck(code =>
        {
            if (!this.Exists()) return;
            isServiceChecked = true;
            if (code == ErrorCode.None) Enabled = true;
            else Finish(ErrorCode.WebSystemClosedService);
        });
    }

    bool IsSignedIn()
    {
        if (NetworkManager.WebApi!.IsLogined) return true;
        if (!isSignInAsked) NetworkManager.Sequencer?.Login(NetworkManager.AccountToken);
        isSignInAsked = true;
        return false;
    }

    // Gone before anybody hears: whoever asks for the connection from now on gets a new sequencer, and not one that has spoken.
    void Finish(ErrorCode code)
    {
        DestroyNow();
        OnConnected.Tell(World.Log, l => l((int)code));
    }
}
