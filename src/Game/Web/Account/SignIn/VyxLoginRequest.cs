/*
 * Last step of a sign-in, sent once the friend code is stored and the nonce is in VyxData.
 */
namespace Velmor.Game.Web;

/// <summary>Trades the signed nonce for a token.</summary>
public sealed class VyxLoginRequest() : VyxRequestBase(VyxConfig.LOGIN_URL)
{
    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[FriendCodeHeader] = StoredFriendCode;
        Message.Headers[AuthorizationHeader] = GetAuth();
    }

    protected override void SetBodyData(BinaryWriter writer)
    {
        SetByteData(writer, "Request-Code", StoredUuid);
        // Made from the nonce's bytes and the key's bytes; without a nonce, no bytes take its
        // place.
        SetByteData(writer, "Digest", CalcMd5(VyxData.Instance.Nonce ?? [], StringToByte(GetSecretKey())));
    }
}

public sealed class VyxLoginResponse(byte[] body) : VyxResponseBase(body)
{
    /// <summary>
    /// Login puts it into VyxData, where VyxSignedRequest reads it.
    /// </summary>
    public string? Token { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        if (key == "Token") Token = Text(value);
    }
}
