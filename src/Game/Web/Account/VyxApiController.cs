using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Sends one request at a time and repeats it after a time-out. It is idle again before any callback runs.</summary>
public sealed class VyxApiController
{
    const string TimeOutMessage = "Request timeout";

    /// <summary>The size of a download is only estimated, so its gauge stops short of the end until it has come whole.</summary>
    const float MostWhileRunning = 0.95f;

    VyxRequestBase? vyxRequest;
    Routine? postStream;

    public bool isDone => vyxRequest is null;

    public TimeSpan TimeOut { get; init; } = TimeSpan.FromSeconds(VyxConfig.TIME_OUT);

    public static float DownloadProgress(int bytes) => Math.Clamp((float)bytes / VyxConfig.SAVE_FILE_SIZE, 0, MostWhileRunning);

    /// <summary>While another one runs, the request is dropped and none of its callbacks is called.</summary>
    public void SendRequest(VyxRequestBase request)
    {
        if (!isDone) return;
        vyxRequest = request;
        postStream = Current.World.Routines.Start(Post(request));
    }

    /// <summary>Sends a request whose answer goes to <paramref name="answered"/>; all failures and refusals go to the other.</summary>
    public void Ask<T>(VyxRequestBase request, Func<byte[], T> read, Action<T> answered, Action<VyxResponseError> failed)
        where T : VyxResponseBase
    {
        request.OnFailedEvent = failed;
        request.OnSuccessEvent = done =>
        {
            var response = read(done.Message.Call!.Body);
            if (response.GetResponseError() is { } refusal) failed(refusal);
            else answered(response);
        };
        SendRequest(request);
    }

    /// <summary>Stops the running request without a word to its callbacks.</summary>
    public void Abort()
    {
        if (isDone) return;
        vyxRequest!.Message.Call?.Abort();
        Current.World.Routines.Stop(postStream);
        vyxRequest = null;
    }

    /// <summary>A gauge that fails doesn't stop the request.</summary>
    static void Report(Action<float>? progress, float share) => progress.Tell(Current.Log, gauge => gauge(share));

    IEnumerator Post(VyxRequestBase request)
    {
        var message = request.Message;
        Current.Log.Info($"url: {message.Url}");
        var call = message.Call = Current.World.Get<HttpService>()
            .Send(message.Url, message.Body, message.Headers, TimeOut, request.LongestAnswer);
        do
        {
            Report(request.OnUploadProgress, call.UploadProgress);
            Report(request.OnDownloadProgress, DownloadProgress(call.ReceivedBytes));
            yield return null;
        }
        while (!call.IsDone);

        if (!request.IsResponseError() && request.OnDownloadProgress is { } progress)
        {
            Report(progress, 1);
            yield return null;
        }
        vyxRequest = null;
        Complete(request);
    }

    void Complete(VyxRequestBase request)
    {
        if (request.GetErrorResponse() is not { } error)
        {
            request.OnSuccessEvent?.Invoke(request);
        }
        else if (error.Message == TimeOutMessage && request.IsTimeOutAutoRetry())
        {
            request.CreateRetryWebRequest();
            SendRequest(request);
        }
        else
        {
            request.OnFailedEvent?.Invoke(error);
        }
    }
}
