/*
 * Runs a sign-in as a chain of requests, whose order the subclass sets in LoginExec. Each helper
 * sends its request through Ask, stores what came back and only then calls the next step, until
 * Login reports success. Failures and refusals from Ask meet in ExecError, which either registers
 * the device again and resumes at LoginRegistered, or reports the failure.
 */
using Velmor.Game.Foundation;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Web;

/// <summary>One attempt to sign in at the account service. It ends with exactly one of its two callbacks, unless it is aborted.</summary>
public abstract class VyxLoginBaseController
{
    /// <summary>
    /// Drops a request sent while another runs, without any callback, so steps must follow each
    /// other through callbacks.
    /// </summary>
    readonly VyxApiController vyxApiController = new();

    Action<VyxLoginResponse>? onLoginSuccessEvent;
    Action<VyxResponseError>? onFailedEvent;
    /// <summary>
    /// Isn't reset by StartLogin: one controller registers again at most once.
    /// </summary>
    bool hasReRegistered;

    public void StartLogin(Action<VyxLoginResponse> onLoginSuccessEvent, Action<VyxResponseError> onFailedEvent)
    {
        this.onLoginSuccessEvent = onLoginSuccessEvent;
        this.onFailedEvent = onFailedEvent;
        LoginExec();
    }

    public void Abort() => vyxApiController.Abort();

    /// <summary>The answer is read and passed on to nobody.</summary>
    public void GetDispFriendCode() => vyxApiController.SendRequest(new VyxDispFriendCodeRequest
    {
        OnFailedEvent = ExecError,
        OnSuccessEvent = request =>
        {
            // A refusal is only logged, whereas a failed request goes to ExecError and can reach
            // the login's failure callback.
            if (new VyxDispFriendCodeResponse(request.Message.Call!.Body).GetResponseError() is { } error)
                Current.Log.Warning($"{error.ErrorCode} {error.Message}");
        },
    });

    protected abstract void LoginExec();

    /// <summary>Goes on when the device has its friend code.</summary>
    protected abstract void LoginRegistered();

    protected void Ask<T>(VyxRequestBase request, Func<byte[], T> read, Action<T> answered) where T : VyxResponseBase =>
        vyxApiController.Ask(request, read, answered, ExecError);

    protected void GetEnv(Action callback) => Ask(new VyxGetEnvRequest(), body => new VyxGetEnvResponse(body), answer =>
    {
        VyxData.Instance.Env = answer.Env;
        Current.Log.Info($"Env: {answer.Env}");
        callback();
    });

    protected void Register(Action callback) => Ask(new VyxRegisterRequest(), body => new VyxRegisterResponse(body), answer =>
    {
        ServiceManager.SetFriendCode_Vyx(answer.FriendCode);
        Current.Log.Info("ユーザー登録完了");
        callback();
    });

    protected void ReRegister(Action callback) => Ask(new VyxReRegisterRequest(), body => new VyxReRegisterResponse(body), answer =>
    {
        ServiceManager.SetFriendCode_Vyx(answer.FriendCode);
        Current.Log.Info("ユーザー再登録完了");
        callback();
    });

    protected void Login() => Ask(new VyxLoginRequest(), body => new VyxLoginResponse(body), answer =>
    {
        // Stored before the callback, so that the callback can already send signed requests.
        VyxData.Instance.Token = answer.Token;
        onLoginSuccessEvent?.Invoke(answer);
    });

    void ExecError(VyxResponseError error)
    {
        if (error.ErrorCode != VyxErrorCode.USER_EXISTS || hasReRegistered)
        {
            onFailedEvent?.Invoke(error);
            return;
        }
        // Set before the request goes out: if that too ends in USER_EXISTS, the error is reported
        // instead of starting a loop.
        hasReRegistered = true;
        ReRegister(LoginRegistered);
    }
}
