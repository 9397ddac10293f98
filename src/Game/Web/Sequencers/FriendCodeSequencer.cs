/*
 * Asks the friend API for a code, repeats the request after failures that may pass, and hands the
 * outcome to one callback. OnFrame creates the question and starts Fetch on the first frame with a
 * network; later frames only watch for its loss. Both ways out meet in End, which disables the
 * component.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Has the service issue a one-time code by which another player finds this one.</summary>
public sealed class FriendCodeSequencer : Component
{
    /// <summary>
    /// Counts the repeats, not the requests: a failure that persists costs 6 requests and 5 waits
    /// of 2 seconds.
    /// </summary>
    public const int RETRY_LIMIT = 5;
    public const float RETRY_INTERVAL = 2f;

    WebQuestion<FriendCodeRequest, FriendCodeResponse>? question;
    Action<string?>? onResponse;

    public string? FriendCode { get; set; }

    /// <summary>Called once, with null after a failure.</summary>
    public Action<string?>? OnResponse
    {
        get => onResponse;
        set => onResponse = value;
    }

    public bool IsFinished { get; private set; }

    public ErrorCode LastError { get; set; } = ErrorCode.Unknown;

    protected override void OnFrame()
    {
        if (!NetworkManager.Enable)
        {
            // Fetch has to stop first, or it could reach End a second time and overwrite the
            // error.
            StopRoutines();
            question?.Withdraw();
            End(ErrorCode.FriendNetworkError);
        }
        else if (question is null)
        {
            question = WebQuestion.To(NetworkManager.WebApi!.Friend.Code);
            StartRoutine(Fetch(question));
        }
    }

    static bool IsTransient(ErrorCode code) => code is ErrorCode.HttpBadGateway or ErrorCode.HttpGatewayTimeout or ErrorCode.WebApiTimeout
        or ErrorCode.WebTransactionActive or ErrorCode.WebFriendCodeDuplicated or ErrorCode.WebSystemDatabaseError;

    IEnumerator Fetch(WebQuestion<FriendCodeRequest, FriendCodeResponse> code)
    {
        yield return code.Ask();
        for (var retryCount = 0; retryCount < RETRY_LIMIT && IsTransient(code.Code); retryCount++)
        {
            LastError = code.Code;
            yield return Wait.Seconds(World.Clock, RETRY_INTERVAL);
            yield return code.Ask();
        }
        FriendCode = code.Answer?.code;
        // A code that is still transient here means that the repeats are used up; None or a
        // lasting error is passed on as it is.
        End(IsTransient(code.Code) ? ErrorCode.FriendAnyError : code.Code);
    }

    void End(ErrorCode code)
    {
        LastError = code;
        IsFinished = true;
        Enabled = false;
        Callback.Take(ref onResponse)?.Invoke(FriendCode);
    }
}
