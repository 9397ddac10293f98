/*
 * Fetches a nonce under the stored friend code, so the device must be registered first; VyxData
 * then hands it to VyxLoginRequest.
 */
namespace Velmor.Game.Web;

/// <summary>Asks for the bytes that the next login has to sign.</summary>
public sealed class VyxGetNonceRequest() : VyxRequestBase(VyxConfig.GET_NONCE_URL)
{
    protected override void SetHeaderData()
    {
        SetCommonHeader();
        Message.Headers[FriendCodeHeader] = StoredFriendCode;
        Message.Headers[AuthorizationHeader] = GetAuth();
    }
}

public sealed class VyxGetNonceResponse(byte[] body) : VyxResponseBase(body)
{
    public byte[]? Nonce { get; private set; }

    protected override void SetKeyValue(string key, byte[] value)
    {
        // Kept as raw bytes, because the login digest is computed over them.
        if (key == "Nonce") Nonce = value;
    }
}
