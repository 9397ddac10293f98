namespace Velmor.Game.Web;

/// <summary>A request of a device that has signed in: it carries the token, and a digest of its body.</summary>
public abstract class VyxSignedRequest(string path) : VyxRequestBase(path)
{
    static string Token => VyxData.Instance.Token ?? "";

    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[FriendCodeHeader] = StoredFriendCode;
        Message.Headers[AuthorizationHeader] = GetAuth();
        Message.Headers["X-Vyx-Token"] = Token;
    }

    protected override void Sign() => Message.Headers["X-Vyx-Digest"] = CalcMd5(Message.Body, StringToByte(Token + GetSecretKey()));
}
