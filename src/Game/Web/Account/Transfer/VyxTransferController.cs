using Velmor.Game.Foundation;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Web;

/// <summary>Uploads or downloads one save at a time, for a device that has signed in. It is idle again before it calls back.</summary>
public sealed class VyxTransferController
{
    readonly VyxApiController vyxApiController = new();

    /// <summary>Deletions have a sender of their own, so that one under way makes no transfer get lost.</summary>
    readonly VyxApiController deletions = new();

    public bool IsDone => vyxApiController.isDone;

    public void UploadSaveDataToTransferCode(byte[] saveDataByte, string password,
        Action<VyxUploadResponse> successCallback, Action<VyxResponseError> failedCallback, Action<float>? progressCallback)
    {
        if (RefuseWhileRunning(failedCallback)) return;
        var request = new VyxUploadRequest(saveDataByte, password) { OnUploadProgress = progressCallback };
        vyxApiController.Ask(request, body => new VyxUploadResponse(body), Uploaded, failedCallback);

        void Uploaded(VyxUploadResponse answer)
        {
            Current.Log.Info("アップロード完了");
            successCallback(answer);
        }
    }

    /// <param name="successCallback">Gets null when the service has agreed but sent nothing.</param>
    public void DownloadSaveDataFromTransferCode(string code, string password,
        Action<byte[]?> successCallback, Action<VyxResponseError> failedCallback, Action<float>? progressCallback)
    {
        if (RefuseWhileRunning(failedCallback)) return;
        var request = new VyxDownloadRequest(code, password) { OnDownloadProgress = progressCallback };
        vyxApiController.Ask(request, body => new VyxDownloadResponse(body), answer => successCallback(answer.Data), failedCallback);
    }

    /// <summary>A failure is only logged: the download that came before stands.</summary>
    public void DeleteCode(string code, string password) => deletions.Ask(
        new VyxDeleteCodeRequest(code, password), body => new VyxDeleteCodeResponse(body),
        _ => Current.Log.Info("引き継ぎコード削除完了"),
        error => Current.Log.Warning($"The used transfer code was not deleted: {error.ErrorCode}"));

    /// <summary>Ends an upload or a download without a callback.</summary>
    public void Abort() => vyxApiController.Abort();

    bool RefuseWhileRunning(Action<VyxResponseError> failedCallback)
    {
        if (IsDone) return false;
        failedCallback(new(VyxErrorCode.ALREADY_RUNNING));
        return true;
    }
}
