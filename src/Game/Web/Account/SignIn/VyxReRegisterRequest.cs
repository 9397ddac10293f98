/*
 * Sent after the service has answered USER_EXISTS; it carries no friend code header, since that
 * code is what it asks for.
 */
namespace Velmor.Game.Web;

/// <summary>Asks again for the friend code of a device that the service knows already.</summary>
public sealed class VyxReRegisterRequest() : VyxRequestBase(VyxConfig.RE_REGISTER_URL)
{
    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[AuthorizationHeader] = GetAuth();
    }

    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Request-Code", StoredUuid);
        // The UUID comes first, then the key, as in VyxRegisterRequest; another order gives
        // another digest.
        SetByteData(writer, "Digest", CalcMd5(StoredUuid + GetSecretKey()));
    }
}

public sealed class VyxReRegisterResponse(byte[] body) : VyxResponseBase(body)
{
    public string? FriendCode { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Friend-Code") FriendCode = Text(value);
    }
}
