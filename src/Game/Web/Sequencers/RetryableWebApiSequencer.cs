using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Sends one report until the service accepts it, through failures that pass. A new report needs a new component.</summary>
public abstract class RetryableWebApiSequencer : Component
{
    int retryCount;

    public InitStatus.Progress Status { get; private set; } = InitStatus.Progress.None;

    /// <summary>Of the last answer, or why it has given up.</summary>
    public ErrorCode LastError { get; private set; } = ErrorCode.Unknown;

    public bool DeleteOnSuccess { get; set; }

    public bool DeleteOnFailure { get; set; }

    bool HasEnded => Status is InitStatus.Progress.Success or InitStatus.Progress.Failed;

    /// <summary>Lets <see cref="ResponseCallback"/> listen, fills the body and sends it.</summary>
    protected abstract void Send();

    /// <summary>Stops listening.</summary>
    protected abstract void Clean();

    protected virtual float GetRetryInterval() => 1f;

    protected virtual int GetRetryLimit() => 5;

    /// <summary>Whether a failure beyond the usual ones is worth another try.</summary>
    protected virtual bool IsRetryable(IWebApiResult result) => false;

    protected void ResponseCallback(IWebApiResult result)
    {
        if (!Enabled || HasEnded) return;
        LastError = result.Code;
        if (result.Code == ErrorCode.None) Status = InitStatus.Progress.Success;
        else if (IsTransient(result.Code) || IsRetryable(result)) StartRoutine(Resend());
        else Status = InitStatus.Progress.Failed;
    }

    protected override void OnFrame()
    {
        if (!HasEnded) Step();
        if (!HasEnded) return;
        Enabled = false;
        if (Status == InitStatus.Progress.Success ? DeleteOnSuccess : DeleteOnFailure) Destroy();
    }

    protected override void OnDestroyed() => Clean();

    static bool IsTransient(ErrorCode code) => code is ErrorCode.HttpBadGateway or ErrorCode.HttpGatewayTimeout or ErrorCode.WebApiTimeout
        or ErrorCode.WebSaveModelFailed or ErrorCode.WebSystemDatabaseError or ErrorCode.WebModelDataNotFound;

    void Step()
    {
        if (!NetworkManager.Enable)
        {
            Fail(ErrorCode.Unknown);
        }
        else if (retryCount > GetRetryLimit())
        {
            Fail(ErrorCode.WebApiTimeout);
        }
        else if (Status == InitStatus.Progress.None)
        {
            Status = InitStatus.Progress.Request;
            Send();
        }
    }

    void Fail(ErrorCode code)
    {
        LastError = code;
        Status = InitStatus.Progress.Failed;
    }

    IEnumerator Resend()
    {
        retryCount++;
        yield return Wait.Seconds(World.Clock, GetRetryInterval());
        if (HasEnded) yield break;
        Clean();
        Send();
    }
}
