using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>
/// Signs the user in: a heartbeat, an account unless there is one, the login. When it gives up, the service counts as closed.
/// It is enabled while it runs.
/// </summary>
public sealed class ApplicationLoginSequencer : Component
{
    public const int MAX_RETRY_COUNT = 5;

    /// <summary>Seconds of game time between two attempts.</summary>
    public const float NEXT_SEND_INTERVAL = 5f;

    InitStatus.Progress progress = InitStatus.Progress.None;

    /// <summary>Each wait counts one, and so does a failure before the account: three heartbeats are tried, but six logins.</summary>
    int retryCount;

    bool hasStepFailed;

    public bool IsDown => IsSuccess || IsFailed;

    public bool IsSuccess => progress == InitStatus.Progress.Success;

    public bool IsFailed => progress == InitStatus.Progress.Failed;

    /// <summary>Of the last answer; 0 before the first.</summary>
    public ErrorCode ErrorCode { get; private set; }

    public int RetryLimit { get; set; }

    /// <summary>Whether it logs in although there is a session.</summary>
    public bool Relogin { get; set; }

    static ApiController Client => ApiController.Instance!;

    /// <summary>False while it runs.</summary>
    public bool Restart()
    {
        if (Enabled) return false;
        progress = InitStatus.Progress.None;
        retryCount = 0;
        ErrorCode = 0;
        TakeUsualRules();
        Enabled = true;
        return true;
    }

    /// <summary>False when a token is stored already.</summary>
    public bool SetAccountToken(string? token)
    {
        if (NetworkManager.AccountToken is not null) return false;
        Client.AccountRegister(token);
        return true;
    }

    protected override void OnCreated() => Client.Auth.Login.OnResponse += ReadMemberAgain;

    protected override void OnDestroyed() => NetworkManager.WebApi?.Auth.Login.OnResponse -= ReadMemberAgain;

    // This comes after a service check has set its own rules: the first sign-in of a run always gets all its attempts.
    protected override void OnStarted() => TakeUsualRules();

    protected override void OnFrame()
    {
        if (progress != InitStatus.Progress.None) return;
        progress = InitStatus.Progress.Request;
        StartRoutine(SignIn());
    }

    void TakeUsualRules()
    {
        RetryLimit = MAX_RETRY_COUNT;
        Relogin = true;
    }

    IEnumerator SignIn()
    {
        while (!ServiceSearch.Of(World).IsDone) yield return null;
        if (Client.IsWithoutServices)
        {
            ErrorCode = ErrorCode.WebSystemClosedService;
            End(isSignedIn: false);
            yield break;
        }

        NetworkManager.CheckNetwork();
        yield return Attempt();
        while (hasStepFailed && retryCount < RetryLimit)
        {
            yield return Wait.Seconds(World.Clock, NEXT_SEND_INTERVAL);
            retryCount++;
            yield return Attempt();
        }
        End(!hasStepFailed);
    }

    IEnumerator Attempt()
    {
        hasStepFailed = false;
        yield return ConnectPlatform();
        if (!hasStepFailed) yield return SendHeartbeat();
        if (!hasStepFailed && NetworkManager.AccountToken is null) yield return CreateAccount();
        if (!hasStepFailed) yield return LogIn();
    }

    IEnumerator ConnectPlatform()
    {
        var account = ServiceManager.GetAccount();
        if (!account.IsEnabled())
        {
            bool? isConnected = null;
            ServiceManager.RequestNetworkConnectionAsync(
                RequestNetworkMode.FirstConnection, Owner, _ => isConnected = true, _ => isConnected = false);
            while (isConnected is null) yield return null;
            if (isConnected == false)
            {
                FailAndCount();
                yield break;
            }
            account = ServiceManager.GetAccount();
        }
        hasStepFailed = !account.IsEnabled() || account.IsRestriction();
        if (hasStepFailed) retryCount = MAX_RETRY_COUNT;
        else Client.Auth.Login.Message.account_name = "";
    }

    IEnumerator SendHeartbeat()
    {
        yield return Ask(WebQuestion.To(Client.Auth.Heartbeat));
        if (ErrorCode != ErrorCode.None) FailAndCount();
    }

    IEnumerator CreateAccount()
    {
        var create = WebQuestion.To(Client.Auth.Create);
        yield return Ask(create);
        while (ErrorCode is not (ErrorCode.None or ErrorCode.WebModelDataNotFound or ErrorCode.WebSystemForcedUpdate)
            && retryCount < RetryLimit)
        {
            retryCount++;
            yield return Ask(create);
        }
        if (ErrorCode == ErrorCode.WebSystemForcedUpdate) Client.ForcedUpdateClient = true;
        if (ErrorCode == ErrorCode.None && NetworkManager.AccountToken is null) ErrorCode = ErrorCode.Unknown;
        hasStepFailed = ErrorCode is not (ErrorCode.None or ErrorCode.WebModelDataNotFound);
    }

    IEnumerator LogIn()
    {
        if (!Relogin && Client.IsLogined) yield break;
        Client.ForcedUpdateClient = false;
        yield return Ask(WebQuestion.To(Client.Auth.Login));
        Client.ForcedUpdateClient = ErrorCode == ErrorCode.WebSystemForcedUpdate;
        hasStepFailed = ErrorCode != ErrorCode.None;
    }

    /// <summary>At once, since a send that is due would go out with the old values that the login has brought.</summary>
    static void ReadMemberAgain(IWebApiResult login)
    {
        if (login.Code == ErrorCode.None && NetworkManager.GameConnection is not { IsRoomConnected: true })
            NetworkManager.Sequencer?.UserUpdate.UpdateCaravanParam(-1, 0);
    }

    IEnumerator Ask(WebQuestion question)
    {
        yield return question.Ask();
        ErrorCode = question.Code;
    }

    void FailAndCount()
    {
        hasStepFailed = true;
        retryCount++;
    }

    void End(bool isSignedIn)
    {
        Client.NetworkService = isSignedIn;
        progress = isSignedIn ? InitStatus.Progress.Success : InitStatus.Progress.Failed;
        Enabled = false;
    }
}
