using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Web;

/// <summary>A request to the account service, through all its attempts. Its body is a row of records: a key and a value each.</summary>
public abstract class VyxRequestBase
{
    protected const string AuthorizationHeader = "Authorization";
    protected const string FriendCodeHeader = "X-Vyx-Friend-Code";

    VyxResponseError? responseError;

    /// <param name="path">Below the service's base address.</param>
    protected VyxRequestBase(string path) => CreateWebRequest(VyxConfig.URL_BASE + path);

    public VyxMessage Message { get; private set; }

    /// <summary>An answer has come; it may still be a refusal.</summary>
    public Action<VyxRequestBase>? OnSuccessEvent { get; set; }

    public Action<VyxResponseError>? OnFailedEvent { get; set; }

    public Action<float>? OnUploadProgress { get; set; }

    public Action<float>? OnDownloadProgress { get; set; }

    public int retryCount { get; private set; }

    /// <summary>In bytes.</summary>
    public virtual int LongestAnswer => HttpService.UsualAnswer;

    protected static string StoredFriendCode => ServiceManager.GetFriendCode_Vyx() ?? "";

    protected static string StoredUuid => ServiceManager.GetUUID_Vyx() ?? "";

    static bool IsProduction => VyxData.Instance.Env == VyxConfig.ENV_PRO;

    public static string GetAuth() => IsProduction ? VyxConfig.PRO_AUTH : VyxConfig.STG_AUTH;

    public static string GetSecretKey() => IsProduction ? VyxConfig.PRO_SECRET_KEY : VyxConfig.STG_SECRET_KEY;

    /// <summary>What is not ASCII becomes a question mark.</summary>
    public static void SetByteData(BinaryWriter writer, string key, string value) =>
        SetByteData(writer, key, [.. value.Select(letter => (byte)(char.IsAscii(letter) ? letter : '?'))]);

    public static void SetByteData(BinaryWriter writer, string key, byte[] value)
    {
        writer.Write((byte)key.Length);
        writer.Write(Encoding.ASCII.GetBytes(key));
        writer.Write(value.Length);
        writer.Write(value);
    }

    public static byte[] StringToByte(string text) => Encoding.UTF8.GetBytes(text);

    [SuppressMessage("Security", "CA5351", Justification = "The service's protocol prescribes these digests.")]
    public static string CalcMd5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static string CalcMd5(string text) => CalcMd5(StringToByte(text));

    public static string CalcMd5(byte[] first, byte[] second) => CalcMd5([.. first, .. second]);

    /// <summary>Judges the finished attempt by its transport and status, not by what the answer says.</summary>
    public bool IsResponseError()
    {
        var call = Message.Call!;
        responseError = null;
        if (call.Status == (int)HttpStatusCode.OK) return false;
        responseError = new(call.IsNetworkError ? VyxErrorCode.NETWORK_ERROR : VyxErrorCode.HTTP_ERROR, call.Error);
        var kind = call.IsNetworkError ? "isNetworkError" : "isHttpError";
        Current.Log.Warning($"WebApi {kind} code={call.Status}, message={call.Error}, url={Message.Url}");
        return true;
    }

    public VyxResponseError? GetErrorResponse() => responseError;

    public bool IsTimeOutAutoRetry() => retryCount < VyxConfig.TIME_OUT_RETRY_COUNT;

    public void CreateRetryWebRequest()
    {
        responseError = null;
        retryCount++;
        Current.Log.Info($"リトライ{retryCount}回目");
        CreateWebRequest(Message.Url);
    }

    /// <summary>Builds headers, body and digests anew, from the values of this moment.</summary>
    [MemberNotNull(nameof(Message))]
    public void CreateWebRequest(string url)
    {
        Message = new VyxMessage(url);
        SetHeaderData();
        using var body = new MemoryStream();
        using var writer = new BinaryWriter(body);
        SetBodyData(writer);
        Message.Body = body.ToArray();
        Sign();
    }

    protected virtual void SetHeaderData() => SetCommonHeader();

    protected virtual void SetBodyData(BinaryWriter writer) { }

    /// <summary>Adds the headers that depend on the finished body.</summary>
    protected virtual void Sign() { }

    protected void SetCommonHeader()
    {
        Message.Headers["Content-Type"] = "application/octet-stream";
        Message.Headers["X-Vyx-Version"] = $"{VyxConfig.VYX_VERSION}";
        Message.Headers["X-Vyx-Client"] = VyxConfig.VYX_CLIENT;
        Message.Headers["X-Vyx-Title-Code"] = VyxConfig.VYX_TITLE_CODE;
    }
}
