/*
 * Turns the end of a job, whether an answer, a refusal, a timeout, a cancel or a closed service,
 * into the job's code and one call to its action. Answers enter through Result, and most failures
 * meet in ResponseErrorMessage, which either repeats the request unheard or tells OnFailedEvent.
 * Callers must have ended the job before, since a listener may send anew from inside these calls.
 * A repeat goes through Retry into the queue as a new job.
 */
using System.Text.Json;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Web;

// Folds whatever has become of a job into one code. Lost sessions and redirects are dealt with here, unheard by the action.
partial class ApiController
{
    /// <summary>How often a request is sent again for a lost session or a redirect before it fails with that code.</summary>
    const int RepeatLimit = 3;

    void Result(WebRequestJobContainer job, WebReply reply)
    {
        if (reply.Status != (int)ErrorCode.HttpOK)
        {
            ReportHttpError(job, reply);
            return;
        }
        if (Read<ApiDefaultResponse>(reply.Text) is { } header)
        {
            // Clock and sequence id are taken over before OnDownEvent, because a listener in there
            // may send at once and Post reads NextSeqId.
            serverTime = header.post_id;
            lastPostTime = Now;
            if (!string.IsNullOrEmpty(header.seq_id)) NextSeqId = header.seq_id;
            if (job.Api.OnDownEvent?.Invoke(job, reply.Text) ?? true) return;
        }
        ResponseErrorMessage(job, Logged("isHttpError", job, Unreadable()));
    }

    void ReportHttpError(WebRequestJobContainer job, WebReply reply)
    {
        // Only a 400 carries a record of the service; for any other status the HTTP status itself
        // becomes the code, so a 503 is reported as 503.
        var record = reply.Status == (int)ErrorCode.HttpBadRequest
            ? ReadRefusal(reply)
            : new() { code = reply.Status, message = reply.Error };
        Logged(reply.Status == 0 ? "isNetworkError" : "isHttpError", job, record);
        // With no answer at all the address may be dead; CanGoOut then holds jobs back until the
        // search is done.
        if (reply.Status == 0) ServiceSearch.Of(World).Repeat();
        var redirect = record.code == (int)ErrorCode.WebSystemRedirectVersion
            ? Read<ApiExceptionResponse<RedirectExceptionResponse>>(reply.Text)?.data
            : null;
        ResponseErrorMessage(job, record, redirect);
    }

    void ResponseUserError(WebRequestJobContainer job, ErrorCode code) =>
        ResponseErrorMessage(job, Logged("UserError", job, new() { code = (int)code, message = "Response User Error" }));

    /// <summary>
    /// A listener may still set Retried here, but while UserActivate is false Retry closes the job
    /// instead.
    /// </summary>
    void ReportCancel(WebRequestJobContainer job) => ResponseErrorMessage(
        job, Logged("Cancel", job, new() { code = (int)ErrorCode.WebApiCancel, message = "cancel web request", isHttpError = true }));

    /// <summary>The last word on a request: a wish to send it again could only be answered in the same way.</summary>
    static void ReportClosed(WebRequestJobContainer job)
    {
        job.Code = ErrorCode.WebSystemClosedService;
        var record = Logged("Closed", job, new() { code = (int)job.Code, message = "SystemClosedService", isHttpError = true });
        // Bypasses ResponseErrorMessage because Retry itself ends here when the service is closed;
        // honouring Retried would go round in circles.
        job.Api.OnFailedEvent?.Invoke(job, record);
    }

    void ResponseTimeoutMessage(WebRequestJobContainer job)
    {
        Current.Log.Warning($"WebApi isTimeoutError {job.Api.Action} url={AddressOf(job)}");
        job.Code = ErrorCode.WebApiTimeout;
        job.Api.OnTimeoutEvent?.Invoke(job);
        // Read only after the event, in which the listener sets it. Such resends don't count
        // towards RepeatLimit.
        if (job.Retried) Retry(job);
    }

    void ResponseErrorMessage(WebRequestJobContainer job, ApiExceptionResponse record, RedirectExceptionResponse? redirect = null)
    {
        job.Code = (ErrorCode)record.code;
        if (job.Repeats < RepeatLimit && (redirect is not null || IsSessionError(job.Code)))
        {
            if (redirect is not null) NetworkController.Instance?.RedirectSet(redirect);
            else if (!job.IsNotNeedSession) SignInAgain(job.SentToken);
            // Counted before Retry, which makes the next job from this one.
            job.Repeats++;
            Retry(job);
            return;
        }
        job.Api.OnFailedEvent?.Invoke(job, record);
        if (job.Retried) Retry(job);
    }

    void SignInAgain(string refusedToken)
    {
        // Otherwise another sign-in has brought a new session meanwhile.
        if (SessionToken == refusedToken) SessionToken = "";
        if (!IsLogined) NetworkManager.Sequencer?.Login(NetworkManager.AccountToken);
    }

    /// <summary>
    /// The range follows the numeric order of ErrorCode, so a code inserted between its ends is
    /// repeated too.
    /// </summary>
    static bool IsSessionError(ErrorCode code) =>
        code is (>= ErrorCode.WebSessionExpired and <= ErrorCode.WebSessionInvalidSequence) or ErrorCode.WebInvalidRequestParameter;

    static ApiExceptionResponse ReadRefusal(WebReply reply)
    {
        // None would pass for a success with the listeners, so a refusal with that code counts as
        // unreadable.
        if (Read<ApiExceptionResponse>(reply.Text) is not { code: not (int)ErrorCode.None } record) return Unreadable();
        record.isHttpError = true;
        return record;
    }

    static ApiExceptionResponse Unreadable() => new() { message = "unreadable answer", isHttpError = true };

    static ApiExceptionResponse Logged(string label, WebRequestJobContainer job, ApiExceptionResponse record)
    {
        Current.Log.Warning(
            FormattableString.Invariant($"WebApi {label} code={record.code}, message={record.message}, url={AddressOf(job)}"));
        return record;
    }

    static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonRecords.Read<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
